import type { looks } from '#modules/shanhaijukun/kun';
import { mountainSeaItems } from './itemtype.mountainsea';
import { kunFigure, kunNames } from './monstertype.mountainsea';
import type { RowFor, Rows } from './Tables';

/** Looks of the Kun, each with an egg of its own. */
export const rows: Rows<RowFor<typeof looks.rows>> = Object.fromEntries(kunNames.map((name, i) => [i + 1, {
  id: i + 1, name, type: 4 + i, needitem: mountainSeaItems.eggs + i, neednum: 5, atk: 1000 * (i + 1), def: 1000 * (i + 1), life: 10_000 * (i + 1), rid: kunFigure + i, maxlev: 10,
}]));
