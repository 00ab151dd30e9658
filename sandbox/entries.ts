/*
 * Reckons for each paid fight what its ticket costs and what its rewards are worth at the mall's
 * prices. The mall's rows become a price list by item first; dungeon steps, bosses and legend
 * lords are then turned into entries with it.
 */
import { type Reward, rewardsOf } from '#game/items/rewards';
import { LORD_TOKEN } from '#modules/legendarylord/lords';
import type { World } from './server/World';
import type { BossRow } from './tables/configboss';
import { type StepRow, ticket } from './tables/duplicate';
import { huntTickets } from './tables/itemtype.dungeons';
import type { GoodsRow } from './tables/shoppingmall';

const KNB = 1;
const HOLY_TICKET = 950_000_005;
const [KERUN, HOLY] = [101, 102];

/** A fight that one can pay for: what the ticket costs, and what at least the fight brings, in KNB. */
interface Entry { name: string; level: number; costs: number; brings: number }

/** Every fight that has a price. What the mall does not sell counts for nothing. */
export function entriesOf(world: World): Entry[] {
  // The lowest price of one piece: a row that sells 10 for 50 gives 5, and replaces a dearer offer
  // of the same item.
  const prices = new Map<number, number>();
  for (const { itemtype, costtype, realprice, num = 1 } of Object.values(world.rows<GoodsRow>('shoppingmall')))
    if (costtype === KNB) prices.set(itemtype, Math.min(prices.get(itemtype) ?? Infinity, realprice / num));
  const worth = (rewards: readonly Reward[]): number => rewards.reduce((sum, { item, num }) => sum + (prices.get(item) ?? 0) * num, 0);
  const monsters = world.rows<{ name: string; level: number; sort: number }>('monstertype');
  const falls = Object.values(world.rows<{ setid: number; itemtype: number; mindrop: number }>('monsterfall'));
  // A ticket that the mall lacks costs Infinity, whereas a reward that it lacks adds 0. The
  // monster must have a row in monstertype, or reading its name throws.
  const entry = (monster: number, item: number, rewards: readonly Reward[]): Entry =>
    ({ name: monsters[monster].name, level: monsters[monster].level, costs: prices.get(item) ?? Infinity, brings: Math.floor(worth(rewards)) });
  // Steps count the mindrop of every monsterfall row in their star3setid, so the sum is a lower
  // bound. Bosses without items are left out.
  return [
    ...Object.values(world.rows<StepRow>('duplicate')).filter(({ needitem }) => needitem === ticket).map(({ monstertype1, star3setid }) =>
      entry(monstertype1!, ticket, falls.filter(({ setid }) => setid === star3setid).map(({ itemtype, mindrop }) => ({ item: itemtype, num: mindrop })))),
    ...Object.values(world.rows<BossRow>('configboss')).filter(({ items }) => items).map(({ monsterid, items = '' }) => {
      const { sort } = monsters[monsterid];
      // The monster's sort picks the ticket: 101 and 102 have their own, all others take
      // huntTickets.refresh.
      return entry(monsterid, sort === KERUN ? huntTickets.kerun : sort === HOLY ? HOLY_TICKET : huntTickets.refresh, rewardsOf(items));
    }),
    ...Object.values(world.rows<{ monsterB: number; item: string }>('legendlordboss')).map(({ monsterB, item }) =>
      entry(monsterB, LORD_TOKEN, rewardsOf(item)),
    ),
  ];
}
