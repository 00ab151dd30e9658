import { Followed } from '#game/data/Followed';
import { Logics } from '#game/Logics';
import { ownGear } from './gearOf';
import { placeRefusal } from './places';

/**
 * Places that open on the way. Each keeps its lock, and a red dot, until the player has pressed it; which he has, the server keeps as
 * one of his texts.
 */
export class NewPlaces {
  private readonly followed = new Followed<'pressed'>();
  /** Nothing before the server has told. */
  private pressed: Set<number> | undefined;

  /** The text is kept under `kind`. */
  constructor(private readonly kind: number, private readonly positions: readonly number[]) {}

  load(): void {
    Logics.sysClientControlLogic.load(this.kind);
  }

  /** What the server has kept. */
  onText(text: string): void {
    this.pressed = new Set(text.split(',').map(Number).filter((position) => this.positions.includes(position)));
    this.followed.changed('pressed');
  }

  /** Whether a place has opened and was not pressed yet. */
  has(position: number): boolean {
    this.followed.read('pressed');
    return this.pressed !== undefined && this.positions.includes(position) && !this.pressed.has(position) && !placeRefusal(position, ownGear);
  }

  /** Whether the player has pressed it at some time, or wears a piece there: no lock is left to press. */
  isPressed(position: number): boolean {
    this.followed.read('pressed');
    return ownGear.worn(position) !== undefined || (this.pressed?.has(position) ?? true);
  }

  /** Those with a red dot: whatever is worn there has been put on by the player himself. */
  waiting(): number[] {
    return this.positions.filter((position) => !ownGear.worn(position) && this.has(position));
  }

  press(position: number): void {
    if (!this.pressed || !this.has(position)) return;
    this.pressed.add(position);
    this.followed.changed('pressed');
    Logics.sysClientControlLogic.save(this.kind, [...this.pressed].join(','));
  }
}
