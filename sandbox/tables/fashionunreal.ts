import { starRows } from '../skins';
import { lookSkills } from './magiceffecttype.looks';

/** Stars of clothes and armour. */
export const rows = starRows(['fashion', 'hxZhanjia'], lookSkills(4));
