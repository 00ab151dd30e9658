import { sample } from '#game/ui/screenSamples';

const day = { id: 1, rewards: '4*50000' };
export const samples = { DailySignRender: sample(() => day), DailySignTips: sample(() => day) };
