import { rowRules } from '#game/activity/activityRules';
import { CarnivalActivity } from '#game/activity/carnival';
import { content } from '#game/activity/contentTypes';
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { numbers } from '#game/data/numbers';
import { storeOf } from '#game/items/stores';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';

/** What recharging during the carnival of looks brings. */
export const CarnivalContent = { recharge: numbers.festivals.content + 8 } as const;

const NOT_YET = 'Chưa đạt yêu cầu HĐ!';
const MORE = "<font color='#fff9c9'>(Cần nạp thêm </font><font color='#6bff1b'>%1K Xu</font><font color='#fff9c9'>)</font>";
const MORE_KNB = "<font color='#fff9c9'>(Nạp thêm </font><font color='#ff3d3d'>%1 KNB</font><font color='#fff9c9'> để nhận)</font>";
const STORE_FULL = 'Kho Báu Bá Vương không đủ chỗ';

const isInMoney = ({ conditiontype }: { conditiontype: number }): boolean => conditiontype === OTHERSYSTEMTYPE.RMB;

/** The exchange for what belongs to the carnival's turn: nothing there is ever sold out. */
rowRules({ activities: [CarnivalActivity.exchange] }, { limit: () => -1 });

content(CarnivalContent.recharge, {
  row: {
    value: (row) => row.maindata.myvalue / (isInMoney(row) ? 100 : 1),
    words: (row) =>
      row.getLeft() > 0 ? `${row.desc}<br/>${StringUtils.format(isInMoney(row) ? MORE : MORE_KNB, Math.ceil(row.getLeft()))}` : row.desc,
    bars(row) {
      if (row.getLeft() > 0) return NOT_YET;
      // Some of it does not go into the pack.
      return Logics.itemLogic.holds(row.getItems().filter(({ item }) => storeOf(item))) ? undefined : STORE_FULL;
    },
  },
});
