import { Collected, Sum } from './Collected';
import { addGains, type CollectionForm, type Owned } from './collection';

/**
 * What another player has of a collection. Pages show it as they do one's own, without anything to press, and fill as more of him is told:
 *
 *     new TheirCollected(starred, (part) => ({ star: ringOf(playerId)?.[part]?.star ?? 0 }))
 */
export class TheirCollected<Row extends { id: number } = { id: number }, Own extends Owned = Owned> extends Collected<Row, Own> {
  override readonly isTheirs = true;

  /** `ownOf` reads what is known of that player; `worn` is the one in use, 0 for none. */
  constructor(form: CollectionForm<Row, Own>, private readonly ownOf: (id: number) => Own | undefined, worn: () => number = () => 0) {
    super(form, { raise() {}, worn });
  }

  override own(id: number): Own | undefined {
    return this.ownOf(id);
  }

  override powerOf(id: number): number {
    const own = this.own(id);
    if (!own) return 0;
    const gains = new Sum((total) => addGains(this.form, id, own, (type, value) => total.addValue(type, value), (other) => this.own(other)));
    return Math.floor(gains.fightPower);
  }

  override canRaise(): boolean {
    return false;
  }
}
