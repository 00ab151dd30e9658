import type { ScreenStates } from '#game/ui/screenSamples';
import { module } from './FuLiHallModule';

/** How else its screens may stand. */
export const states: ScreenStates = { VoteAppView: { 'he has not voted yet': () => void Object.assign(module, { hasGetVoteAppReward: false }) } };
