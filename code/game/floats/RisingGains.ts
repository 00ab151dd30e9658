import { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { EffectItemTipsView } from './EffectItemTipsView';

const NEXT_MS = 120;
/** More at once would cover what lies below; the rest waits. */
const MOST = 6;

/** Gains with their pictures, which come one after the other, stack and float away. */
export class RisingGains extends Sprite {
  private readonly waiting: { kind: number; count: number }[] = [];
  private task = -1;

  constructor() {
    super();
    this.mouseEnabled = false;
  }

  add(kind: number, count: number, x: number, y: number): void {
    this.waiting.push({ kind, count });
    if (this.task < 0) this.showNext(x, y);
  }

  /** The newest stands at its place, each older one above it. */
  restack(): void {
    let offset = 0;
    for (const tip of this.children.toReversed() as EffectItemTipsView[]) {
      if (tip.isMovingOut) continue;
      tip.updateY(offset);
      offset += tip.height;
    }
  }

  /** Nothing more rises. */
  clear(): void {
    this.waiting.length = 0;
    this.removeChildren(true);
  }

  /** Shows the next one, or waits while the place is full. */
  private showNext(x: number, y: number): void {
    this.task = -1;
    const next = this.numChildren < MOST ? this.waiting.shift() : undefined;
    if (next) {
      const tip = new EffectItemTipsView();
      tip.start(next.kind, next.count);
      tip.leaves = () => this.restack();
      tip.pos(x, y);
      this.addChild(tip);
      this.restack();
    } else if (!this.waiting.length) return;
    this.task = Common.timMgr.setTimeout(this, () => this.showNext(x, y), NEXT_MS);
  }
}
