/*
 * Builds ten rows for each isShanHaiEquip set, keyed by set and colour together; the costs grow
 * with colour alone, the gains with both.
 */
import { equipLines } from '#game/items/equipLines';
import type { mountainSeaColours } from '#game/items/lines/isShanHaiEquip';
import { materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const COLOURS = 10;

/** Colours of mountain-sea places, dearer and stronger from set to set. */
export const rows: Rows<RowFor<typeof mountainSeaColours>> = Object.fromEntries(equipLines.isShanHaiEquip.sets.flatMap((_, set) => Array.from({ length: COLOURS }, (_, i) => {
  const [id, colour] = [100 * (set + 1) + i + 1, i + 1];
  // The third colour of the second set, id 203, gets 200 * 3 * 5 = 3000 attack and 30,000 life.
  const worth = 200 * colour * (colour + set + 1);
  return [id, {
    id, needitem1: materialOf('isShanHaiEquip', 0), neednum1: 5 * colour, needitem2: materialOf('isShanHaiEquip', 1), neednum2: colour,
    atk: worth, def: worth, life: 10 * worth, baseadd: 200 * colour,
  }];
})));
