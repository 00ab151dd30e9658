import { GameFunNumber } from '#game/data/GameFunNumber';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { ThunderEquipUpLevViewUI } from '#layouts/thunderequipui/ThunderEquipUpLevViewUI';
import { ThunderEquipViewUI } from '#layouts/thunderequipui/ThunderEquipViewUI';
import { module } from '../index';

export class ThunderEquipUpLevView extends raisePage(ThunderEquipUpLevViewUI, module, 'up') {}
export class ThunderEquipView extends gearPage(ThunderEquipViewUI, module, {
  ways: { __btnUp: { page: ThunderEquipUpLevView, step: 'up', sub: GameFunNumber.THUNDEREQUIPLEVEL } },
  backdrop: 'u_ldzb_bg',
}) {}
