import type { Offer } from '#game/activity/claim';
import type { PassLevel } from '#game/activity/passLevels';
import { maybeText, num, table, text } from '#game/data/table';
import { DaBaoBiStringTable } from '#game/player/DaBaoBiStringTable';
import { StringUtils } from '#game/utils/StringUtils';

/** Levels of the season's passes, a hundred to a pass: the star that each asks for, and its two gifts. */
export const passRows = table('montemarwarorderprize', { id: num, needlev: num, normalreward: maybeText, seniorreward: maybeText });
/** What buys a pass: its price in hundredths, and the product that is paid for. */
export const passTypes = table('montemarwarordertype', { id: num, name: text, openyb: num, giftid: num });

/** The levels of a pass in order; one without a row ends them. */
export function levelsOf(type: number): PassLevel[] {
  const levels: PassLevel[] = [];
  for (let row = passRows.row(100 * type + 1); row; row = passRows.row(row.id + 1)) {
    levels.push({ level: row.id % 100, need: row.needlev, gifts: [row.normalreward ?? '', row.seniorreward ?? ''] });
  }
  return levels;
}

/** What buys a pass; the order is called by its price. */
export function priceOf(type: number): Offer['money'] {
  const { openyb = 0, giftid: gift } = passTypes.row(type) ?? {};
  const amount = openyb / 100;
  return gift ? { amount, gift, label: StringUtils.format(DaBaoBiStringTable.price, amount) } : undefined;
}
/** All types of them. */
export const TYPES = [1, 2, 3, 4, 5];
