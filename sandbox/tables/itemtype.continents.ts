import { DEW, STAMINA_DEW } from '#modules/godisland/continents';
import { type ItemRow, plain } from './itemtype';
import { rows as privileges } from './revelationprivilege';
import type { Rows } from './Tables';

/** What is found on the gods' continents. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  { ...plain(STAMINA_DEW, 'Sương Thần', 4, '208', `Uống một giọt, hồi ${DEW} Thể Lực để lên Tháp Thần Giới.`), sort: 2 },
  ...Object.values(privileges).map(({ id, name, needitem }) => ({ ...plain(needitem, `Lệnh Thần Giới ${id}`, 6, '9021', `Dùng một lần, giữ mãi: ${name}.`), sort: 2 })),
].map((row) => [row.id, row]));
