import { sample } from '#game/ui/screenSamples';

export const samples = { KRBossBuyItemDialog: sample(() => ({ id: 1, itemTypeId: 960000402 })) };
