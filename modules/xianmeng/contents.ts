import { content, ONCE } from '#game/activity/contentTypes';
import { mask, skip } from '#game/activity/words';
import { numbers } from '#game/data/numbers';
import { Logics } from '#game/Logics';

/** Content type of the days on which members take their leader's name. */
export const SameNameContent = { members: numbers.firstWeek.content + 4 } as const;

content(SameNameContent.members, {
  read: [skip, mask()],
  row: {
    limit: ONCE,
    value: () => Logics.commonLogic.xianmengSameNameNum,
    reached: ({ condition1 }) => Logics.commonLogic.xianmengSameNameNum >= Number(condition1),
  },
  panel: 'xianmeng.XianmengSameNameActView',
});
