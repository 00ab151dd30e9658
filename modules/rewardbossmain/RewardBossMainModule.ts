import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { HubModule } from '#game/module/HubModule';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { bossRewards } from './rewards';

/** For so many days after the server's opening bosses bring more than their spoils. */
const DAYS = 60;

/** The window of the boss rewards, and the time for which it is there. */
export class RewardBossMainModule extends HubModule {
  private ending = -1;

  constructor() {
    super(bossRewards, 'rewardbossmain.RewardBossMainDialog');
  }

  protected override newDay(): void {
    this.showWhileOpen();
    if (!Logics.commonLogic.isInActivity()) Common.dlgMgr.getDialogByName('rewardbossmain', 'RewardBossMainDialog')?.close();
  }

  private showWhileOpen(): void {
    const { commonLogic } = Logics;
    const { timMgr } = Common;
    // To the minute at which the server opened.
    commonLogic.bossRewardTime = { start: timMgr.getCurToServerTime(0), end: TimeUtils.millSecondByTimeString(timMgr.openServerTime) + DAYS * DAY_MS };
    const isOpen = commonLogic.isInActivity();
    if (this._notifyData) this._notifyData.isShow = isOpen;
    timMgr.clearTask(this.ending);
    if (isOpen) this.ending = timMgr.setMoment(this, this.showWhileOpen, commonLogic.bossRewardTime.end);
  }
}

export const rewardBossMainModule = new RewardBossMainModule();
