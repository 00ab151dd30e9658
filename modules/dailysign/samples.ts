import { Game } from '#game/Game';
import { type Course, sample, type ScreenStates } from '#game/ui/screenSamples';
import { dailySignModule } from './DailySignModule';
import { MAKE_UP_PRICE } from './days';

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

export const courses: Readonly<Record<string, Course>> = {
  'he makes up for what he has missed': {
    'a day that is signed, and one to come': () => {
      dailySignModule.onInfo(4, 30, 0b1, 2, 3);
      for (const one of [1, 5]) dailySignModule.makeUp(one);
    },
    'for nothing, once more': () => dailySignModule.makeUp(2),
    'he agrees': ({ press }) => press('okBtn'),
    'for KNB': () => {
      dailySignModule.onInfo(4, 30, 0b11, 3, 3);
      Game.player.baseemoney = MAKE_UP_PRICE;
      dailySignModule.makeUp(3);
    },
    'he agrees again': ({ press }) => press('okBtn'),
    'he has too little': () => {
      Game.player.baseemoney = MAKE_UP_PRICE - 1;
      dailySignModule.makeUp(3);
    },
    'he signs, twice': () => {
      dailySignModule.sign();
      dailySignModule.onInfo(4, 30, 0b1011, 3, 3);
      dailySignModule.sign();
    },
  },
};
