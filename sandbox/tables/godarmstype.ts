import { skinRows } from '../skins';

/** Weapons of the first window. */
export const rows = skinRows('godArms');
