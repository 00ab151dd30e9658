/*
 * Registers the zodiac gear and its page in the profile, with the synthesis listed under it.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.ZODIACEQUIP],
  pages: { [F.PROFILE_BASE]: [{ fun: F.ZODIACEQUIP, name: 'Hộ Thần', page: 'zodiacequip.ZodiacEquipView', subs: [F.ZODIACEQUIP_SYNTHESIS] }] },
};
