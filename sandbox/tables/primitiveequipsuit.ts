import { PropertyEnum } from '#game/data/PropertyEnum';
import { RANKS } from '../gearLines';
import type { Rows } from './Tables';

/** What each level of the skill of Valdor places is worth, by the level's last digit. */
export const rows: Rows = Object.fromEntries(Array.from({ length: RANKS }, (_, i) => [(i + 1) % 10, { attrtype1: PropertyEnum.PROPERTY_PHYDEF, attrnum1: 800 * (i + 1) }]));
