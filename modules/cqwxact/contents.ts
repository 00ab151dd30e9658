import { content, ONCE } from '#game/activity/contentTypes';
import { waitingFirst } from '#game/activity/Occasion';
import { pickList } from '#game/activity/recharges';
import { themedPage, themedRow } from '#game/activity/themed';
import { list, mask } from '#game/activity/words';
import { numbers } from '#game/data/numbers';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';

/** Content types of the treasury. */
export const CqwxContent = { tasks: numbers.themedEvents.content + 20 } as const;

/** What there is to do elsewhere today, and a prize for each. `giftcondition` is the function where it is done. */
content<{ compelete: readonly number[] }>(CqwxContent.tasks, {
  state: () => ({ compelete: [] }),
  read: [list('compelete'), mask()],
  order: waitingFirst,
  skins: themedPage,
  row: {
    skins: themedRow,
    limit: ONCE,
    value: ({ index, maindata }) => maindata.compelete[index - 1] ?? 0,
    pick: (text) => pickList(text, Logics.commonLogic.fsActivityDayType),
    offer: (row) => ({
      send: () => row.askById(),
      ...(!row.checkAcheive() && { label: 'Làm ngay', leads: () => void DialogUtils.show(Number(row.giftcondition)) }),
    }),
  },
});
