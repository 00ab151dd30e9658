import { ActHubModule } from '#game/activity/actHub';
import { type Follower, workOut } from '#game/data/Followed';
import { sponsorsNow } from '#game/activity/sponsors';
import { Logics } from '#game/Logics';

/** The celebration of the week. What a sponsor gives to all are red packets: their window tells of them too. */
class WeekCelebrateModule extends ActHubModule implements Follower {
  protected override registerEvent(): void {
    super.registerEvent();
    this.tellPackets();
  }

  dataChanged(): void { this.soon(this.tellPackets); }

  private tellPackets(): void {
    const waiting = workOut(this, () => sponsorsNow()?.follow().canGainCount ?? 0);
    Logics.commonLogic.bossRedPacketBubble = waiting > 0;
  }
}

export const module = new WeekCelebrateModule('WEEKCELEBRATE', 'weekcelebrate.WeekcelebrateDialog', { activity: 500 });
