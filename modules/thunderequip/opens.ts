/*
 * Adds the thunder gear as a tab to the base page of the profile. The tab appears when its
 * function is open and onEquipAllFireEquip() holds.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import type { FeatureOpens } from '#game/module/FeatureOpens';
import { ProfileStringTable } from '#game/player/ProfileStringTable';

export const opens: FeatureOpens = {
  functions: [F.THUNDEREQUIP],
  pages: {
    [F.PROFILE_BASE]: [{
      fun: F.THUNDEREQUIP, name: 'Lôi Đình', page: 'thunderequip.ThunderEquipView', subs: [F.THUNDEREQUIPLEVEL],
      // Fire gear leads to it.
      when: () => Logics.distributeLogic.isFunctionOpen(F.THUNDEREQUIP) && Logics.profileLogic.onEquipAllFireEquip(),
      // Undefined means that nothing stands in the way; before that the tab is visible but answers
      // with this text.
      refusal: () => (Logics.profileLogic.isMaxAllFireEquip() ? undefined : ProfileStringTable.fireGearFirst),
    }],
  },
};
