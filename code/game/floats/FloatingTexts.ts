import { frames } from '#engine/frames';
import { Sprite } from '#engine/Sprite';
import { OverlayLayer } from '#engine/world/Overlay';
import { OverlayPen } from '#engine/world/OverlayPen';
import { Common } from '#game/Common';
import { RisingGains } from './RisingGains';

/** What floats over the main screen: numbers of hits and gains, and gains with their picture, which stack. */
export class FloatingTexts {
  private readonly numbers = floatingLayer();
  private readonly gains = new RisingGains();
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
    this.gains.add(kind, Math.abs(Number.parseInt(text, 10)) || 1, x, y);
  }

  restack(): void {
    this.gains.restack();
  }

  private drawNumbers(): void {
    const overlay = Common.world?.overlay;
    if (overlay && overlay !== this.pen?.overlay) this.pen = new OverlayPen(overlay, OverlayLayer.number);
    // Where the interface is hidden they are too.
    this.pen?.draw(this.numbers.parent?.visible ? this.numbers : nothing, Common.GLOBAL_UI_SCALE);
    if (!this.numbers.numChildren) frames.clear(this, this.drawNumbers);
  }
}

const nothing = new Sprite();

function floatingLayer(): Sprite {
  const layer = new Sprite();
  layer.mouseEnabled = false;
  return layer;
}
