import { sample } from '#game/ui/screenSamples';

export const samples = { AttackCityInfoDialog: sample(() => 1), AttackCityInfoRender: sample(() => 1) };
