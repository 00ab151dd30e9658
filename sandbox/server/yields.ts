import { ItemResource } from '#game/items/ItemResource';
import { type Reward, rewardsOf } from '#game/items/rewards';
import type { World } from './World';

/*
 * What features bring besides events, in the server's own words. The client tells players beforehand, by rules of its own: where one of them is wrong,
 * it shows.
 */

/** Carriages lose a quarter of their first two things to each robbery. Blessed ones carry half as much again of these. */
const carried = (num: number, isBlessed: boolean): number => (isBlessed ? 3 : 2) * num;
export const robbed = (rewards: readonly Reward[], isBlessed: boolean, isDouble: boolean): Reward[] =>
  rewards.slice(0, 2).map(({ item, num }) => ({ item, num: Math.ceil((carried(num, isBlessed) * (isDouble ? 2 : 1)) / 8) }));
export const arrives = (rewards: readonly Reward[], isBlessed: boolean, robberies: number): Reward[] =>
  rewards.map(({ item, num }, i) => ({ item, num: i > 1 ? num : Math.floor((carried(num, isBlessed) * (4 - robberies)) / 8) }));

/** Sweeps of the trial: one a day for who has won a floor, more with a bead. Each brings what all won floors add, and the bead's percent. */
export const sweepsOfTrial = (world: World, won: number, bead: number): number =>
  won ? 1 + (world.rows<{ addsweeptime: number }>('expjewelryenhance')[bead]?.addsweeptime ?? 0) : 0;
export function sweptInTrial(world: World, won: number, beadLevel: number): number {
  const floors = Object.values(world.rows<{ id: number; sweepitemnum: number }>('exptrialshow')).filter(({ id }) => id <= won);
  const percent = world.rows<{ addsweeppercent: number }>('expjewelryforge')[beadLevel]?.addsweeppercent ?? 0;
  return Math.floor((floors.reduce((sum, { sweepitemnum }) => sum + sweepitemnum, 0) * (100 + percent)) / 100);
}

/** Battles between three and three: the best of those who won gets more points, and the first six of a day bring things. */
export const battlePoints = (hasWon: boolean, isBest: boolean): number => (hasWon ? (isBest ? 45 : 30) : 10);
export const battleThings = (nth: number, serverDay: number): string =>
  nth > 6 ? '' : `980000760*1,980000930*9${serverDay < 25 ? '' : ',980005251*1'}`;

/** Tasks that are finished at once: ten by the third GM level, fifteen by the card, never more than are left. */
export const killsAtOnce = (gm: number, hasCard: boolean, left: number): number => Math.min(left, 20, (gm < 3 ? 0 : 10) + (hasCard ? 15 : 0));
/** Each tenth task of a day brings something besides. */
export const tenthsBring = (done: number, more: number): Reward => ({ item: 980_000_715, num: 2 * (Math.floor((done + more) / 10) - Math.floor(done / 10)) });

/** What players are shown beforehand: for a proven identity, for help in the guild, with the gift of the seventh day, and with the paid assistant. */
export const gifts = {
  identity: '980000715*6,980000761*1,8*5000', help: '960000001*10', seventhDay: '146705000*1,5*10000',
  assistant: '980000200*6666,980001084*1', assistantAgain: '980000200*3800,980001084*1',
} as const;

/** What is left of a realm's demand on power: less with each player who has met it, and with each day. */
export const demandLeft = (met: number, days: number): number => 0.9 ** met * 0.8 ** days;

/** KNB that the snake's blessing adds to a pack: twice its price for each point. */
export const snakeAdds = ({ condition }: { condition?: string }, blessing: number): Reward[] =>
  blessing && Number(condition) ? [{ item: ItemResource.SPECIAL_EMONEY, num: Math.floor(2 * blessing * Number(condition)) }] : [];

/** What something melts into. Once a function is open the first thing is another one. */
export function meltsInto(world: World, id: number, isOpen: (functionId: number) => boolean): Reward[] {
  const row = world.rows<Record<string, number | undefined>>('equipmelting')[id] ?? {};
  const first =
    row.replaceconditionparam1 && isOpen(row.replaceconditionparam1)
      ? { item: row.replaceitemtype1, num: row.replaceitemnum1 }
      : { item: row.item1, num: row.num1 };
  return [first, { item: row.item2, num: row.num2 }, { item: row.item3, num: row.num3 }].flatMap(({ item, num }) => (item && num ? [{ item, num }] : []));
}

/** The next prize for points, by a table whose rows are in order; nothing once all were taken. */
export function nextForPoints(world: World, table: string, taken: number): { points: number; rewards: Reward[] } | undefined {
  const rows = Object.values(world.rows<{ id: number; index?: number; points?: number; awards: string }>(table));
  const left = rows.filter(({ id, index = id }) => index > taken).sort((a, b) => (a.index ?? a.id) - (b.index ?? b.id));
  return left[0] && { points: left[0].points ?? left[0].id, rewards: rewardsOf(left[0].awards) };
}
