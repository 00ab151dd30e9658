/*
 * Asks the server on a new day what stands in the pyramid's named cells and writes the answer into
 * the shared named object, which prizeAt reads. The values are stored before refreshView goes out,
 * so listeners already draw with the new ones.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { named, PyramidAct, PyramidEName } from './contents';

/** What the pyramid holds for this player. */
class PyramidModule1 extends ModuleBase {
  protected override newDay(): void { this.query(); }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.onPyramidQuery, this.onTold);
  }

  private query(): void {
    Game.commander.msgAction.toSendPyramid(PyramidAct.params);
  }

  private onTold({ param1, param2, param3, param4, param5 }: ActionAnswer): void {
    // Answers to other acts would put foreign numbers into named.
    if (param1 !== PyramidAct.params) return;
    assign(named, { level: param2, rebirth: param3, vltype: param4, bawangType: param5 });
    Common.evtMgr.dispatch(PyramidEName.refreshView);
  }
}

export const module = new PyramidModule1();
