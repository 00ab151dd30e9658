/*
 * Puts the event into its gathering state, without points or prizes taken, so the dialog can be
 * drawn so.
 */
import type { ScreenStates } from '#game/ui/screenSamples';
import { zhanMengBossModule } from './ZhanMengBossModule';

const GATHERS = 1;

/** How else they may stand. */
export const states: ScreenStates = {
  ZhanMengBossDialog: {
    'the guilds gather': () => void Object.assign(zhanMengBossModule.event, { told: { state: GATHERS, endsAtMs: 0, points: 0, taken: 0 } }),
  },
};
