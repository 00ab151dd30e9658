import { sample } from '#game/ui/screenSamples';

export const samples = { OnlineAwardsRender: sample(() => ({ id: 1, fromhour: 14, tohour: 15, minutes: 30, items: '4*50000' })) };
