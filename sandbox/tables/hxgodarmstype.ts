import { skinRows } from '../skins';

/** Weapons of the second window. */
export const rows = skinRows('hxShenbin');
