import { content } from '#game/activity/contentTypes';
import { waitingFirst } from '#game/activity/Occasion';
import { list, mask } from '#game/activity/words';
import { numbers } from '#game/data/numbers';
import { Game } from '#game/Game';
import { DialogUtils } from '#game/module/DialogUtils';

/** Content types of the treasury. */
export const CqwxContent = { tasks: numbers.themedEvents.content + 20 } as const;

/** What there is to do elsewhere today, and a prize for each. `giftcondition` is the function where it is done. */
content<{ compelete: readonly number[] }>(CqwxContent.tasks, {
  state: () => ({ compelete: [] }),
  read: [list('compelete'), mask()],
  order: waitingFirst,
  row: {
    value: ({ index, maindata }) => maindata.compelete[index - 1] ?? 0,
    offer(row) {
      const { index, giftcondition, maindata: { actionid, id } } = row;
      return {
        send: () => Game.commander.msgAction.toGainCommonActWithId(actionid, id, index),
        ...(!row.checkAcheive() && { label: 'Đi làm', leads: () => void DialogUtils.openDialogBySystmeId(Number(giftcondition)) }),
      };
    },
  },
});
