import { BaseAttribute, type Joining } from '#game/data/BaseAttribute';
import { Followed } from '#game/data/Followed';
import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { Item } from '#game/items/Item';
import { heldAmount } from '#game/shop/costs';
import { Logics } from '#game/Logics';
import type { LineThing } from './LookLine';

/** What a strong, a demon and a god pellet add for good, each time that one is eaten. */
const worth: readonly (readonly Gain[])[] = [1, 3, 6].map((times) => [
  [P.PROPERTY_LIFE, 3750 * times],
  [P.PROPERTY_ATK, 750 * times],
  [P.PROPERTY_PHYDEF, 750 * times],
]);
export const NONE_HELD = 'Chưa có đan dược này';

/** What so many pellets of each kind bring. */
export function pelletGains(eaten: readonly number[]): Gain[] {
  return worth.flatMap((gains, kind) => (eaten[kind] ? gains.map(([type, value]): Gain => [type, value * eaten[kind]]) : []));
}

/** The pellets of a collection: strong, demon and god ones. Eating one is using an item; the server then tells how many there were. */
export class Pellets {
  /** What they add. */
  readonly total: BaseAttribute;
  private readonly followed = new Followed<'eaten'>();
  private counts: readonly number[] = [0, 0, 0];

  constructor(readonly items: readonly number[], joining: Joining) {
    this.total = new PelletSum(this, joining);
  }

  get eaten(): readonly number[] {
    this.followed.read('eaten');
    return this.counts;
  }

  put(counts: readonly number[]): void {
    this.counts = counts;
    Logics.commonLogic.lookPellets = { ...Logics.commonLogic.lookPellets, ...Object.fromEntries(this.items.map((item, kind) => [item, counts[kind]])) };
    this.total.dataChanged();
    this.followed.changed('eaten');
  }

  waits(kind: number): boolean {
    return heldAmount(this.items[kind]) > 0;
  }

  get ready(): boolean {
    return this.items.some((_item, kind) => this.waits(kind));
  }

  /** What a page shows of them. */
  things(): LineThing[] {
    return this.items.map((type, kind) => ({
      item: Item.fromTypeId(type),
      note: this.eaten[kind] ? String(this.eaten[kind]) : '',
      waits: this.waits(kind),
      press: () => this.eat(kind),
    }));
  }

  eat(kind: number): void {
    const pellet = Logics.itemLogic.getItemByType(this.items[kind]);
    if (pellet) Logics.itemLogic.useItem(pellet);
    else Logics.messageLogic.showSystemTips(NONE_HELD);
  }
}

class PelletSum extends BaseAttribute {
  constructor(private readonly pellets: Pellets, joining: Joining) {
    super(true, joining);
  }

  override calcAttribute(): void {
    for (const [type, value] of pelletGains(this.pellets.eaten)) this.addValue(type, value);
  }
}
