import { frames } from '#engine/frames';
import { Sprite } from '#engine/Sprite';
import { OverlayLayer } from '#engine/world/Overlay';
import { OverlayPen } from '#engine/world/OverlayPen';
import { Common } from '#game/Common';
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
  private pen: OverlayPen | null = null;

  constructor() {
    // The world draws them: in a fight there are dozens, and each moves every frame.
    this.numbers.visible = false;
  }

  mount(interfaceLayer: Sprite): void {
    interfaceLayer.addChild(this.numbers);
    interfaceLayer.addChild(this.gains);
  }

  addNumber(number: Sprite): void {
    if (!this.numbers.numChildren) frames.loop(this, this.drawNumbers);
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

  private drawNumbers(): void {
    const overlay = Common.world?.overlay;
    if (overlay && overlay !== this.pen?.overlay) this.pen = new OverlayPen(overlay, OverlayLayer.number);
    this.pen?.draw(this.numbers, Common.GLOBAL_UI_SCALE);
    if (!this.numbers.numChildren) frames.clear(this, this.drawNumbers);
  }

  /** Shows the next one, or waits while the place is full. */
  private _showEff(x: number, y: number): void {
    this.task = -1;
    if (!this.kinds.length) return;
    if (this.gains.numChildren < MOST_GAINS) {
      const tip = new EffectItemTipsView();
      tip.start(this.kinds.shift()!, this.counts.shift()!);
      tip.pos(x, y);
      this.gains.addChild(tip);
      this.restack();
    }
    this.task = Common.timMgr.setTimeout(this, () => this._showEff(x, y), NEXT_MS);
  }
}

function floatingLayer(): Sprite {
  const layer = new Sprite();
  layer.mouseEnabled = false;
  return layer;
}
