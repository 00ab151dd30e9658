import type { blessings } from '#game/items/lines/isZodiacEquip';
import { materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const STARS = 30;
const beasts = ['Bạch Hổ', 'Thanh Long'];

/** The blessing of tiger and dragon: 1000 x beast + star. Twelve pieces of a better colour lead to every further ten. */
export const rows: Rows<RowFor<typeof blessings>> = Object.fromEntries(beasts.flatMap((name, beast) => Array.from({ length: STARS }, (_, i) => {
  const star = i + 1;
  const id = 1000 * (beast + 1) + star;
  return [id, { id, needitem: materialOf('isZodiacEquip', 1), neednum: 1 + Math.floor(star / 3), equipnum: 12, equiprank: 4 + Math.ceil(star / 10), attrnum: 600 * star, levname: `${name} ${star} Sao` }];
})));
