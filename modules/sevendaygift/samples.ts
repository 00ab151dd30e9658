import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = { SevenDayGiftTaskRender: sample(() => ({ id: 101, day: 1, index: 1 })) };
