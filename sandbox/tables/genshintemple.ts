/*
 * Turns each spirit temple into a row whose maxequiplev is twice its id.
 */
import type { Temple } from '#game/boss/temples';
import { spiritTemples } from '../wilderness';
import type { Rows } from './Tables';

export const rows: Rows<Temple> = Object.fromEntries(spiritTemples.map(({ id, type, map, day }) => [
  id, { id, type, stage: type, templelev: id, mapid: map, openserverday: day, maxequiplev: 2 * id },
]));
