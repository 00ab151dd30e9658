/*
 * Hooks the time manager and the stage up to the logic classes.
 */
import { CoreEvent } from '#core/CoreEvent';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';

/** New hours and days and the page's visibility are world events too. */
export function raiseWorldEvents(): void {
  // Assigning replaces whatever handler was in this slot; a tick other than 'day' counts as a
  // change of hours.
  Common.timMgr.beforeTick = (tick) => Logics.execute(tick === 'day' ? WorldEvent.midNight : WorldEvent.timeHoursChange);
  stage.on(Events.visibility, null, () => {
    // Listeners and logic classes get the same flag.
    Common.evtMgr.dispatch(CoreEvent.client_minisize, Common.minisize);
    Logics.execute(WorldEvent.onClientMinisize, Common.minisize);
  });
}
