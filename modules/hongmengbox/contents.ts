import { functionRules } from '#game/activity/activityRules';
import { content } from '#game/activity/contentTypes';
import { forMoney } from '#game/activity/sales';
import { counts, skip } from '#game/activity/words';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { heldColor } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';

export const HongMengBoxStringTable = { strs: ['Không trong thời gian hoạt động!', '%1K Xu', 'HĐ Kết Thúc Sau: %1', 'Hạn mua sự kiện: %1 lần'] };
const { strs } = HongMengBoxStringTable;

functionRules[GameFunNumber.HONGMENGBOX] = { closed: strs[0] };

/** Chests for money, so many of each while the event runs. */
export const BoxContent = { chests: numbers.wheels.content + 4 } as const;

const money = forMoney('condition1');

content(BoxContent.chests, {
  read: [skip, counts()],
  money,
  panel: 'hongmengbox.HongMengBoxView',
  row: {
    shown: (row) => (money(row) ? undefined : false),
    note({ limit, hasNum }) {
      const left = Math.max(0, limit - hasNum);
      return limit === -1 ? '' : `<font color='${heldColor(left, 1)}'>${StringUtils.format(strs[3], left)}</font>`;
    },
    offer: (row) => ({ money: { ...money(row)!, label: StringUtils.format(strs[1], row.condition) } }),
  },
});
