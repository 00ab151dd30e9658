import { skinRows } from '../skins';

/** Wings of the second window. */
export const rows = skinRows('hxWing');
