/*
 * Runs the hub of the ZMKH activities and adds the pyramid to it. Each new day asks for the
 * pyramid's window, and the answer is handed to funnyActLogic as the text of an activity.
 */
import { ActHubModule } from '#game/activity/actHub';
import { ACTIVITYID } from '#game/activity/activityKinds';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';

const WINDOW = 1;

/** The celebration of a server. Its pyramid tells by itself from which day until which it stands. */
class ZmkhModule extends ActHubModule {
  protected override newDay(): void {
    super.newDay();
    Game.commander.msgAction.toSendPyramid(WINDOW);
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.onPyramidQuery, this.onPyramid);
  }

  private onPyramid({ action, param1, param4, param5 }: ActionAnswer): void {
    // Answers about other windows are passed over.
    if (param1 !== WINDOW) return;
    // Both days are written as YYMMDD. The last one counts in full: 240103 ends where 240104
    // begins.
    const [from, to] = [param4, param5].map((day) => TimeUtils.millSecondByTimeString(day, 'YYMMDD'));
    Logics.funnyActLogic.onActivityInfoBack(`${action}|${ACTIVITYID.PYRAMID1}-${from}-${to + DAY_MS}`);
  }
}

export const module = new ZmkhModule('ZMKH', 'zmkh.ZmkhDialog');
