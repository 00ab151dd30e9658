import { numbers } from '#game/data/numbers';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

export const guardianBook = numbers.divineWeapons.item;

export const rows: Rows<ItemRow> = { [guardianBook]: plain(guardianBook, 'Sách Kỹ Năng Hộ Thần', 6, '105', 'Hộ Thần đọc xong thì gầm to hơn.') };
