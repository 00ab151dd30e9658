import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { ownGear } from '#game/items/gearOf';
import { can } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { RingWraithsEquipActiveDialogUI } from '#layouts/ringwraithsui/RingWraithsEquipActiveDialogUI';
import { RingWraithsEquipUpLevViewUI } from '#layouts/ringwraithsui/RingWraithsEquipUpLevViewUI';
import { RingWraithsEquipViewUI } from '#layouts/ringwraithsui/RingWraithsEquipViewUI';
import { module } from '../index';

/** Opens a place: what must be there, and what it takes. */
export class RingWraithsEquipActiveDialog extends RingWraithsEquipActiveDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnRun, () => { if (module.activate(this.data)) this.close(); });
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { has, pays } = module.asked(this.data);
    this.__name.text = StringTable.EQUIP_POSITION_NAME[this.data] ?? '';
    this.__imgItem1.showCost(has);
    this.__imgItem2.showCost(pays);
    this.__imgWarn.visible = can(module.activateRefusal(this.data));
  }
}

export class RingWraithsEquipUpLevView extends raisePage(RingWraithsEquipUpLevViewUI, module, 'up') {}
export class RingWraithsEquipView extends gearPage(RingWraithsEquipViewUI, module, {
  ways: { __btnUp: { page: RingWraithsEquipUpLevView, step: 'up' } },
  opening: (position) => (ownGear.isActivated!(position) ? undefined : {
    waits: can(module.activateRefusal(position)),
    press: () => Common.dlgMgr.openByName('ringwraiths', 'RingWraithsEquipActiveDialog', position),
  }),
}) {
  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => {
      const shown = Common.dlgMgr.getDialogByName('ringwraiths', 'RingWraithsEquipActiveDialog');
      if (shown?.isPopup) Common.dlgMgr.close(shown);
    });
  }
}
