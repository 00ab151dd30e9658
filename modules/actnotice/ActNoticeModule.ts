import { stage } from '#engine/Stage';
import type { HallEvent } from '#game/activity/ActHallLogic';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleBase } from '#game/module/ModuleBase';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { DAY_MS } from '#game/utils/TimeUtils';
import { tellable } from './notices';

/** The bar that tells of the day's next event. Phones have no room for it: there the event's own card calls. */
export class ActNoticeModule extends ModuleBase {
  private readonly bar = new SingleView('actnotice', 'ActNoticeView', (view) => Logics.mainScreenLogic.addViewClean(view));

  protected override registerEvent(): void { this.listen(ModuleEvent.onSwitchCompactMode, this.update); }
  override loginOk(): void { this.update(); }
  override onMapChanged(): void { this.update(); }

  /** There is an event in which the player can take part, today or on another day. */
  get isOldEnough(): boolean { return Logics.actHallLogic.actDataArr.some(concerns); }
  get events(): readonly HallEvent[] { return tellable(Logics.actHallLogic.actDataArr, concerns, this.secondsLeftToday); }
  get secondsLeftToday(): number { return (Common.timMgr.getTargetTime(0) + DAY_MS - Common.timMgr.serverTime) / 1000; }

  private update(): void {
    const isShown = !stage.onMobile && !Logics.mainScreenLogic.isCompactModeMobile && !Logics.mapLogic.isDuplicate();
    if (isShown === Logics.commonLogic.actnoticeVisible) return;
    Logics.commonLogic.actnoticeVisible = isShown;
    if (isShown) this.bar.show();
    else this.bar.close();
  }
}

const concerns = (event: HallEvent): boolean => Logics.actHallLogic.concerns(event);

export const actNoticeModule = new ActNoticeModule();
