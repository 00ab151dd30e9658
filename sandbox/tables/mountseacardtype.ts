import type { cardTypes } from '#modules/mountseacard/cards';
import { cardSeries } from './itemtype.mountainsea';
import type { RowFor, Rows } from './Tables';

/** The books of the handbook, one after the other. */
export const rows: Rows<RowFor<typeof cardTypes>> = Object.fromEntries(cardSeries.map((name, i) => [i + 1, { id: i + 1, name, needlevel: 200 + 20 * i }]));
