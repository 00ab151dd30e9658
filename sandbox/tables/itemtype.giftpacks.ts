import { ItemPosition as P } from '#game/items/ItemPosition';
import { beasts } from '../lines/isLingShouEquip';
import { lineType, piece } from '../pieces';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** The book that is sold at a discount: so many common ones stand in it. */
export const greatBook = { id: 980_000_362, holds: 60 };
const usable = 2;

/** Qualities of spirit beasts' gear, by their colours. */
export const qualities = [['Kim', 5], ['Xích', 6], ['Hồng', 7], ['Thái', 8]] as const;
/** Ranks that no beast grows to. */
const ABOVE_GROWN = 10;
export const spiritPiece = (slot: number, quality: number, rank: number): number => lineType(P.ITEMPOSITION_LINGSHOUEQUIPB + slot, qualities[quality][1], ABOVE_GROWN + rank);

/** Things that only gift packs hold. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  { ...plain(greatBook.id, 'Thông Thiên Kỳ Thư', 6, '105', `Sư phụ giấu dưới gối. Mở ra được ${greatBook.holds} quyển sách kỹ năng.`), sort: usable },
  // It counts as a sword of the rank whose attack it has.
  piece(lineType(P.ITEMPOSITION_WEAPON, 5, 0), 'Cơ Duyên Kiếm', 'Kiếm', P.ITEMPOSITION_WEAPON, 5, 21, 'Gặp được là duyên, mua được là phận.', { atk: 900, def: 0, life: 0, equipsetid1: 5 }),
  ...beasts.flatMap(([name], slot) => qualities.flatMap(([word, color], quality) => [1, 2].map((rank) => (
    piece(spiritPiece(slot, quality, rank), `${word} ${name}`, name, P.ITEMPOSITION_LINGSHOUEQUIPB + slot, color, ABOVE_GROWN + rank, 'Linh thú đeo vào, cắn đau hơn hẳn.', { atk: 0, def: 0, life: 0 })
  )))),
].map((row) => [row.id, row]));
