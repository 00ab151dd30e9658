import { ActHubModule } from '#game/activity/actHub';
import { Common } from '#game/Common';
import { type Follower, workOut } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { WeekContent } from './contents';

/** The celebration of the week. What a sponsor gives to all are red packets: their window tells of them too. */
class WeekCelebrateModule extends ActHubModule implements Follower {
  protected override registerEvent(): void {
    super.registerEvent();
    this.tellPackets();
  }

  dataChanged(): void { this.soon(this.tellPackets); }

  private tellPackets(): void {
    const isWaiting = workOut(this, () => (
      Logics.funnyActLogic.running(GameFunNumber.WEEKCELEBRATE).some((record) => record.contenttype === WeekContent.sponsors && record.follow().canGainCount > 0)
    ));
    Common.evtMgr.dispatch(ModuleEvent.bossredpacketactbubble, isWaiting);
  }
}

export const module = new WeekCelebrateModule('WEEKCELEBRATE', 'weekcelebrate.WeekcelebrateDialog', { activity: 500 });
