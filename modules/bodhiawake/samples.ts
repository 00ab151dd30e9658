import { sample } from '#game/ui/screenSamples';

export const samples = {
  BodhiEquipAwakeDialog: sample(() => 51_604),
  BodhiSucessDialog: sample(() => 51_604),
};
