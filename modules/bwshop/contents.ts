import { activityOf, activityRows } from '#game/activity/activityTables';
import { content, PACKS_PAGE } from '#game/activity/contentTypes';
import { sells } from '#game/activity/sales';
import { count, counts } from '#game/activity/words';
import { numbers } from '#game/data/numbers';
import { maybeNum, maybeText, num, table, text } from '#game/data/table';
import { Item } from '#game/items/Item';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';

const { content: first } = numbers.recharging;

/** The overlord's shops: for points, and for money. */
export const OverlordContent = { points: first + 3, treasures: first + 4 } as const;

/** By the level of the hunt: two goods, and their prices in points. */
export const pointPrizes = table('lordequippointprize', { id: num, item1: maybeText, prize1: maybeNum, item2: maybeText, prize2: maybeNum });
/** Each row holds until a day of the treasures. */
export const dayPrizes = table('lordequipprize', { id: num, endday: num, item3: text, prize: num, itemgiftid3: num });

/** What a place of the shelf sells at a level of the hunt. */
export function goodsAt(level: number, place: number): { items: readonly Reward[]; points: number } | undefined {
  const { item1, prize1, item2, prize2 } = pointPrizes.row(level) ?? {};
  const [items, points] = place === 1 ? [item1, prize1] : [item2, prize2];
  return items && points ? { items: rewardsOf(items), points } : undefined;
}

/** What is sold for money on a day; nothing where its row names no price or product. */
export function soldOn(day: number) {
  const row = dayPrizes.rows().find(({ endday }) => day <= endday);
  return row?.prize && row.itemgiftid3 ? row : undefined;
}

/** The item that holds the points: its activity names it. */
export const pointsItem = (activity: number): number => Number(activityRows.row(100 * activity)?.items) || 0;

const goodsNow = ({ id }: { id: number }) => goodsAt(Logics.commonLogic.poollev, id % 100);

sells(OverlordContent.points, {
  asks: (row) => ({ price: [{ item: pointsItem(activityOf(row.id)), num: goodsNow(row)?.points ?? 0 }], gate: {} }),
  coin: ({ id }) => pointsItem(id),
  read: [count('myvalue'), counts()],
  row: {
    shown: (row) => goodsNow(row) !== undefined,
    gives: (row) => goodsNow(row)?.items ?? [],
    // It calls for what would serve the player.
    calls: (row) => row.getItems().some(({ item }) => Logics.itemLogic.checkEquip(Item.fromTypeId(item))),
  },
});

const soldNow = () => soldOn(Logics.commonLogic.actopenday);

// The local server sells these by the day, too.
content(OverlordContent.treasures, {
  read: [count('myvalue'), counts()],
  panel: PACKS_PAGE,
  row: {
    shown: () => soldNow() !== undefined,
    gives: () => rewardsOf(soldNow()?.item3 ?? ''),
    words: (row) => Item.fromTypeId(row.getItems()[0]?.item ?? 0).name,
    offer(row) {
      const { prize = 0, itemgiftid3 = 0 } = soldNow() ?? {};
      return { money: { amount: prize, gift: itemgiftid3, label: row.name } };
    },
  },
});
