import { skinRows } from '../skins';

/** Halos. */
export const rows = skinRows('halo');
