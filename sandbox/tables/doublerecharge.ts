import type { Rows } from './Tables';

interface DoubledRow {
  id: number;
  recharge: number;
  award: number;
  directid: string;
  tag?: string;
}

/** Offers whose first purchase brings as much again, their products one after the other. */
export function doubledOffers(prices: readonly number[], firstProduct: number): Rows<DoubledRow> {
  return Object.fromEntries(prices.map((recharge, i) => [i + 1, { id: i + 1, recharge, award: 100 * recharge, directid: String(firstProduct + i) }]));
}

export const rows = doubledOffers([1, 2, 5, 10, 20, 50, 100, 200, 500], 721);
