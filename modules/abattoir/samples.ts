/*
 * Puts the shared module into made-up states so that its screens can be shown without a server.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { abattoirModule } from './AbattoirModule';

export const samples = { AbattarLeaveDIalog: sample(() => ({ text: 'Hôm nay hạ 12, lập 3.400 Chiến Tích.' })) };

/** The field is open, and the player has fought there. */
function fight(isSweep = false): void {
  assign(abattoirModule, { dayarmnum: 3400, daykillnum: 12, sumkill: 57, isSweep });
  // State 2 is the one that counts as open; 754,000 ms leaves 12 minutes 34 seconds on the clock.
  Reflect.set(abattoirModule.event, 'told', { state: 2, endsAtMs: Common.timMgr.serverTime + 754_000, points: 0, taken: 0 });
  abattoirModule.dots.count();
}

/** How else they may stand. */
export const states: ScreenStates = {
  AbattoirTraceView: { 'he fights': () => fight() },
  AbattoirView: {
    'it is open, and nobody sweeps it yet': () => {
      fight();
      const { distributeLogic } = Logics;
      const isOpen = distributeLogic.isFunctionOpen.bind(distributeLogic);
      // Camp warfare is reported closed so that the page offers entry, not the sweep. Other
      // functions still get their real answer through the bound original.
      distributeLogic.isFunctionOpen = (fun) => fun !== GameFunNumber.CAMPWARFARE && isOpen(fun);
    },
    'he has swept it': () => fight(true),
  },
};

