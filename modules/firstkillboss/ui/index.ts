/*
 * Shows the module's prize groups in the shared kill prizes view, naming the module's event as its
 * sign of change, and adds the time left.
 */
import { KillPrizesBase } from '#game/boss/ui/KillPrizesBase';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { FirstKillBossEName, firstKillBossModule as module } from '../FirstKillBossModule';
import { FirstKillBossStringTable as T } from '../FirstKillBossStringTable';

export class FirstKillBossView extends KillPrizesBase {
  protected readonly changed = FirstKillBossEName.bossinfo;
  protected override readonly leadsOn = true;
  protected groups() { return module.groups(); }

  protected override time(): string {
    // Whole seconds, rounded down: 61,500 ms give 61, and less than one second already gives an
    // empty text.
    const left = Math.floor((Logics.commonLogic.bossRewardTime.end - Common.timMgr.serverTime) / 1000);
    return left > 0 ? StringUtils.format(T.left, TimeUtils.timeSecTostring(left)) : '';
  }
}
