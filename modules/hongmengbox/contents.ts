/*
 * Defines the chest sale of an event: how its rows are read, priced, noted and offered, and the
 * texts that its screens share. Importing it has effects, as it sets the closed message for the
 * function and registers the content under BoxContent.chests. One price reader, money, both
 * decides whether a row shows and fills its offer.
 */
import { functionRules } from '#game/activity/activityRules';
import { content } from '#game/activity/contentTypes';
import { forMoney } from '#game/activity/sales';
import { counts, skip } from '#game/activity/words';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { heldColor } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';

export const HongMengBoxStringTable = {
  closed: 'Không trong thời gian hoạt động!',
  price: '%1K Xu',
  endsIn: 'HĐ Kết Thúc Sau: %1',
  limit: 'Hạn mua sự kiện: %1 lần',
  /** What each chest is called, as a picture. */
  title: 'hongmengbox/img_hmys_text_sgl%1.png',
};

functionRules[GameFunNumber.HONGMENGBOX] = { closed: HongMengBoxStringTable.closed };

/** Chests for money, so many of each while the event runs. */
export const BoxContent = { chests: numbers.wheels.content + 4 } as const;

const money = forMoney('condition1');

content(BoxContent.chests, {
  read: [skip, counts()],
  money,
  panel: 'hongmengbox.HongMengBoxView',
  row: {
    // Hides a row for which money finds no price. The offer below counts on this when it asserts
    // that there is one.
    shown: (row) => (money(row) ? undefined : false),
    note({ limit, hasNum }) {
      // A limit of 3 with 1 bought leaves 2, and buying past the limit still gives 0. A limit of
      // -1 means no limit, so the result goes unused.
      const left = Math.max(0, limit - hasNum);
      return limit === -1 ? '' : `<font color='${heldColor(left, 1)}'>${StringUtils.format(HongMengBoxStringTable.limit, left)}</font>`;
    },
    skins: ({ index }) => ({ title: StringUtils.format(HongMengBoxStringTable.title, index) }),
    offer: (row) => ({ money: { ...money(row)!, label: StringUtils.format(HongMengBoxStringTable.price, row.condition) } }),
  },
});
