import { PICTURE_KEY } from '#modules/weekcelebrate/contents';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** What the festivals of the week take. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(PICTURE_KEY, 'Chìa Khóa Tranh Lễ', 5, '108', 'Thắp sáng từng mảnh tranh trong Lễ Mừng Tuần. Làm việc trong tuần là có.'),
].map((row) => [row.id, row]));
