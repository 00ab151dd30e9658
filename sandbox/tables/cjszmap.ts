import { firstVillaMap, swordItems, villaBosses } from '../swords';

/** Maps of the villa: what falls there raises swords and their soul. */
export const rows = Object.fromEntries(villaBosses.map((_boss, i) => [i + 1, {
  id: i + 1, map: firstVillaMap + i, killnum: 3 + Math.floor(i / 3), award: `${swordItems.star}*${i + 2},${swordItems.soul[i % 3]}*${2 * i + 3},${swordItems.skill}`,
}]));
