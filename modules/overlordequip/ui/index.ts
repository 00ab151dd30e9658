/*
 * Builds the three screens of this gear from shared page makers: the main page, the page that
 * raises stars and the page that makes pieces. The main page leads to the other two through its
 * ways, and both it and the making page open the same store dialog beside them and close it when
 * they go. What is held, waiting or marked with a dot is read from the module and its making, so
 * the screens keep no state of their own.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { ownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { OverLordStringTable } from '#game/items/lines/isOverlordEquip';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { closeStore, openBeside, toggleBeside } from '#game/ui/toggleBeside';
import { gearPage } from '#game/ui/gear/gearPage';
import { makingPage } from '#game/ui/gear/makingPage';
import type { GearStoreOpening } from '#game/ui/gear/GearStoreDialog';
import { raisePage } from '#game/ui/gear/raisePage';
import { CommonTips } from '#game/ui/tips/CommonTips';
import type { ViewBase } from '#game/ui/ViewBase';
import { usedText } from '#game/utils/StringsCommonUtils';
import { OverLordEquipViewUI } from '#layouts/overlordequip/OverLordEquipViewUI';
import { OverlordEquipStarViewUI } from '#layouts/overlordequip/OverlordEquipStarViewUI';
import { OverlordSysnViewUI } from '#layouts/overlordequip/OverlordSysnViewUI';
import { heldBadges, making, module } from '../index';

/**
 * One opening for both pages, so the store shows the same line of gear wherever it is opened from.
 */
const store: GearStoreOpening = { line: 'isOverlordEquip' };
const toggleStore = (page: ViewBase): void => toggleBeside(page, 'common', 'GearStoreDialog', store);
const called = (star: number): string => `Sao ${star}`;
/** The place of the skill that comes with the stars. */
const STARS = 2;

export class OverlordEquipStarView extends raisePage(OverlordEquipStarViewUI, module, 'overlordStar', {
  called,
  skills: [STARS],
  // Ranks the places when no star can be raised: of two worn pieces with colours 4 and 3 the one
  // with 3 is chosen. An empty place counts as 0.
  idle: (place) => ownGear.worn(place)?.color ?? 0,
}) {}

export class OverlordSynView extends makingPage(OverlordSysnViewUI, making) {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnpack, () => toggleStore(this));
    this.whileShown(closeStore);
    // What is made here is made of what lies there.
    openBeside(this, 'common', 'GearStoreDialog', store);
  }
}

export class OverlordEquipView extends gearPage(OverLordEquipViewUI, module, {
  ways: {
    __btnBoss: { press: () => void DialogUtils.show(F.DAHUANG), sub: F.DAHUANG },
    __btnSyn: { page: OverlordSynView, waits: () => making.isWaiting },
    __btnUp: { page: OverlordEquipStarView, step: 'overlordStar' },
  },
  backdrop: 'u_bawang',
  always: [PropertyEnum.ROLE_PROPERTY_BATI],
  own: ['__huizhang', '__badgenum', '__btnpack', '__baokuwarning'],
}) {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__huizhang, () => module.eat());
    this.onClick(this.__btnpack, () => toggleStore(this));
    this.whileShown(closeStore);
    this.keepDrawn(this.showBadges);
    Common.tipsManager.register(this.__txtMore, CommonTips, OverLordStringTable.batiTip);
    // The tip is registered anew each time the page is enabled, so it has to be taken back when
    // the page goes.
    this.whileShown(() => Common.tipsManager.unregister(this.__txtMore));
  }

  private showBadges(): void {
    const held = heldBadges();
    // At least one badge is drawn even when none is held: 0 held shows an amount of 1 without the
    // tag, 3 held shows 3 with it. While some are held the tip on click is off, because the click
    // then eats them.
    this.__huizhang.showItem(assign(Item.fromTypeId(ItemConst.BAWANGBADGE, Math.max(1, held)), { param1: F.OVERLORDEQUIP }), {
      notClickTips: held > 0,
      isShowUpTag: held > 0,
    });
    // This number is of badges already eaten, not of those held.
    this.__badgenum.text = usedText(Logics.commonLogic.bawangBadge);
    // Follows the module's wear dot, so the mark goes out with it.
    this.__baokuwarning.visible = module.dots.has('wear');
  }
}
