/*
 * Fills four shelves, types 8 to 11, all paid with cost type SHELLS, and marks two goods of the
 * spirits shelf with the core in showparam. The core is settled first, since both that shelf and
 * the marks need it.
 */
import { ItemPosition } from '#game/items/ItemPosition';
import { growingPieces, materialOf, pieceAt } from '../gearLines';
import { lineType } from '../pieces';
import { lookPellets } from './itemtype.pills';
import { rareBeastItems } from '../rareBeasts';
import { tokens } from './itemtype.valdprivilege';
import { type GoodsRow, shelf } from './shoppingmall';
import type { Rows } from './Tables';

const SHELLS = 6;
const CORE = ItemPosition.ITEMPOSITION_YUANSHENEQUIP1_SPE;
/** The core that the better goods of its shop come after. */
export const core = pieceAt(CORE) ?? lineType(CORE, 5, 3);
const [ride, weapon, wing, clothes] = lookPellets.divine;
/**
 * At most two pieces, in the order of growingPieces; with fewer matches the last shelf is just
 * shorter.
 */
const best = growingPieces.filter(({ name, rank }) => name === 'isOverlordEquip' && rank === 5).slice(0, 2);

/**
 * Kept apart from the other shelves because its rows are changed before they go into the table.
 */
const spirits = shelf(10, SHELLS, [[core, 1, 500, 500, 1], [980_000_930, 5, 120, 120, 5], [980_000_761, 20, 90, 90, 10], [146_705_000, 1, 900, 900, 1]]);
/**
 * Keys of a shelf are type, item and a 0 run together, such as 101467050000, so the item is
 * searched for inside the key.
 */
const afterCore = (id: string): boolean => /146705000|980000930/.test(id);

/** Four shops that take shells: privileges, awakening, spirits, rarities. */
export const rows: Rows<GoodsRow> = {
  ...shelf(8, SHELLS, tokens.slice(0, 8).map(({ item }, i) => [item, 1, 120 + 40 * i, 120 + 40 * i, 1])),
  ...shelf(9, SHELLS, [[980_000_715, 50, 20, 20, 20], [ride, 2, 60, 60, 5], [weapon, 2, 60, 60, 5], [wing, 2, 60, 60, 5], [clothes, 2, 60, 60, 5], [materialOf('isOverlordEquip', 1), 20, 80, 80, 10]]),
  ...Object.fromEntries(Object.entries(spirits).map(([id, row]) => [id, afterCore(id) ? { ...row, showparam: Number(`10${core}0`) } : row])),
  ...shelf(11, SHELLS, [...best.map(({ type }) => [type, 1, 680, 680, 1] as const), [rareBeastItems.breaking, 2, 100, 100, 5], [980_000_299, 2, 60, 60, 10], [980_001_500, 1, 300, 500, 1]]),
};
