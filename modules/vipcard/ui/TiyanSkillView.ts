import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { hasFallen } from '#game/fight/DeathLogic';
import { whenCalm } from '#game/module/openUnasked';
import { ModuleEvent } from '#game/ModuleEvent';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { TiyanSkillViewUI } from '#layouts/vipcard/TiyanSkillViewUI';

/** It goes by itself. */
const STAYS_S = 15;
/** Nobody has read it sooner. */
const READ_MS = 5000;
/** Of a trial that is nearly over nobody needs to hear. */
const NEARLY_OVER_MS = 10 * 60_000;

/** Tells what a trial lends, once at its start. */
export class TiyanSkillView extends TiyanSkillViewUI {
  private sinceMs = 0;

  protected override onEnable(): void {
    super.onEnable();
    Common.layoutMgr.register(this);
    this.onClick(this.__btn, this.finish);
    this.sinceMs = performance.now();
    for (const other of [ModuleEvent.opendlg, ModuleEvent.flag_boss, hasFallen]) this.listen(other, this.giveWay);
    // A window has opened while its script was on its way.
    this.after(0, () => { if (Common.dlgMgr.isOpenDlg()) this.giveWay(); });
    this.countSeen(STAYS_S, (left) => { if (!left) this.finish(); });
    this.every(1000, this.showTime);
  }

  /** Something else takes its place. The story talks on by itself: what it cut short comes again. */
  giveWay(): void {
    this.finish();
    if (performance.now() - this.sinceMs >= READ_MS) return;
    whenCalm(() => { if (this.leftMs > NEARLY_OVER_MS) Logics.vipCardLogic.showTrialView(true); });
  }

  private get leftMs(): number { return Logics.vipCardLogic.endTime - Common.timMgr.serverTime; }

  private showTime(): void {
    const seconds = Math.floor(this.leftMs / 1000);
    if (seconds <= 0) this.finish();
    else this.__time.text = StringUtils.format(VipCardStringTable.left, TimeUtils.timeSecTostring(seconds));
  }

  private finish(): void {
    this.destroy();
    Logics.vipCardLogic.showTrialView();
  }
}
