import { firstVillaMap, villaBosses } from '../swords';
import { places } from './map';

/** The villa of the swords. */
export const rows = places(Object.fromEntries(villaBosses.map(([map, , level], i) => [firstVillaMap + i, { name: map, level, hooktype: 1, autofighttime: 1 }])));
