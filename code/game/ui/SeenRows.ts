import { frames } from '#engine/frames';

/** Until then the server's answer may still come, row by row. */
const COMES_MS = 1000;

/**
 * The rows of a list that others change, as the player has them before him: they keep their order and new ones come last, so that none
 * slips away under the finger that is about to press it. As the list opens, and where the player asks for something else, `turn` begins anew.
 *
 *     this.members.array = this.seen.inOrder(members, ({ id }) => id);
 */
export class SeenRows<Key = number> {
  private places: ReadonlyMap<Key, number> = new Map();
  private turnedAtMs = 0;

  turn(): void {
    this.places = new Map();
    this.turnedAtMs = frames.time;
  }

  has(key: Key): boolean { return this.places.has(key); }

  inOrder<Row>(rows: readonly Row[], keyOf: (row: Row) => Key): Row[] {
    const isNew = frames.time - this.turnedAtMs < COMES_MS;
    const placeOf = (row: Row): number => (isNew ? 0 : (this.places.get(keyOf(row)) ?? this.places.size));
    const ordered = [...rows].sort((a, b) => placeOf(a) - placeOf(b));
    this.places = new Map(ordered.map((row, i) => [keyOf(row), i]));
    return ordered;
  }
}
