/*
 * Turns bands of ranks into prize rows, each award string being worked out from the single worth
 * of its band.
 */
import { costItems } from '#game/shop/costs';
import type { seasonPrizes } from '#modules/shanhairank/prizes';
import { mountainSeaItems } from './itemtype.mountainsea';
import type { RowFor, Rows } from './Tables';

const token = costItems[7]!;
const { jade, stones } = mountainSeaItems;

/**
 * Both ends of a band count, and no rank from 1 to 100 is left out. Worth 15 gives 150 tokens, 8
 * stones of each suit and 8 jade.
 */
const bands: readonly (readonly [first: number, last: number, worth: number])[] = [[1, 1, 20], [2, 2, 15], [3, 3, 12], [4, 10, 8], [11, 20, 6], [21, 50, 4], [51, 100, 2]];

/** Four kinds of card stones take turns, a month each. */
export const rows: Rows<RowFor<typeof seasonPrizes>> = Object.fromEntries(bands.map(([rank1, rank2, worth], i) => [i + 1, {
  id: i + 1, rank1, rank2, award: [`${token}*${10 * worth}`, [0, 1, 2, 3].map((suit) => `${stones + suit}*${Math.ceil(worth / 2)}`).join('-'), `${jade}*${Math.ceil(worth / 2)}`].join('|'),
}]));
