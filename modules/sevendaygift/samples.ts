import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
// oxlint-disable-next-line no-restricted-imports -- The page shows what the day's targets know: both are one event.
import { module as targets } from '#modules/timelimittarget/TimeLimitTargeModule';
import { module } from './SevenDayGiftModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = { SevenDayGiftTaskRender: sample(() => ({ id: 101, day: 1, index: 1 })) };

/** All tasks of the first three days. */
const TASKS = 0x3_ffff;

/** How else they may stand. */
export const states: ScreenStates = {
  SevenDayGiftTaskView: {
    'the big prize of yesterday waits': () => void Object.assign(module, { tasks: [TASKS], prizes: 0b101 }),
    'two tasks of today are taken': () => void Object.assign(module, { tasks: [TASKS & ~0x3_c000], prizes: 0b011 }),
  },
  SevenDayGiftTargetView: {
    'recharged for the target of today': () => void Object.assign(Logics.rechargeLogic, { dailyRecharge2: 2350 }),
    'the target of today is taken': () => void assign(targets, { hasAward: (day: number) => day === 3 }),
  },
  SevenDayGiftEquipView: {
    'the first prize waits': () => void Object.assign(module, { targets: 0b111 }),
    'the second prize waits': () => {
      Object.assign(module, { targets: 0x7f, turns: 0b01 });
      Object.defineProperty(module, 'target_curTurn', { value: 2, enumerable: true, configurable: true });
    },
    'both prizes are taken': () => void Object.assign(module, { targets: 0x7f, turns: 0b11 }),
  },
};
