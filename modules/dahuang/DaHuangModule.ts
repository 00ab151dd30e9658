/*
 * Keeps the player's count of felled bosses and guards and works out from it which tasks have a
 * prize to take. The count changes only when the server answers, after a kill, a new day or
 * another request; each answer replaces it whole and tells the windows. Nothing derived is stored,
 * so the button's number and the task lines follow the latest answer.
 */
import { CoreEName } from '#core/EName';
import type { Line } from '#game/activity/contentTypes';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { progressText } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { DaHuangStringTable as T } from '#game/boss/DaHuangStringTable';
import { isClaimed, isReached, type KillTask, killsFor, killTasks, type WildKills } from '#game/boss/wilderness';
import { WildernessLogic } from '#game/boss/WildernessLogic';

export const DaHuangEName = { refreshUi: CoreEName.getNext() };

/** The canyon of the great wilderness, and the tasks of felling bosses and guards on all its maps. */
export class DaHuangModule extends WildernessLogic {
  kills: WildKills = { bosses: 0, guards: 0, claimed: 0 };

  constructor() {
    super([MapIdConst.MAPID_ACTIVITY_WILDERNESSBOSSB], {
      fun: GameFunNumber.DAHUANG, place: 6,
      aside: {
        name: T.tasks,
        // These functions read the instance, which does not exist until super returns, so the base
        // constructor may keep them but must not call them.
        count: () => this.claimable.length,
        waits: () => this.claimable.length > 0,
        press: () => void Common.dlgMgr.openByName('dahuang', 'DaHuangTaskDialog'),
      },
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.onDaHuangKillTask, this.onKills);
    this.askAfterKills(this.follow);
  }

  /**
   * Kills on other maps ask nothing, which spares the server a request.
   */
  private follow(): void { if (Logics.mapLogic.isDaHuangBossMap()) Game.commander.msgAction.toQueryKillTask(); }

  /**
   * The counts are not set to zero here; they stay until the server's answer brings those of the
   * new day.
   */
  protected override newDay(): void {
    super.newDay();
    Game.commander.msgAction.toQueryKillTask();
  }

  /**
   * Goes through the whole table at each reading, so a method that needs it repeatedly should take
   * it once, as taskLines does.
   */
  get claimable(): readonly KillTask[] {
    return killTasks.rows().filter((task) => isReached(task, this.kills) && !isClaimed(task, this.kills));
  }

  /** The tasks as lines with their prizes: what can be taken first, what was taken last. */
  taskLines(): Line[] {
    const { kills, claimable } = this;
    const order = (task: KillTask): number => (claimable.includes(task) ? 0 : isClaimed(task, kills) ? 2 : 1);
    // With task 1 taken, task 2 reached and task 3 not yet reached, the ranks are 2, 0 and 1, so
    // they stand as 2, 3, 1. Equal ranks go by id, and toSorted leaves the table's own order
    // alone.
    return killTasks.rows().toSorted((a, b) => order(a) - order(b) || a.id - b.id).map((task) => ({
      words: `${task.desc} ${StringUtils.format(isReached(task, kills) ? T.reached : T.missing, progressText(killsFor(task, kills), task.bossnum))}`,
      parts: [{
        items: rewardsOf(task.item), cells: 1, isGone: isClaimed(task, kills), refusal: isReached(task, kills) ? undefined : T.notYet,
        // Only sends the request: the line counts as taken once an answer has changed kills.
        send: () => Game.commander.msgAction.toTaskAward(task.id),
      }],
    }));
  }

  private onKills({ param1: bosses, param2: guards, param3: claimed }: ActionAnswer): void {
    // Stored before anybody is told, because listeners work out their lines and numbers from it.
    this.kills = { bosses, guards, claimed };
    Common.evtMgr.dispatch(DaHuangEName.refreshUi);
    this.dataChanged();
  }
}

export const daHuangModule = new DaHuangModule();
