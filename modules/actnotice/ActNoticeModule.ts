import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleBase } from '#game/module/ModuleBase';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { DAY_MS } from '#game/utils/TimeUtils';
import { WorldEvent } from '#game/WorldEvent';

/** The bar that tells of the day's next event. Phones have no room for it: there the event's own card calls. */
export class ActNoticeModule extends ModuleBase {
  override interesting = WorldEvent.loginOk + WorldEvent.onMapChanged;
  private readonly bar = new SingleView('actnotice', 'ActNoticeView', (view) => Logics.mainScreenLogic.addViewClean(view));
  private isShown = false;

  protected override registerEvent(): void { this.listen(ModuleEvent.onSwitchCompactMode, this.update); }
  override loginOk(): void { this.update(); }
  override onMapChanged(): void { this.update(); }

  /** Events that the player can take part in. */
  get events() { return Logics.actHallLogic.actDataArr.filter((event) => Logics.actHallLogic.concerns(event)); }
  get secondsLeftToday(): number { return (Common.timMgr.getTargetTime(0) + DAY_MS - Common.timMgr.serverTime) / 1000; }

  private update(): void {
    const isShown = !stage.onMobile && !Logics.mainScreenLogic.isCompactModeMobile && !Logics.mapLogic.isDuplicate();
    if (isShown === this.isShown) return;
    this.isShown = isShown;
    Logics.commonLogic.actnoticeVisible = isShown;
    if (isShown) this.bar.show();
    else this.bar.close();
  }
}

export const actNoticeModule = new ActNoticeModule();
