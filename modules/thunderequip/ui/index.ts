/*
 * Builds the two views of the thunder gear, the worn pieces and their raising, from the common
 * gear pages, their layouts and the module.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { ThunderEquipUpLevViewUI } from '#layouts/thunderequipui/ThunderEquipUpLevViewUI';
import { ThunderEquipViewUI } from '#layouts/thunderequipui/ThunderEquipViewUI';
import { module } from '../index';

/**
 * Must stand before ThunderEquipView, whose extends clause uses this class as soon as the file is
 * loaded.
 */
export class ThunderEquipUpLevView extends raisePage(ThunderEquipUpLevViewUI, module, 'up') {}
export class ThunderEquipView extends gearPage(ThunderEquipViewUI, module, {
  ways: {
    __btn: { page: 'legendpill.LegendPillView', sub: F.LEGENDPILL, slot: 3 },
    __btnUp: { page: ThunderEquipUpLevView, step: 'up', sub: F.THUNDEREQUIPLEVEL },
  },
  backdrop: 'u_ldzb_bg',
}) {}
