import type { bodyStars } from '#game/items/lines/isJinShenSpecialEquip';
import { bodies } from '#modules/jinshenequip/bodies';
import { bodyCondition } from '../bodySets';
import { growthItems } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

const MOST = 15;
/** The last grade asks for a body that has come so far. */
const [LAST_GRADE, STEP] = [11, 5];

/** Stars of the golden bodies' places: 100 x place + star. The row of none tells how many there are. */
export const rows: Rows<RowFor<typeof bodyStars>> = Object.fromEntries(bodies.flatMap(({ fused }, body) => fused.flatMap((place) => Array.from({ length: MOST + 1 }, (_, star) => {
  const id = 100 * place + star;
  return [id, star ? {
    id, needitem: growthItems.body, neednum: star, ...(star >= LAST_GRADE && { unlockid: bodyCondition(body, STEP) }), atk: 200 * star, def: 100 * star, life: 2000 * star, maxstar: MOST,
  } : { id, maxstar: MOST }];
}))));
