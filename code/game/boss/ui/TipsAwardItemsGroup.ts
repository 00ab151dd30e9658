import { itemTypes } from '#game/items/itemTables';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { showRewards } from '#game/ui/cell/showRewards';
import { TipsAwardItemsGroupUI } from '#layouts/fightboss/TipsAwardItemsGroupUI';

/** Special equipment, of which each player finds the rank that fits him. */
const special = { first: 370, last: 373 };
/** Ranks by rebirths: up to so many, and then the best. */
const ranks: readonly (readonly [rebirths: number, rank: number])[] = [[6, 10], [16, 20], [22, 30], [28, 40], [Infinity, 50]];

/** What a boss may drop. `needCal`: special equipment in the rank that the player would find; set it before `data`. */
export class TipsAwardItemsGroup extends TipsAwardItemsGroupUI {
  needCal = false;
  private drops = '';

  get data(): string { return this.drops; }
  set data(drops: string) {
    this.drops = drops;
    if (this.isPopup) this.fill();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.fill();
  }

  private fill(): void {
    showRewards(this.__listaward, rewardsOf(this.drops).map((drop) => (this.needCal ? fitting(drop, Logics.commonLogic.getReinLevel()) : drop)));
  }
}

/** The piece that somebody with so many rebirths finds in place of one that tables name. */
export function fitting(drop: Reward, rebirths: number): Reward {
  const position = itemTypes.row(drop.item)?.equipposition ?? 0;
  if (position < special.first || position > special.last) return drop;
  const [, rank] = ranks.find(([most]) => rebirths <= most)!;
  return { ...drop, item: 100_000_000 + 100_000 * position + rank };
}
