import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { type Course, sample, type ScreenStates } from '#game/ui/screenSamples';
import { abattoirModule } from './AbattoirModule';

export const samples = { AbattarLeaveDIalog: sample(() => ({ text: 'Hôm nay hạ 12, lập 3.400 Chiến Tích.' })) };

/** The field is open, and he has fought there. */
function fight(isSweep = false): void {
  assign(abattoirModule, { dayarmnum: 3400, daykillnum: 12, sumkill: 57, isSweep });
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
      distributeLogic.isFunctionOpen = (fun) => fun !== GameFunNumber.CAMPWARFARE && isOpen(fun);
    },
    'he has swept it': () => fight(true),
  },
};

const told = { daykillnum: 0, dayarmnum: 0, sumkill: 40, isSweep: false };

export const courses: Readonly<Record<string, Course>> = {
  'an hour on the field': {
    'it opens': ({ at, later }) => {
      at(16, 0);
      abattoirModule.onInfo({ ...told, state: 2, endsAt: later(1800) });
    },
    'he comes': ({ enter }) => enter(MapIdConst.ABATTOIR_MAP),
    'he has brought somebody down': () => abattoirModule.onGain({ daykillnum: 1, dayarmnum: 250, sumkill: 41 }),
    'he stands there': () => abattoirModule.onGain({ daykillnum: 1, dayarmnum: 260, sumkill: 41 }),
    'it ends': () => abattoirModule.onInfo({ state: 1, endsAt: 0, daykillnum: 1, dayarmnum: 260, sumkill: 41, isSweep: false }),
  },
};
