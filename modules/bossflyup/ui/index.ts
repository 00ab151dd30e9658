import { actHub } from '#game/activity/actHub';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

/** All passes have a tab, also those that are over or finished, until nothing of any is left. */
export class BossFlyUpDialog extends ActHubDialogUI {
  override readonly hub = actHub('BOSSFLYUP', { tabs: (unfinished) => (unfinished.length ? Logics.funnyActLogic.datas()[GameFunNumber.BOSSFLYUP]!.list : []) });
}
