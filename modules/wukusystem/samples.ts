/*
 * Opens the raising dialog on the belt, with the sword and the armory as further states.
 */
import { sample, type ScreenStates } from '#game/ui/screenSamples';

export const samples = {
  WuKuSystemUpDialog: sample(() => 'belt'),
};

/** How else they may stand. */
export const states: ScreenStates = { WuKuSystemUpDialog: { 'the sword': () => 'sword', 'the armory itself': () => 'level' } };
