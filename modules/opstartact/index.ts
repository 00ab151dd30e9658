/*
 * Registers the first window through the constructor's arguments and the second in registerUI,
 * under its own function number, after the base class has registered its part.
 */
import { ActHubModule } from '#game/activity/actHub';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';

/** The stages of a server's opening have two windows. */
class OpStartActModule extends ActHubModule {
  protected override registerUI(): void {
    super.registerUI();
    DialogUtils.register(GameFunNumber.OPSTARTACT2, 'opstartact.OpStartActDialog2');
  }
}

export const module = new OpStartActModule('OPSTARTACT', 'opstartact.OpStartActDialog');
