import { ActName } from './ActName';
import { ActorName } from './ActorName';
import { PlateText } from './PlateText';

/** Signs by what somebody has for the player. */
const marks: Readonly<Record<number, readonly [sign: string, color: string] | undefined>> = { 1: ['?', '#b8c2d0'], 2: ['?', '#ffd34d'], 4: ['!', '#ffd34d'] };
const SIZE = 34;

/** The plate of an NPC: over his name stands a sign when he has a task for the player. */
export class NpcName extends ActorName {
  private sign: PlateText | null = null;
  private _mark = 0;

  set mark(value: number) {
    if (value === this._mark || this.destroyed) return;
    this._mark = value;
    this.sign = this.drop(this.sign);
    const [text, color] = marks[value] ?? [];
    if (text && color) {
      this.sign = this.addPart(new PlateText(color, SIZE));
      this.sign.text = text;
    }
    this.layoutLater();
  }

  override reckonHeigth(): void {
    super.reckonHeigth();
    if (!this.sign) return;
    this.sign.x = (ActName.FIXSIZE - this.sign.width) >> 1;
    this.sign.y = -this.sign.height;
  }
}
