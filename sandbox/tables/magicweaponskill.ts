import { mainSkills, SKILL_LEVELS, treasureFacts } from '../treasures';
import type { Rows } from './Tables';

const HASTE = 4;
const DAMAGE = 7;
const SIXTH = 6;

/** Skills of treasures: of the main one by 10000 + 1000 x place + level, of further ones by 100 x treasure + place. */
export const rows: Rows = Object.fromEntries([
  ...mainSkills.flatMap(([, , step], i) => Array.from({ length: SKILL_LEVELS }, (_, n) => {
    const place = i + 2;
    const level = n + 1;
    const param1 = place === HASTE ? 500 * level : place === SIXTH ? 20 * level : 300 * level;
    return { id: 10_000 + 1000 * place + level, ...(step && { cond4: step }), effecttype: place < SIXTH && place !== HASTE ? DAMAGE : place, param1 };
  })),
  ...treasureFacts.flatMap((_treasure, i) => (i ? [{ id: 100 * (i + 1) + 1, cond1: 3, effecttype: DAMAGE, param1: 200 }, { id: 100 * (i + 1) + 2, cond1: 6, cond2: 20, effecttype: DAMAGE, param1: 500 }] : [])),
].map((row) => [row.id, row]));
