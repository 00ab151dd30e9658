/*
 * Two views show bounty bosses on the common page of kill prizes, one by floors and one by
 * chapters; each gives only its groups and the module's event that tells of changes. The dialog
 * sets the chapter view into its own frame and 3D scene.
 */
import { KillPrizesBase } from '#game/boss/ui/KillPrizesBase';
import { BossRewardDialogUI } from '#layouts/fightboss/BossRewardDialogUI';
import { RewardBossEName, rewardBossModule as module } from '../RewardBossModule';

/** Floors of bounty bosses: two at a time. */
export class RewardBossView extends KillPrizesBase {
  protected override readonly spots = { claim: 'xuanshang_lingqu', go: 'xuanshangboss_enter_btn' };
  protected readonly changed = RewardBossEName.rewardboss_refresh;
  protected groups() { return module.floors(); }
}

class ChapterView extends KillPrizesBase {
  protected readonly changed = RewardBossEName.rewardboss_refresh;
  protected groups() { return module.chapterGroups(); }
}

/** Chapters of three bosses. */
export class BossRewardDialog extends BossRewardDialogUI {
  override _need3D = true;
  private page: ChapterView | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.page = new ChapterView(this._scene3D ?? undefined);
    this.addChildAt(this.page.pos(7, 36), 1);
    // Each opening makes a new view, so the old one must not outlive its dialog.
    this.whileShown(() => this.page?.destroy());
  }
}
