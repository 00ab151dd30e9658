import { SECOND_ROW_REALM } from '#game/looks/treasures';
import { samplePublished } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import { fabaoModule } from './FabaoModule';

/** The first two heirlooms are whole and have counted something, of the third two fragments are lit. */
function light(data: number): object {
  const owned = { 1: { star: 0b111111 }, 2: { star: 0b111111 }, 3: { star: 0b010100 } };
  Reflect.set(fabaoModule.heirlooms, 'owned', owned);
  Reflect.set(fabaoModule, 'speDataInfo', { 1: { times: 3, count: 1370 }, 2: { times: 5, count: 24 } });
  return { data };
}

/** Treasures have these levels and stars; the realm opens the second row of skills, or is one too low. */
function raise(levels: Readonly<Record<number, number>>, stars: Readonly<Record<number, number>>, realmlevel: number): void {
  const owned = (all: Readonly<Record<number, number>>) => Object.fromEntries(Object.entries(all).map(([type, star]) => [type, { star, process: 1 }]));
  Reflect.set(fabaoModule.levels, 'owned', owned(levels));
  Reflect.set(fabaoModule.stars, 'owned', owned(stars));
  samplePublished({ realmlevel });
}

/** How else it may stand. */
export const states: ScreenStates = {
  FabaoView1: {
    'a step is near, his realm just high enough for more skills': () => raise({ 1: 29 }, {}, SECOND_ROW_REALM),
    'a step is reached, his realm one too low': () => raise({ 1: 30 }, {}, SECOND_ROW_REALM - 1),
    'it is at its top': () => raise({ 1: fabaoModule.levels.top(1) }, {}, SECOND_ROW_REALM),
  },
  FabaoView2: {
    'its skills have just come': () => raise({ 1: 5, 2: 20 }, { 2: 6 }, 3),
    'a star and a level are missing for them': () => raise({ 1: 5, 2: 19 }, { 2: 5 }, 3),
  },
  FabaoView3: {
    'the first heirloom is whole': () => light(1),
    'the second one counts days': () => light(2),
    'of the third one some is lit': () => light(3),
  },
};
