/*
 * Puts the tree's screen into chosen states by writing straight into the module. Levels are set by
 * replacing the collection's own, ripeness by the prizes and a time relative to the server's
 * clock.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import type { ScreenStates } from '#game/ui/screenSamples';
import { module } from './PutiTreeModule';
import { treeLevels } from './tree';

const HOUR_MS = 3_600_000;
const prizes = [{ item: 5, num: 60 }, { item: 7, num: 800 }, { item: 980000715, num: 9 }];

/**
 * The module's level reads the star from own, so this is enough to show any level.
 */
const grown = (star: number) => (): void => {
  assign(module.tree, { own: () => ({ star }) });
  // Two of the three prizes remain, and with the present moment as ripening time no countdown is
  // left.
  Object.assign(module, { prizes: prizes.slice(1), ripeAtMs: Common.timMgr.serverTime });
};

/** How its screens may stand besides. */
export const states: ScreenStates = {
  PutiTreeView: {
    'nobody has watered it': grown(0),
    'its next level brings a bonus': grown(9),
    'it is fully grown': () => grown(treeLevels.ids().at(-1)!)(),
    'its fruits are ripe': () => void Object.assign(module, { prizes, ripeAtMs: Common.timMgr.serverTime - 1 }),
    'its fruits ripen in three hours': () => void Object.assign(module, { prizes, ripeAtMs: Common.timMgr.serverTime + 3 * HOUR_MS }),
  },
};
