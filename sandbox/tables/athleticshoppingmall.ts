/*
 * Builds a shop's stock from a plain list, where an entry's place gives its id.
 */
import { DUEL_TICKET } from './itemtype.arenas';

interface Row {
  id: number; itemtype: number; num: number; price: number; needwinnum?: number; needviptype?: number; limitmode: number;
}

/**
 * Ids follow the order, so an entry put in the middle renumbers those behind it. An item may stand
 * twice, as 980_000_930 does, because rows are keyed by place and not by item.
 */
const goods: readonly Omit<Row, 'id'>[] = [
  { itemtype: DUEL_TICKET, num: 1, price: 30, limitmode: 5 },
  { itemtype: 960_001_502, num: 1, price: 40, limitmode: 5 },
  { itemtype: 980_000_715, num: 10, price: 20, needwinnum: 1, limitmode: 3 },
  { itemtype: 980_000_761, num: 5, price: 60, needwinnum: 3, limitmode: 2 },
  { itemtype: 980_000_930, num: 5, price: 80, needwinnum: 5, limitmode: 1 },
  { itemtype: 960_000_601, num: 20, price: 10, needviptype: 1, limitmode: 2 },
  { itemtype: 980_000_930, num: 10, price: 120, needviptype: 2, limitmode: 1 },
];

/** What wins and cards open. */
export const rows = Object.fromEntries(goods.map((row, i) => [i + 1, { id: i + 1, ...row }]));
