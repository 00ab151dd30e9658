import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { ItemRow } from './itemtype';
import { lineType, piece } from '../pieces';
import type { Rows } from './Tables';

export const treasurePlaces = ['Đỉnh', 'Chuông', 'Châu', 'Phiến'].map((word, i) => ({ word, position: P.ITEMPOSITION_RARETREASUREEQUIPB + i }));
export const spearPlaces = ['Mâu', 'Thuẫn'].map((word, i) => ({ word, position: P.ITEMPOSITION_DAILYSPEAREQUIP + i }));
export const treasureRanks = 5;
const COLOR = 6;
export const treasureType = (position: number, rank: number): number => lineType(position, COLOR, rank);
/** The first number of their icons. */
export const treasureIcons = 3700;
/** What a piece takes off blows that go through armour, in percent. */
export const platesOf = (rank: number): number => 4 * rank;
const ranks = ['Sơ', 'Trung', 'Cao', 'Tuyệt', 'Thần'];

/** Secret treasures, and the spear with its shield: each can be made into the next rank once enough of the present one is worn. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  ...treasurePlaces.map((place) => ({ ...place, about: 'Bên trong có một chiếc hộp, trong hộp có một mảnh giấy: "Thử lại".', bonus: A.ROLE_PROPERTY_IGNORE })),
  ...spearPlaces.map((place) => ({ ...place, about: 'Người bán bảo mâu đâm thủng mọi thứ, thuẫn chặn được mọi thứ. Đừng hỏi thêm.', bonus: A.ROLE_PROPERTY_ARMORBREAK })),
].flatMap(({ word, position, about, bonus }, place) => ranks.map((grade, i) => piece(treasureType(position, i + 1), `${word} ${grade} Phẩm`, word, position, COLOR, i + 1, about, {
  rid: String(treasureIcons + place),
  // So far the worn ones must have come before this one can be made.
  param1: i ? 1000 * COLOR + i : undefined, attrtype: bonus, attrnum: 150 * (i + 1), skill: `Giảm @{[${platesOf(i + 1)}%]-#6bff1b||COLOR} sát thương từ đòn phá giáp.`,
})).map((row) => [row.id, row] as const)));
