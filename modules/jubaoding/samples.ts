import { sample } from '#game/ui/screenSamples';

export const samples = { JuBaoDingTabRender: sample(() => 1) };
