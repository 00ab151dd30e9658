/*
 * Supplies sample rows and module states for drawing the sign-in screens. Mask 0b111111 signs days
 * 1 to 6, so on day 8 the seventh is missed, with 7 - 2 = 5 free turns left.
 */
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { dailySignModule } from './DailySignModule';

const day = { id: 1, rewards: '4*50000' };
export const samples = { DailySignRender: sample(() => day), DailySignTips: sample(() => day) };

/** How else they may stand. */
export const states: ScreenStates = {
  DailySignView: {
    'he has missed a day, and today waits': () =>
      void Object.assign(dailySignModule, { today: 8, days: 30, mask: 0b111111, resignTimes: 2, canResignTimes: 7 }),
    'he has used up what is free': () => void Object.assign(dailySignModule, { today: 3, days: 30, mask: 0b101, resignTimes: 5, canResignTimes: 2 }),
  },
};
