import { DEW, STAMINA_DEW } from '#game/boss/continents';
import { REGION_DYE } from '#modules/shanhailingjie/regions';
import { type ItemRow, plain } from './itemtype';
import { rows as privileges } from './revelationprivilege';
import type { Rows } from './Tables';

/** Cultivation that a dye brings. */
export const DYE_WORTH = 500;

/** What is found on the gods' continents and in the mountain sea. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  { ...plain(STAMINA_DEW, 'Sương Thần', 4, '208', `Uống một giọt, hồi ${DEW} Thể Lực để lên Tháp Thần Giới.`), sort: 2 },
  { ...plain(REGION_DYE, 'Phẩm Màu Sơn Hải', 5, '207', `Màu của núi pha với màu của biển. Nuốt một viên được ${DYE_WORTH} Tu Vi, lưỡi xanh ba ngày.`), sort: 2 },
  ...Object.values(privileges).map(({ id, name, needitem }) => ({ ...plain(needitem, `Lệnh Thần Giới ${id}`, 6, '9021', `Dùng một lần, giữ mãi: ${name}.`), sort: 2 })),
].map((row) => [row.id, row]));
