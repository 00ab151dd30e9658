/*
 * Supplies made-up data for drawing the feature's screens by themselves. `samples` gives each part
 * its plain look, while `states` first overwrites shared logic with `assign` and then returns data
 * or leaves the view to read the module.
 */
import { assign } from '#engine/assign';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { HuoYueData } from './HuoYueData';
import { huoYueModule } from './HuoYueModule';

/** Something to do so many times a day, behind the icon of a function. */
const daily = (name: string, icon: number, times: number, completedTimes = 0): HuoYueData =>
  assign(new HuoYueData({ id: times, name, desc: 'Hạ yêu thú', icon, tag: 'Nóng', exp: 5, times, npcid: undefined, linktype: '0' }), { completedTimes });

export const samples = {
  HuoYueRender: sample(() => daily('Trừ Yêu', GameFunNumber.FIGHTBOSS, 100)),
  HuoYueChestRender: sample(() => ({ id: 1, words: '', have: 0, need: 80, isTaken: false, prize: '', take() {} })),
  HuoYueAwardDialog: sample(() => ({ id: 3 })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  HuoYueRender: {
    'it is closed, and done': () => {
      // Every function is closed here, so the row shows its closed text although 4 of 4 are done.
      assign(Logics.distributeLogic, { isFunctionOpen: () => false });
      return daily('Điểm Danh', GameFunNumber.DAILYSIGN, 4, 4);
    },
  },
  HuoYueView: {
    'one is open, one closed, one done; the first chest is taken': () => {
      const { FIGHTBOSS, DAILYSIGN, XIANMENG } = GameFunNumber;
      assign(Logics.distributeLogic, { isFunctionOpen: (fun: number) => fun !== DAILYSIGN });
      // `daily` uses `times` as the id, so 3, 4 and 6 keep the rows apart. Mask 1 sets only the
      // lowest bit, the first chest.
      assign(huoYueModule, {
        rows: [daily('Trừ Yêu', FIGHTBOSS, 3, 3), daily('Điểm Danh', DAILYSIGN, 4), daily('Tiên Minh', XIANMENG, 6, 2)],
        mask: 1,
      } as object);
    },
  },
};
