/*
 * Fits the common arena dialog to the duel. It names the module the base works with, adds buttons
 * for sweeping, the shop and further tickets, and shows bubbles from the module's `dots`. The
 * base's own `onEnable` and `update` run first, and the additions build on them.
 */
import { ArenaDialogBase } from '#game/arena/ui/ArenaDialogBase';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { singleCrossModule } from '../SingleCrossBattleModule';
import { SingleCrossBattleStringTable as T } from '../SingleCrossBattleStringTable';

export class SingleCrossBattleDialog extends ArenaDialogBase {
  protected override readonly arena = singleCrossModule;

  protected override onEnable(): void {
    super.onEnable();
    this.__labdesc.text = T.desc;
    for (const button of [this.__btnSweep, this.__btnshop, this.__btnAdd]) button.visible = true;
    // The shop stands beside the rules.
    this.__btnrule.width = this.__btnshop.width;
    this.onClick(this.__btnSweep, () => singleCrossModule.sweep());
    this.onClick(this.__btnshop, () => DialogUtils.show(GameFunNumber.SINGLECROSSAWARDSHOP));
    this.onClick(this.__btnAdd, () => Logics.consumerGuideLogic.openItemResourceGuide(singleCrossModule.ticket));
  }

  override update(): void {
    super.update();
    const { dots } = singleCrossModule;
    // Each bubble is set both ways at every update, so it also goes out once its key has left
    // `dots`.
    this.__bubblematch.visible = dots.has('match');
    this.__bubbleSweep.visible = dots.has('sweep');
    this.__bubbleshop.visible = dots.has('shop');
  }
}
