/*
 * Holds one row, keyed by the stone id that the training table exports.
 */
import { type ItemRow, plain } from './itemtype';
import { trainingStone } from './realmxiulianlevel';
import type { Rows } from './Tables';

export const rows: Rows<ItemRow> = { [trainingStone]: plain(trainingStone, 'Đạo Tâm Thạch', 5, '207', 'Dùng để tu luyện trên đường cảnh giới.') };
