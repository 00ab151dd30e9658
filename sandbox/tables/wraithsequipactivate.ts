import { equipLines } from '#game/items/equipLines';
import type { wraithPlaces } from '#game/items/lines/isRingWraithsEquip';
import { between } from '#game/items/places';
import { growingType, materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/** Each place of the ring's spirits asks for its first piece, and takes keys. */
export const rows: Rows<RowFor<typeof wraithPlaces>> = Object.fromEntries(between(equipLines.isRingWraithsEquip).map((id, i) => [id, {
  id, needhaveitem: growingType(id, 'isRingWraithsEquip', 1), needhavenum: 1, needexpenditem: materialOf('isRingWraithsEquip', 1), needexpendnum: i + 1,
}]));
