import type { veins } from '#game/looks/divineLooks';
import { veinSkill } from './magiceffecttype.looks';
import { rows as looks } from './skinunreal';
import type { RowFor, Rows } from './Tables';

export const firstVeinItem = 970_020_901;

/** Four looks have veins, the first of the second group of each kind; by 10 x look + vein. */
export const rows: Rows<RowFor<typeof veins>> = Object.fromEntries(Object.values(looks).filter(({ id }) => id % 100 === 30).flatMap((look) => [1, 2, 3, 4].map((vein) => {
  const id = 10 * look.id + vein;
  const bears = { 1: { atk: 12 }, 2: { def: 12 }, 3: { life: 120 }, 4: { atk: 8, def: 8, life: 80 } }[vein];
  return [id, { id, needitem: firstVeinItem + vein - 1, needitemnum: vein === 4 ? 2 : 1, suitstar: 5, suitaddattr: 200, showskill: veinSkill(look.fetterid!), ...bears }];
})));
