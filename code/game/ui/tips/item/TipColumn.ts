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
  /** What is shown, from above. */
  readonly parts: TipPart[] = [];
  /** One for each thing that can be said: it says much the same of the next item. */
  private readonly known = new Map<string, TipPart>();

  constructor() {
    super();
    this.on(Events.wheel, this, this.rest);
    this.on(Events.mouseDown, this, this.rest);
    this.on(Events.hidden, this, this.rest);
  }

  say(what: ReadonlyMap<string, Said>, room: number): void {
    for (const [name, part] of this.known) if (part.parent && !what.has(name)) part.removeSelf();
    let y = 0;
    this.parts.length = 0;
    for (const [name, said] of what) {
      let part = this.known.get(name);
      if (!part) this.known.set(name, (part = new TipPart()));
      part.say(said);
      part.y = y;
      if (!part.parent) this.addChild(part);
      this.parts.push(part);
      y += part.height;
    }
    this.size(this.parts[0]?.width ?? 0, Math.max(0, Math.min(y, room)));
    this.rest();
    this.vScrollBarSkin = y > room ? '' : null;
    if (y > room) {
      // It may have stood lower for the item before.
      this.scrollTo(0, 0);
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
