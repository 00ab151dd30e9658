/*
 * Shows how long the player has been waiting for a fight, and ties that wait to the window:
 * closing it calls `leaveQueue` on the arena. The arena's refresh event and a timer of one second
 * both lead to `update`, which closes the window once the arena is no longer matching.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { darken } from '#game/ui/darken';
import { showHead } from '#game/ui/head/showHead';
import { realmPicture } from '#game/ui/realmPicture';
import { TimeUtils } from '#game/utils/TimeUtils';
import { Crossserver3v3MatchingDialogUI } from '#layouts/crossserver3v3ui/Crossserver3v3MatchingDialogUI';
import { ArenaEName, type ArenaModule } from '../ArenaModule';

const WAITED = 'Đã chờ ';

/** While the player waits for somebody to fight. Closing it ends the wait, unless the fight has begun. */
export class ArenaQueueDialog extends Crossserver3v3MatchingDialogUI<ArenaModule> {
  override _closeOther = false;
  override _staying = true;

  protected override onEnable(): void {
    super.onEnable();
    const arena = this.data!;
    const { commonLogic } = Logics;
    // Registered before the check below, so each way of closing passes through it. Where the wait
    // is already over, `leaveQueue` returns without cancelling anything.
    this.whileShown(() => arena.leaveQueue());
    if (!arena.isMatching) return this.close();
    if (arena.queueCovers) {
      const ground = darken(this);
      this.whileShown(() => ground.destroy());
    }
    showHead(this.__imgHead, { profession: Game.player.profession, headunreal: commonLogic.headUnreal, headframeunreal: commonLogic.headFrameUnreal });
    this.__labName.text = Game.player.playerName;
    this.__imgRealm.skin = realmPicture(commonLogic.realmlevel);
    this.__labGrade.text = arena.grade?.name ?? '';
    this.onClick(this.__btnCancel, () => this.close());
    this.listen(ArenaEName.refresh, (fun) => {
      if (fun === arena.form.fun) this.update();
    });
    this.every(1000, this.update);
  }

  /** The time since the server has taken the player in. */
  update(): void {
    const { isMatching, matchingStartTime, queueText } = this.data!;
    if (!isMatching) return this.close();
    const waited = Common.timMgr.serverTime - TimeUtils.millSecondByTimeString(matchingStartTime, 'YYYYMMDDhhmmss');
    // A start that lies ahead of the present server time counts as zero seconds, not as a negative
    // wait.
    this.__time.text = WAITED + TimeUtils.formatTimeSec(Math.max(0, waited / 1000));
    this.__labTimes.text = queueText;
  }
}
