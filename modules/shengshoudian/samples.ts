import { sample } from '#game/ui/screenSamples';

export const samples = {
  ShengsDianTqDialog: sample(() => 960000010),
  ShengsDianRankRender: sample(() => ({ name: 'Mai', level: 230, fightPower: 120_000, desc: 'Thánh Cốt' })),
};
