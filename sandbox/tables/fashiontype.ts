import { skinRows } from '../skins';

/** Clothes of the first window. */
export const rows = skinRows('fashion');
