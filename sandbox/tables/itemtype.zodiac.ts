import { numbers } from '#game/data/numbers';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { worthOf } from '../gearLines';
import { line } from '../lines/isZodiacEquip';
import { lineType, pictureOf, piece } from '../pieces';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

export const guardianBook = numbers.divineWeapons.item;

/** Plainer pieces of both guardians than those that are made: bounty boxes hold them. By their colour, and what they are worth as a rank. */
const plainer = [[2, 'Lam', 0.3], [3, 'Tím', 0.6], [5, 'Vàng', 1.4]] as const;
const guardians = [P.ITEMPOSITION_ZODIACEQUIP_TIGER_START, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_START].flatMap((position, i) => plainer.map(([color, name, worth]) =>
  piece(lineType(position, color, 1), `Ấn ${line.whose![i]} ${name}`, 'Ấn', position, color, 1, 'Nằm lâu trong rương nên hơi nhăn.', { ...worthOf(position, worth), reqlevel: 50, rid: pictureOf('Ấn', position, 5) })));

export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(guardianBook, 'Sách Kỹ Năng Hộ Thần', 6, '105', 'Hộ Thần đọc xong thì gầm to hơn.'), ...guardians,
].map((row) => [row.id, row]));
