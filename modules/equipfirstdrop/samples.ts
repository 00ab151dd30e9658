import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  HeavenGiftEquipRender: sample(() => ({ id: 20101, showitem: 137400010, itemtype: 980000715, itemnum: 5 })),
};
