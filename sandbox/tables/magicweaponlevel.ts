/*
 * Reckons cost and strength for each treasure at each level, level 0 included, which is why the
 * lengths have + 1. The first treasure follows rules of its own.
 */
import type { levels } from '#game/looks/treasures';
import { FURTHER_LEVELS, MAIN_LEVELS, treasureFacts, treasureItems } from '../treasures';
import type { RowFor, Rows } from './Tables';

/** Levels of magic treasures: the main one gains a level with each try. */
export const rows: Rows<RowFor<typeof levels>> = Object.fromEntries(treasureFacts.flatMap((_treasure, i) => Array.from({ length: (i ? FURTHER_LEVELS : MAIN_LEVELS) + 1 }, (_, level): [number, RowFor<typeof levels>] => {
  const id = 1000 * (i + 1) + level;
  // The main treasure at level 25 is worth 750, costs 3 items and has petrifaction 20; the second
  // at level 5 is worth 60.
  const worth = (i ? 12 * i : 30) * level;
  return [id, {
    id, itemtype: treasureItems.level, itemnum: i ? 1 : 1 + Math.floor(level / 10), atk: worth, def: worth, life: 10 * worth, true_hurt: 20 * level,
    ...(i ? { needprocess: 5 + level } : { petrifaction: 10 * Math.floor(level / 10), petri_monsterlev: level >= 10 ? 10 + level : 0 }),
  }];
})));
