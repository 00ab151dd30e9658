/*
 * Builds the ice-snow gear page and its two raising pages from shared factories, all bound to the
 * same module. Buttons of the main page lead to the raising pages and to the pills. Its notes are
 * worked out from the module's first total.
 */
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { gearPage } from '#game/ui/gear/gearPage';
import { pieceName, raisePage } from '#game/ui/gear/raisePage';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { IceSnowEquipUpLevViewUI } from '#layouts/icesnowequipui/IceSnowEquipUpLevViewUI';
import { IceSnowEquipUpStarViewUI } from '#layouts/icesnowequipui/IceSnowEquipUpStarViewUI';
import { IceSnowEquipViewUI } from '#layouts/icesnowequipui/IceSnowEquipViewUI';
import { module } from '../index';
import { IceSnowEquipStringTable as T } from '../IceSnowEquipStringTable';

export class IceSnowEquipUpLevView extends raisePage(IceSnowEquipUpLevViewUI, module, 'up') {}
export class IceSnowEquipUpStarView extends raisePage(IceSnowEquipUpStarViewUI, module, 'iceSnowStar', { about: pieceName }) {}

/**
 * Read from the total at each call, so a note has the value of that moment; zero or less becomes a
 * bare '0' without going through percent.
 */
const valueOf = (type: number): string => {
  const value = module.totals[0].getAttribute(type);
  return value > 0 ? percent(value) : '0';
};

/** Ice-snow gear freezes, and keeps from freezing. */
export class IceSnowEquipView extends gearPage(IceSnowEquipViewUI, module, {
  ways: {
    __btn: { page: 'legendpill.LegendPillView', sub: F.LEGENDPILL, slot: 1 },
    __btn2: { page: IceSnowEquipUpLevView, step: 'up' }, __btn3: { page: IceSnowEquipUpStarView, step: 'iceSnowStar' },
  },
  backdrop: 'ui_bxzb_zhujiemian', isQuietWhereWorn: true,
  // The order of the types must match T.string, since the index picks the text: 0 for freezing, 1
  // for resisting.
  notes: () => [P.ROLE_PROPERTY_FROZEN, P.ROLE_PROPERTY_FROZENRES].map((type, i) => StringUtils.format(T.string[i], valueOf(type))),
}) {
  protected override onEnable(): void {
    super.onEnable();
    Common.tipsManager.register(this.__btnrule, CommonTips, T.tips);
    // onEnable registers the tip each time, so it is taken back when the page is no longer shown.
    this.whileShown(() => Common.tipsManager.unregister(this.__btnrule));
  }
}
