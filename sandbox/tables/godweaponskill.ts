import { numbers } from '#game/data/numbers';
import type { Rows } from './Tables';

export const firstWeaponSkill = numbers.divineWeapons.other;
const first = (...types: readonly number[]): string => types.map((type) => 1000 * (firstWeaponSkill + type) + 1).join('|');

/** The five skills of the special weapons with the stars that they begin with, that of the steps, that of the dragon. */
export const rows: Rows = { 1: { id: 1, skillid: first(0, 1, 2, 3, 4), param: '3|3|4|4|5' }, 2: { id: 2, skillid: first(5) }, 3: { id: 3, skillid: first(6) } };
