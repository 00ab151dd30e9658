import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { type gradeSteps, ordinaryKinds, STARS_OF_A_STEP, stepOf } from '#game/looks/grades';
import { gradeLook } from './skinunreal.grades';
import type { RowFor, Rows } from './Tables';

const TOP = 30;
/** A try brings so many points on average. */
const AVERAGE = 2.75;
const materialsOf = (star: number): number => 1 + stepOf(star - 1);
const pointsOf = (star: number): number => 10 + 2 * star;

const DIVINE_TOP = 5;
export const divineStone = 950_000_900;

type Step = RowFor<typeof gradeSteps>;
const gains = (worth: number): Partial<Step> => ({ attrtype1: P.PROPERTY_ATK, attrvalue1: worth, attrtype2: P.PROPERTY_PHYDEF, attrvalue2: worth, attrtype3: P.PROPERTY_LIFE, attrvalue3: 10 * worth });

/** Grades: thirty stars in three steps, and a look with each. Divine weapon and mount cost nothing to own; they have five, and another look with every second. */
export const rows: Rows<Step> = Object.fromEntries([...ordinaryKinds.flatMap(({ id: kind, material }) => Array.from({ length: TOP + 1 }, (_, star) => {
  const id = 10_000 * kind + star;
  const step = stepOf(star);
  const worth = 40 * star * (1 + step);
  const left = Array.from({ length: STARS_OF_A_STEP - (star % STARS_OF_A_STEP) }, (_one, i) => star + 1 + i);
  return [id, {
    id, unreal: gradeLook(kind, step), ...(star > 0 && { item: material, num: materialsOf(star), maxprocess: pointsOf(star) }),
    ...(star < TOP && { neednext: Math.ceil(left.reduce((sum, next) => sum + (materialsOf(next) * pointsOf(next)) / AVERAGE, 0)) }),
    ...gains(worth),
  }] as const;
})), ...[5, 6].flatMap((kind) => Array.from({ length: DIVINE_TOP + 1 }, (_, star) => {
  const id = 10_000 * kind + star;
  return [id, { id, unreal: gradeLook(kind, Math.floor(star / 2)), ...(star > 0 && { item: divineStone, num: 10 * (star + 1) }), ...gains(3000 * (star + 1)) }] as const;
}))]);
