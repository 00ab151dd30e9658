import { starRows } from '../skins';
import { lookSkills } from './magiceffecttype.looks';

/** Stars of weapons. */
export const rows = starRows(['godArms', 'hxShenbin'], lookSkills(2));
