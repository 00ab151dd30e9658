import { sample } from '#game/ui/screenSamples';

export const samples = {
  DaHuangTaskRender: sample(() => ({ words: "Hạ 3 BOSS Đại Hoang <font color='#6bff1b'>(4/3)</font>", parts: [{ items: [{ item: 960000010, num: 5 }] }] })),
};
