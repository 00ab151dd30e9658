import { assign } from '#engine/assign';
import { RenderData } from '#game/data/RenderData';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { KERUN_CLICKTYPE } from '#game/looks/beastGroups';
import { kerunModule } from './KerunModule';
import { rareBeasts, STARS_OF_A_LEVEL, topStar } from '#game/looks/rareBeasts';

const BEAST = 102;
const entry = (data: object): RenderData => assign(new RenderData(), { id: 1, param0: 1, data });

export const samples = {
  KerunChildRender: sample(() => entry({ id: 101, collected: kerunModule.beasts, waits: true })),
  KerunGroupRender: sample(() => entry({ id: 3, name: 'Hùng Lĩnh', access: KERUN_CLICKTYPE.NOTCANSEETIPS1, waits: false })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  KerunView: {
    'a level is full': () => grown(STARS_OF_A_LEVEL),
    'at its top': () => grown(topStar(rareBeasts.row(BEAST)!)),
  },
};

function grown(star: number): { data: number } {
  kerunModule.beasts.put(BEAST, { star, process: 0, skills: 1, isPrized: false });
  return { data: BEAST };
}
