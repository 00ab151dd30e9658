/*
 * Offers one more state of the boss view: the event over, without points or anything taken.
 */
import type { ScreenStates } from '#game/ui/screenSamples';
import { worldBossModule } from './WorldBossModule';

const OVER = 4;

/** How else they may stand. */
export const states: ScreenStates = {
  WorldBossView: { 'he has fallen today': () => void Object.assign(worldBossModule.event, { told: { state: OVER, endsAtMs: 0, points: 0, taken: 0 } }) },
};

