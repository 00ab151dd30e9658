import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { whenUnoccupied } from '#game/module/openUnasked';
import { ModuleEvent } from '#game/ModuleEvent';
import { heldAmount } from '#game/shop/costs';
import { LineType, showInTracker } from '#game/task/trackerLines';
import { levelHints, promiseOf } from './levelHints';

/** Who holds a ticket finds its dungeon among his tasks, on a line of its kind, in this order. */
const tickets = [
  [15, 960_000_006, F.DUPLICATEFOREST],
  [17, 960_000_008, F.SECRETBOTTLE],
  [18, 960_000_009, F.WESTERNHEAVEN],
  [16, 960_000_007, F.DRAGONPALACE],
] as const;
const TICKETS_PLACE = 15;

/** How long the light of a new function takes. */
const OPENING_MS = 4000;

/** What the tracker tells of the tasks themselves; the game's own task book knows them. */
export class TaskModule extends ModuleBase {
  private isAwake = false;

  override initModule(): void {
    super.initModule();
    showInTracker(LineType.levels, () => {
      const task = Logics.taskLogic.nextMainTask;
      const mustGrow = !task || (!Logics.taskLogic.getTaskInfo(task.id) && Game.player.level < task.minlev);
      const hints = mustGrow ? levelHints() : [];
      const [best] = hints;
      if (!best) return undefined;
      // Where something stands out the line leads there; else the player chooses.
      return best.exp ? { type: LineType.levels, name: 'Tăng cấp', content: promiseOf(best), click: best.go }
        : {
            type: LineType.levels,
            name: 'Tăng cấp',
            content: 'Những cách lên cấp nhanh',
            click: () => void Common.dlgMgr.openByName('task', 'MainUpLevDialog', hints),
          };
    });
    for (const [type, ticket, fun] of tickets) {
      showInTracker(
        type,
        () =>
          heldAmount(ticket) > 0 && Logics.distributeLogic.isFunctionOpen(fun)
            ? {
                type,
                name: functionTable.row(fun)?.name ?? '',
                content: itemTypes.row(ticket)?.name,
                click: () => void DialogUtils.show(fun),
              }
            : undefined,
        TICKETS_PLACE,
      );
    }
    this.listen(ModuleEvent.distribute_open, this.onOpened);
  }

  /** The first magic treasure wakes when its function has opened and been shown. */
  private onOpened(functionId: number): void {
    const { FABAO_VALDOR } = F;
    if (
      functionId !== FABAO_VALDOR ||
      this.isAwake ||
      !Common.moduleMgr.featuresOf(FABAO_VALDOR).length ||
      !Logics.distributeLogic.isFunctionOpen(FABAO_VALDOR)
    )
      return;
    this.isAwake = true;
    Common.timMgr.setTimeout(null, whenUnoccupied, OPENING_MS, () => void Common.dlgMgr.openByName('task', 'FabaoOpenDialg'));
  }
}
