import { Sprite } from '#engine/Sprite';
import { Common } from '../Common';
import { EffectItemTipsView } from './EffectItemTipsView';

const NEXT_MS = 120;
/** More at once would cover the world; the rest waits. */
const MOST_GAINS = 6;

/** What floats over the main screen: numbers of hits and gains, and gains with their picture, which stack. */
export class FloatingTexts {
  private readonly numbers = floatingLayer();
  private readonly gains = floatingLayer();
  private readonly kinds: number[] = [];
  private readonly counts: number[] = [];
  private task = -1;

  mount(interfaceLayer: Sprite): void {
    interfaceLayer.addChild(this.numbers);
    interfaceLayer.addChild(this.gains);
  }

  addNumber(number: Sprite): void {
    this.numbers.addChild(number);
  }

  /** `text` is an amount such as "+20". */
  addGain(kind: number, text: string, x: number, y: number): void {
    this.kinds.push(kind);
    this.counts.push(Math.abs(Number.parseInt(text, 10)) || 1);
    if (this.task < 0) this._showEff(x, y);
  }

  /** The newest stands at its place, each older one above it. */
  restack(): void {
    let offset = 0;
    for (const tip of this.gains.children.toReversed() as EffectItemTipsView[]) {
      if (tip.isMovingOut) continue;
      tip.updateY(offset);
      offset += tip.height;
    }
  }

  private _showEff(x: number, y: number): void {
    if (this.gains.numChildren < MOST_GAINS) {
      const tip = new EffectItemTipsView();
      tip.start(this.kinds.shift()!, this.counts.shift()!);
      tip.pos(x, y);
      this.gains.addChild(tip);
      this.restack();
    }
    this.task = this.kinds.length ? Common.timMgr.setTimeout(this, () => this._showEff(x, y), NEXT_MS) : -1;
  }
}

function floatingLayer(): Sprite {
  const layer = new Sprite();
  layer.mouseEnabled = false;
  return layer;
}
