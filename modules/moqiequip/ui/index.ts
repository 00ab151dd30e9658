/*
 * Builds the gear page and the page on which a piece is raised, both on the feature's one module;
 * the first leads to the second.
 */
import { ownGear } from '#game/items/gearOf';
import { RISES_FROM } from '#game/items/lines/isMoQiEquip';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { MoQiEquipAdvanceViewUI } from '#layouts/moqiequip/MoQiEquipAdvanceViewUI';
import { MoQiEquipViewUI } from '#layouts/moqiequip/MoQiEquipViewUI';
import { module } from '../index';

export class MoQiEquipAdvanceView extends raisePage(MoQiEquipAdvanceViewUI, module, 'up') {}
/**
 * The owner's realm is read when the condition is called, not when the class is made.
 */
export class MoQiEquipView extends gearPage(MoQiEquipViewUI, module, {
  ways: { __btnadv: { page: MoQiEquipAdvanceView, step: 'up', when: () => ownGear.owner.realm >= RISES_FROM } },
}) {}
