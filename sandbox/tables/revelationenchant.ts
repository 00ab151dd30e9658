/*
 * Gives each place of `isShenQiEquip` nine enchant slots, whose values and material counts rise
 * with the slot.
 */
import { equipLines, mainAttribute } from '#game/items/equipLines';
import type { enchants } from '#game/items/itemTables';
import { between } from '#game/items/places';
import { materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const slots = 9;

/** Enchant slots of the revelation places, 100 x place + slot: three open with each second rank. */
export const rows: Rows<RowFor<typeof enchants>> = Object.fromEntries(between(equipLines.isShenQiEquip).flatMap((position) => Array.from({ length: slots }, (_, i) => {
  const slot = i + 1;
  const id = 100 * position + slot;
  // Slots 1 to 3 need rank 1, 4 to 6 rank 3, 7 to 9 rank 5. The extra attribute is the number
  // right after the main one, so the order of those numbers matters.
  return [id, {
    id, attrtype: mainAttribute(position), attrvalue: 60 * slot, maxprogess: 10, maxaddattrtype: mainAttribute(position) + 1, maxaddattrvalue: 20 * slot,
    needrank: 1 + 2 * Math.floor(i / 3), needitem: materialOf('isShenQiEquip', 0), needitemnum: slot, perfectneeditem: materialOf('isShenQiEquip', 1), perfectneednum: slot,
  }];
})));
