import type { BossForm } from './BaseFightBossLogic';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { YuanShenBossStringTable as T } from './YuanShenBossStringTable';

/** Activities that go with the opening of the temples, and the windows where they stand. */
const { OPSTARTACT, OPSTARTACT2 } = GameFunNumber;
const openings = [[OPSTARTACT, 399], [OPSTARTACT2, 413]] as const;
const openingNow = (): number | undefined => {
  const { distributeLogic, funnyActLogic } = Logics;
  return openings.find(([fun, activity]) => funnyActLogic.isInAct(funnyActLogic.getTime(fun, activity)) && distributeLogic.isFunctionOpen(fun))?.[0];
};

/** The way to the one that runs, from temples and dragons. */
export const openingEvent: BossForm['aside'] = {
  name: T.event, shown: () => openingNow() !== undefined, waits: () => false,
  press() {
    const fun = openingNow();
    if (fun) DialogUtils.show(fun);
  },
};
