import { starRows } from '../skins';

/** Stars of halos. */
export const rows = starRows(['halo'], []);
