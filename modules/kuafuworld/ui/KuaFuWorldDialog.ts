/*
 * Gives the dialog its one action: the button closes it first and then opens the boss hall in its
 * place.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { KuaFuWorldDialogUI } from '#layouts/fightboss/KuaFuWorldDialogUI';

/** Leads to the boss hall. */
export class KuaFuWorldDialog extends KuaFuWorldDialogUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      this.close();
      DialogUtils.show(GameFunNumber.FIGHTBOSS);
    });
  }
}
