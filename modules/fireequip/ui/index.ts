/*
 * Builds the gear page and its levelling page from shared makers, each given a layout and this
 * feature's module.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { FireEquipUpLevViewUI } from '#layouts/firequipui/FireEquipUpLevViewUI';
import { FireEquipViewUI } from '#layouts/firequipui/FireEquipViewUI';
import { module } from '../index';

export class FireEquipUpLevView extends raisePage(FireEquipUpLevViewUI, module, 'up') {}
/**
 * Must stand after the levelling page, whose class is read as soon as this declaration runs.
 */
export class FireEquipView extends gearPage(FireEquipViewUI, module, {
  ways: { __btn: { page: 'legendpill.LegendPillView', sub: F.LEGENDPILL, slot: 2 }, __btnUp: { page: FireEquipUpLevView, step: 'up', sub: F.FIREEQUIPLEVEL } },
  backdrop: 'u_liehuozhuangbei_bg',
}) {}
