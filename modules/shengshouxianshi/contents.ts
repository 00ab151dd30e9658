import { content, ONCE } from '#game/activity/contentTypes';
import { inKnb, sells } from '#game/activity/sales';
import { counts, mask, num, skip } from '#game/activity/words';
import { numbers } from '#game/data/numbers';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';

/** Content types of the holy beasts: gifts for the day's challenges, and what may be bought after so many summons. */
export const BeastContent = { challenges: numbers.festivals.content + 3, summoned: numbers.festivals.content + 4 } as const;

content<{ fightTimes: number }>(BeastContent.challenges, {
  state: () => ({ fightTimes: 0 }),
  read: [num('fightTimes'), mask()],
  row: { limit: ONCE, value: ({ maindata }) => maindata.fightTimes },
});

/** `condition` is the price, `condition2` the summons. */
const missing = ({ condition2 }: { condition2: string }): number => Math.max(0, Number(condition2) - Logics.commonLogic.shengshouTurnTimes);

sells(BeastContent.summoned, {
  asks: ({ condition }) => ({ price: inKnb(condition), gate: {} }),
  read: [skip, counts()],
  refusal: (row) => (missing(row) ? `Cần triệu hồi thêm ${missing(row)} lần` : undefined),
  row: {
    words: (row) =>
      StringUtils.format(
        "Triệu Hồi Thánh Thú <font style='color:%1'>%2/%3</font> lần có thể mua",
        missing(row) ? '#ff3d3d' : '#6bff1b',
        Logics.commonLogic.shengshouTurnTimes,
        row.condition2,
      ),
  },
});
