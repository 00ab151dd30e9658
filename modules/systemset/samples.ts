import { sample } from '#game/ui/screenSamples';
import { hiding } from './switches';

export const samples = { SystemSetRender: sample(() => hiding[0]) };
