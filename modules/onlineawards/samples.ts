/*
 * Gives the screens something to draw: one gift for a single row, and a module state for the page.
 * In that state taken is 1, the bit of gift 1, and gift 2 stands at 12 minutes.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { onlineAwardsModule } from './OnlineAwardsModule';

const MINUTE_MS = 60_000;

export const samples = { OnlineAwardsRender: sample(() => ({ id: 1, fromhour: 14, tohour: 15, minutes: 30, items: '4*50000' })) };

/** How else they may stand. */
export const states: ScreenStates = {
  OnlineAwardsView: {
    'the first is taken, the second begun': () =>
      void assign(onlineAwardsModule, { taken: 1, counted: [30 * MINUTE_MS, 12 * MINUTE_MS, 0], countedAt: Common.timMgr.serverTime } as object),
  },
};
