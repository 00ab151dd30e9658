import { samplePublished } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';

/** How else its screens may stand: how often each place was turned, of as many times as the player's rebirths allow. */
export const states: ScreenStates = {
  TurnView: {
    'the first place has been turned as often as he may, the second once less': () =>
      samplePublished({ godEquipInfo: { 1: { level: 3 }, 2: { level: 2 } }, turnLev: 2 }),
  },
};
