/*
 * Sets up one state for both the page and the dialog of jade tiers.
 */
import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import type { ScreenStates } from '#game/ui/screenSamples';

const bought = {
  'the second tier was bought, and seven jades are left': () => {
    assign(Logics.daBaoBiLogic, { hasBoughtJade: (tier: number) => tier === 2 });
    // Answers 7 for whatever item is asked about, not for jade alone.
    assign(Logics.itemLogic, { countIn: () => 7 });
  },
};

/** How its screens may stand besides. */
export const states: ScreenStates = { PreRechargeDialog: bought, PreRechargeView: bought };
