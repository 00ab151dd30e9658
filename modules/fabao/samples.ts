import type { ScreenStates } from '#game/ui/screenSamples';
import { fabaoModule } from './FabaoModule';

/** The first two heirlooms are whole and have counted something, of the third two fragments are lit. */
function light(data: number): object {
  const owned = { 1: { star: 0b111111 }, 2: { star: 0b111111 }, 3: { star: 0b010100 } };
  Reflect.set(fabaoModule.heirlooms, 'owned', owned);
  Reflect.set(fabaoModule, 'speDataInfo', { 1: { times: 3, count: 1370 }, 2: { times: 5, count: 24 } });
  return { data };
}

/** How else it may stand. */
export const states: ScreenStates = {
  FabaoView3: {
    'the first heirloom is whole': () => light(1),
    'the second one counts days': () => light(2),
    'of the third one some is lit': () => light(3),
  },
};
