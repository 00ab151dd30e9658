import type { Course, ScreenStates } from '#game/ui/screenSamples';
import { Claim } from './bottle';
import { expVaseModule } from './ExpVaseModule';

function fill(sum: number): void {
  expVaseModule.expBottleInfo = { sum, killNum: 10, max: 5 };
  expVaseModule.dots.count();
}

/** How else it may stand. */
export const states: ScreenStates = {
  ExpVaseView: {
    'it is full': () => fill(3),
    'it was opened for the last time today': () => fill(0),
  },
};

export const courses: Readonly<Record<string, Course>> = {
  'he opens the bottle': {
    'one monster is missing': () => {
      expVaseModule.expBottleInfo = { sum: 1, killNum: 9, max: 5 };
      expVaseModule.claim(Claim.plain);
    },
    'it is full': () => {
      fill(1);
      expVaseModule.claim(Claim.plain);
    },
    'he agrees': ({ press }) => press('okBtn'),
    'he wants twice as much': () => expVaseModule.claim(Claim.double),
    'that was the last time': () => {
      fill(0);
      expVaseModule.claim(Claim.plain);
    },
  },
};
