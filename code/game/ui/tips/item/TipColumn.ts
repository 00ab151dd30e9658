import { Events } from '#engine/Events';
import { ScrollPanel } from '#engine/ScrollPanel';
import { Tween } from '#engine/Tween';
import { TipPart } from './TipPart';
import type { Said } from './said';

/** Long enough to read the first lines, and the last ones. */
const REST_MS = 2500;
const MS_PER_PIXEL = 28;

/** Parts below each other. What finds no room comes into sight by itself, or when the player scrolls. */
export class TipColumn extends ScrollPanel {
  readonly parts: TipPart[] = [];

  constructor() {
    super();
    this.on(Events.wheel, this, this.rest);
    this.on(Events.mouseDown, this, this.rest);
    this.on(Events.hidden, this, this.rest);
  }

  say(what: readonly Said[], room: number): void {
    let y = 0;
    what.forEach((said, i) => {
      const part = (this.parts[i] ??= new TipPart());
      part.say(said);
      part.y = y;
      if (!part.parent) this.addChild(part);
      y += part.height;
    });
    for (const part of this.parts.slice(what.length)) part.removeSelf();
    this.size(this.parts[0]?.width ?? 0, Math.max(0, Math.min(y, room)));
    this.rest();
    this.vScrollBarSkin = y > room ? '' : null;
    if (y > room) {
      this.refresh();
      this.move(y - room);
    }
  }

  private move(to: number): void {
    const bar = this.vScrollBar!;
    Tween.to(bar, { value: to }, Math.abs(to - bar.value) * MS_PER_PIXEL, null, () => this.move(to ? 0 : bar.max), REST_MS);
  }

  private rest(): void {
    if (this.vScrollBar) Tween.clearAll(this.vScrollBar);
  }
}
