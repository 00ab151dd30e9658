/*
 * Marks one monster camp with a picture and a label, and counts down the seconds until its boss
 * returns. While the mark is enabled it listens for new boss times; each one reads the end time
 * again and restarts a one-second interval. The interval ends itself once the time is reached, and
 * disabling the mark drops both listener and interval.
 */
import { monstertype } from '#game/actors/actorTables';
import { bossReturn } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { SystemConst } from '#game/data/SystemConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { isBossSort } from '#game/story/MonsterSort';
import { TimeUtils } from '#game/utils/TimeUtils';
import { SmallMapMonsterUI } from '#layouts/maptop/SmallMapMonsterUI';

/** A camp on the small map: whose it is, and when its boss returns. */
export class SmallMapMonster extends SmallMapMonsterUI {
  private endTime = 0;
  private timer = -1;

  constructor(readonly monsterId: number, isGold = false) {
    super();
    const row = monstertype.row(monsterId);
    const isBoss = isBossSort(row?.sort ?? 0);
    this.__btn.skin = `maptop/btn_dt_${isBoss ? 4 : isGold ? 6 : 5}.png`;
    this.__label.text = isBoss ? (row?.name ?? '') : `Lv${row?.level ?? 0} ${row?.name ?? ''}`;
    this.pivotX = this.width / 2;
    this.pivotY = this.__btn.y + this.__btn.height / 2;
  }

  protected override onEnable(): void {
    super.onEnable();
    Common.evtMgr.listen(ModuleEvent.bossTimeRefresh, this, this.readTime);
    this.readTime();
  }

  protected override onDisable(): void {
    super.onDisable();
    Common.evtMgr.cancel(ModuleEvent.bossTimeRefresh, this, this.readTime);
    this.stop();
  }

  private readTime(): void {
    this.endTime = bossReturn(this.monsterId);
    // Ends the former countdown before the zero check, so that a boss without a return time leaves
    // no interval running.
    this.stop();
    if (!this.endTime) {
      this.__refreshTime.text = '';
      return;
    }
    this.timer = Common.timMgr.setInterval(this, this.count, 1000);
    // Counts at once, or the text would come a second late. The timer is stored before, since a
    // time already past makes this call stop it.
    this.count();
  }

  private count(): void {
    const left = Math.floor(this.endTime - Common.timMgr.serverTime);
    const isBack = left <= 0;
    this.__refreshTime.text = isBack ? 'Đã làm mới' : TimeUtils.timeMSTostring2(left);
    this.__refreshTime.color = isBack ? SystemConst.SYSTEM_COLOUR_STRING[0] : SystemConst.SYSTEM_COLOR_RED_STRING;
    if (isBack) this.stop();
  }

  private stop(): void {
    Common.timMgr.clearTask(this.timer);
    this.timer = -1;
  }
}
