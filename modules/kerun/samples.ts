/*
 * Supplies sample data for the Kerun screens: one entry for each of two row renderers and four
 * named states of the main view. A state writes an owned record into the shared module and returns
 * the beast's number as the view's data.
 */
import { assign } from '#engine/assign';
import { RenderData } from '#game/ui/RenderData';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { KERUN_CLICKTYPE } from '#game/looks/beastGroups';
import { kerunModule } from './KerunModule';
import { rareBeasts, starRow, STARS_OF_A_LEVEL, topStar } from '#game/looks/rareBeasts';

const BEAST = 102;
/**
 * With id equal to param0, KerunGroupRender shows its __imgShow.
 */
const entry = (data: object): RenderData => assign(new RenderData(), { id: 1, param0: 1, data });

export const samples = {
  KerunChildRender: sample(() => entry({ id: 101, collected: kerunModule.beasts, waits: true })),
  KerunGroupRender: sample(() => entry({ id: 3, name: 'Hùng Lĩnh', access: KERUN_CLICKTYPE.NOTCANSEETIPS1, waits: false })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  KerunView: {
    'a level is full': () => grown(STARS_OF_A_LEVEL, starRow(BEAST, STARS_OF_A_LEVEL + 1)!.maxprocess),
    'it is half way': () => grown(14, 9),
    'at its top': () => grown(topStar(rareBeasts.row(BEAST)!)),
    'its prize is taken': () => grown(topStar(rareBeasts.row(BEAST)!), 0, true),
  },
};

/**
 * Replaces the record of beast 102 alone; the spread keeps the other owned beasts.
 */
function grown(star: number, process = 0, isPrized = false): { data: number } {
  const { beasts } = kerunModule;
  Reflect.set(beasts, 'owned', { ...beasts.owned, [BEAST]: { star, process, skills: 1, isPrized } });
  return { data: BEAST };
}
