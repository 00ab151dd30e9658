import type { floors } from '#modules/shanhaidup/floors';
import { REGION_DYE } from '#modules/shanhailingjie/regions';
import { godFloors } from '../continents';
import { numbers } from '#game/data/numbers';
import type { RowFor, Rows } from './Tables';

const first = 100 * numbers.continents.other;
/** Sets of `monsterfall`: what a cleared floor gives everybody, and what a challenge brings. */
export const killSet = (floor: number): number => first + 10 * floor;
export const challengeSet = (floor: number): number => first + 10 * floor + 1;

/** The god floors, with the prizes of the race in the first row. */
export const rows: Rows<RowFor<typeof floors>> = Object.fromEntries(godFloors.map(({ floor, id, shield }) => [floor, {
  id: floor, bosstype: id, showitem: `${REGION_DYE}*${floor},980000930*${2 * floor},980000715*${10 * floor}`, killprize: killSet(floor), enterprize: challengeSet(floor), needlev: shield,
  ...(floor === 1 && { ranktop1: `${REGION_DYE}*50`, rankitem1: `${REGION_DYE}*30`, rankitem2: `${REGION_DYE}*20`, rankitem3: `${REGION_DYE}*10` }),
}]));
