import { sample } from '#game/ui/screenSamples';
import { HuoYueData } from './HuoYueData';

export const samples = {
  HuoYueRender: sample(() => new HuoYueData({ id: 1, name: 'Trừ Yêu', exp: 1, times: 100, linktype: '0' } as never)),
  HuoYueChestRender: sample(() => ({ id: 1, words: '', have: 0, need: 80, isTaken: false, prize: '', take() {} })),
};
