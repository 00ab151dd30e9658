import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { miniBeastPills } from '#game/items/lines/isMiniKerunEquip';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { DialogUtils } from '#game/module/DialogUtils';
import { can } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { miniBeastLevel } from '#game/ui/tips/item/miniBeastLevel';
import { MiniKerunPowerTips } from '#game/ui/tips/item/powerTips';
import { MiniKerunEquipUpLevViewUI } from '#layouts/minikerunequipui/MiniKerunEquipUpLevViewUI';
import { MiniKerunEquipViewUI } from '#layouts/minikerunequipui/MiniKerunEquipViewUI';
import { littleBeasts } from '../beasts';
import { module } from '../index';

export class MiniKerunDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override _staying = true;
  override readonly hub = module.hub;
}

export class MiniKerunEquipUpLevView extends raisePage(MiniKerunEquipUpLevViewUI, module, 'up', { keepsPlace: true }) {}

/** The little beasts' page: six special places of its own, six plain ones that all pages share, and three pills. */
export class MiniKerunEquipView extends gearPage(MiniKerunEquipViewUI, module, {
  ways: {
    __btnchuzhan: { press: () => void DialogUtils.openDialogBySystmeId(F.KRZZZACT), sub: F.KRZZZACT, when: () => DialogUtils.xunHunActIsOpen(F.KRZZZACT) },
    __btnUp: { page: MiniKerunEquipUpLevView, step: 'up' },
  },
  stands: 'page', stages: (['bambooMoon', 'waterfall', 'beastGrove'] as const).map((scene) => ({ scene, effect: 'u_hongmengkerun_bg' })),
  // Above the pills.
  feet: 366, round: { y: 283, size: 0.85 },
}) {
  protected override onEnable(): void {
    super.onEnable();
    const cells = [this.__pellet1, this.__pellet2, this.__pellet3];
    cells.forEach((cell, kind) => this.onClick(cell, () => { if (!this.owner) module.eat(kind); }));
    this.keepDrawn(this.showPills);
    // It tells of the player's own.
    if (!this.owner) Common.tipsManager.register(this.__clipKRZL, MiniKerunPowerTips, module.name, HOVER_ONLY);
    this.whileShown(() => Common.tipsManager.unregister(this.__clipKRZL));
  }

  /** One of the little beasts for each page. */
  protected override turned(): void {
    this.stand({ code: 6, id: littleBeasts[this.page] });
  }

  private showPills(): void {
    const eaten = this.gear.miniBeastPills ?? [];
    [this.__pellet1, this.__pellet2, this.__pellet3].forEach((cell, kind) => {
      const waits = !this.owner && can(module.eatRefusal(kind));
      cell.showItem(assign(Item.fromTypeId(miniBeastPills[kind]), { param1: F.MINIKERUN }), { notClickTips: true, isShowUpTag: waits });
    });
    [this.__txtPellet1, this.__txtPellet2, this.__txtPellet3].forEach((text, kind) => { text.text = String(eaten[kind] ?? 0); });
    this.__clipKRZL.text = `Trấn áp: cấp ${miniBeastLevel(this.gear) + (eaten[2] ?? 0)}`;
  }
}
