import { content } from '#game/activity/contentTypes';
import { forMoney } from '#game/activity/sales';
import { numbers } from '#game/data/numbers';
import { StringUtils } from '#game/utils/StringUtils';

export const HongMengBoxStringTable = { strs: ['Không trong thời gian hoạt động!', '%1K Xu', 'HĐ Kết Thúc Sau: %1', 'Hạn mua sự kiện: %1 lần'] };
const { strs } = HongMengBoxStringTable;

/** Chests for money, so many of each while the event runs. */
export const BoxContent = { chests: numbers.wheels.content + 4 } as const;

content(BoxContent.chests, {
  money: forMoney('condition1'),
  panel: 'hongmengbox.HongMengBoxView',
  row: { offer: (row) => ({ money: { ...forMoney('condition1')(row)!, label: StringUtils.format(strs[1], row.condition) } }) },
  lines: (record) => record.rewards().map((row) => ({ ...row.line(), note: StringUtils.format(strs[3], Math.max(0, row.limit - row.hasNum)) })),
});
