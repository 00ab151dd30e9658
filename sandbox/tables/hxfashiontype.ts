import { skinRows } from '../skins';

/** Armour of the second window. */
export const rows = skinRows('hxZhanjia');
