import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { CsmyContent } from './contents';

/** The player has signed in on so many days; `bigTaken` once the big prize is his. */
const signedIn = (signDays: number, mask: string, bigTaken: number) => () => {
  const data = sampleActivity(GameFunNumber.CSMYACT, CsmyContent.signIn, { infotype: 0, items: '960000010*5' });
  data.onServerInfo([String(signDays), mask, String(bigTaken)]);
  return { data };
};

/** What its screens are opened with where all are shown in turn. */
export const samples = { CsmyActSignView: sample(signedIn(25, '1', 0)) };

/** How else they may stand. */
export const states: ScreenStates = {
  CsmyActSignView: { 'two days, one gift taken': signedIn(2, '1', 0), 'all is taken': signedIn(3, '7', 1) },
};
