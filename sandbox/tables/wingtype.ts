import { skinRows } from '../skins';

/** Wings of the first window. */
export const rows = skinRows('wing');
