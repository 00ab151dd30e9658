import { maybeNum, maybeText, num, table } from '#game/data/table';
import type { Reward } from '#game/items/rewards';
import type { Sold } from '#game/recharge/moneyOffer';

/** What each day with a recharge brings, for either help: an item and its number, then a second one or "S", the special prize. */
export const helpDays = table('dailyfirstcharge', {
  id: num, prize1_1: num, number1_1: num, prize2_1: maybeText, number2_1: maybeNum, prize1_2: num, number1_2: num, prize2_2: maybeText, number2_2: maybeNum,
});

/** Two helps; who gives as much on a day, by the help itself or otherwise, has one day more. */
export const helps = [1, 2] as const;
export type Help = (typeof helps)[number];
export const helpPrices = { 1: 10, 2: 98 } as const;
export const helpOffers = (): Sold[] => helps.map((help) => ({ price: helpPrices[help], product: 930 + help, daily: 1 }));

/** The special prizes, of which each player gets one: which, the server says. */
const specials = { 1: [980_000_501, 980_000_502, 980_000_504, 980_000_506], 2: [980_000_500, 980_000_503, 980_000_505, 980_000_507] } as const;
const specialOf = (help: Help, choice: number): number => specials[help][Math.max(1, choice) - 1] ?? specials[help][0];

export function helpPrize(help: Help, day: number, choice: number): Reward[] {
  const row = helpDays.row(day);
  if (!row) return [];
  const second = row[`prize2_${help}`];
  return [
    { item: row[`prize1_${help}`], num: row[`number1_${help}`] },
    ...(second ? [{ item: second === 'S' ? specialOf(help, choice) : Number(second), num: row[`number2_${help}`] ?? 1 }] : []),
  ];
}
