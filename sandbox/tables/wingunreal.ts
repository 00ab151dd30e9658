import { starRows } from '../skins';
import { lookSkills } from './magiceffecttype.looks';

/** Stars of wings. */
export const rows = starRows(['wing', 'hxWing'], lookSkills(3));
