import { sample } from '#game/ui/screenSamples';

export const samples = { GodIslandRender: sample(() => 0), GodIslandPriContentRender: sample(() => 1014) };
