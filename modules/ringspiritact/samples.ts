import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { RingSpiritContent } from './contents';

const boxes = () => {
  const data = sampleActivity(GameFunNumber.RingSpiritAct, RingSpiritContent.rings);
  for (const row of data.rewards()) row.openvalue = row.condition;
  return data;
};

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  RingSpiritActRHView: sample(() => ({ data: boxes() })),
  RingSpiritActRHRender: sample(() => ({ id: 1, words: '5 lần', have: 5, need: 5, isTaken: false, prize: '', take() {} })),
  RingSpiritActRHBoxDialog: sample(() => ({ id: 3 })),
};

/** How else they may stand. */
export const states: ScreenStates = { RingSpiritActRHBoxDialog: { 'it can be opened': () => ({ id: 1 }) } };
