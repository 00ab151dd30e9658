import type { bodyStars } from '#game/items/lines/isJinShenSpecialEquip';
import { bodies } from '#modules/jinshenequip/bodies';
import { growthItems } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

const MOST = 15;

/** Stars of the golden bodies' places: 100 x place + star. */
export const rows: Rows<RowFor<typeof bodyStars>> = Object.fromEntries(bodies.flatMap(({ fused }) => fused).flatMap((place) => Array.from({ length: MOST }, (_, i) => {
  const star = i + 1;
  const id = 100 * place + star;
  return [id, { id, needitem: growthItems.body, neednum: star, atk: 200 * star, def: 100 * star, life: 2000 * star, maxstar: MOST }];
})));
