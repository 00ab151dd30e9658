import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = { SevenDayLuxGiftRender: sample(() => ({ id: 2, data: { showitem: '980000930*3', items: '980000930*3' } })) };
