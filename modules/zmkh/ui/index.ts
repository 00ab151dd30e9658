import { actHub } from '#game/activity/actHub';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

/** So many of its activities may have a tab; what belongs to the page of another one has none. */
const PLACES = 4;
const JOINED = [629, 630];

export class ZmkhDialog extends ActHubDialogUI {
  override readonly hub = actHub('ZMKH', {
    tabs(running) {
      const first = Logics.funnyActLogic.datas()[GameFunNumber.ZMKH]?.list.slice(0, PLACES) ?? [];
      return first.filter((record) => running.includes(record) && !JOINED.includes(record.id));
    },
  });
}
