/*
 * Draws the page of worn pieces, its page for raising them and the dialog that opens a closed
 * place. The view passes the position to the dialog as its data, and the dialog asks the module
 * with it what is needed and whether opening is refused. Both screens read the same refusal, so
 * the waiting mark and the warning agree. The lights belong to the view, which ends them before
 * each drawing and when it is hidden.
 */
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { ownGear } from '#game/items/gearOf';
import { DialogUtils } from '#game/module/DialogUtils';
import { can } from '#game/shop/costs';
import { beamTo } from '#game/ui/gear/beamTo';
import { gearPage } from '#game/ui/gear/gearPage';
import { type PieceMovie, playOn } from '#game/ui/gear/playOn';
import { numbered } from '#game/ui/numbered';
import { raisePage } from '#game/ui/gear/raisePage';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import type { MovieAnimation } from '#game/ui/MovieAnimation';
import { RingWraithsEquipActiveDialogUI } from '#layouts/ringwraithsui/RingWraithsEquipActiveDialogUI';
import { RingWraithsEquipUpLevViewUI } from '#layouts/ringwraithsui/RingWraithsEquipUpLevViewUI';
import { RingWraithsEquipViewUI } from '#layouts/ringwraithsui/RingWraithsEquipViewUI';
import { module } from '../index';

/** The light round a piece, by its place. */
const LIGHTS: PieceMovie = {
  atlas: 'ringwraithsani', names: ['jinse_', 'jinse_', 'hongse_', 'hongse_', 'fense_', 'fense_', 'caise_'], last: 12, ms: 80, middle: 75,
};

/** Opens a place: what must be there, and what it takes. */
export class RingWraithsEquipActiveDialog extends RingWraithsEquipActiveDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    // The dialog closes on success alone; a refused activation leaves it open with its costs in
    // view.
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
  ways: {
    __btnUp: { page: RingWraithsEquipUpLevView, step: 'up', endsAtTop: true },
    // Roses buy keys.
    __go: { press: () => void DialogUtils.show(F.MGSHOP), sub: F.MGSHOP },
  },
  isShared: true,
  // An activated place yields undefined and so has no opening to press; any other one leads to the
  // dialog.
  opening: (position) => (ownGear.isActivated!(position) ? undefined : {
    waits: can(module.activateRefusal(position)),
    press: () => Common.dlgMgr.openByName('ringwraiths', 'RingWraithsEquipActiveDialog', position),
  }),
}) {
  /**
   * Beams and piece lights together, kept so that they can be destroyed later.
   */
  private lights: MovieAnimation[] = [];

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.light);
    this.whileShown(() => this.endLights());
    // The dialog is about a place on this page, so it goes when the page does, provided it is
    // still up.
    this.whileShown(() => {
      const shown = Common.dlgMgr.getDialogByName('ringwraiths', 'RingWraithsEquipActiveDialog');
      if (shown?.isPopup) Common.dlgMgr.close(shown);
    });
  }

  /** Each piece shines, and sends a beam to who wears them. */
  private light(): void {
    // Drawing can happen again; without this the old lights would stay beneath the new ones.
    this.endLights();
    numbered<ItemIconRender>(this, '__item').forEach((cell, i) => {
      // Cells and positions share one index, so cell 0 stands for positions[0]. An empty place
      // gets neither beam nor light.
      if (!this.gear.piece(module.positions[i])) return;
      this.lights.push(beamTo(this, cell, this.__item1), ...playOn(this, cell, LIGHTS, i));
    });
  }

  private endLights(): void {
    for (const light of this.lights) light.destroy();
    // The list is emptied too, so a second call finds nothing to destroy twice.
    this.lights = [];
  }
}
