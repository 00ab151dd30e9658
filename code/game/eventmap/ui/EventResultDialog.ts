/*
 * Shows an event's closing text and rewards while a countdown runs. The texts of button and
 * countdown are picked once, on opening; the rest is filled again on changes, as long as the event
 * keeps the player on its map. Button and countdown share one callback, which calls
 * `event.leave()` only if the time is not over.
 */
import { StringTable } from '#game/data/StringTable';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { showRewards } from '#game/ui/cell/showRewards';
import { centerItems } from '#game/ui/centerItems';
import { EventResultDialogUI } from '#layouts/eventmap/EventResultDialogUI';
import { EventMapEName, type EventResult } from '../EventMap';
import { EventStringTable as T } from '../EventStringTable';

/** How an event has ended. Its button leaves at once; when the time is over the event itself leads the player out. */
export class EventResultDialog extends EventResultDialogUI<EventResult> {
  override _isLock = true;
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const { event } = this.data!;
    this.fill();
    this.listen(EventMapEName.changed, () => { if (event.isStayInMap) this.fill(); });
    if (!event.isStayInMap) this.__btnLeave.label = 'Đóng';
    leaveIn(this, event.leavesIn, {
      button: this.__btnLeave, label: this.__labTime, text: event.isStayInMap ? DuplicateStringTable.DUPLICATE_CLOSE_MODEL : StringTable.AUTO_CLOSE_IN_SECONDS,
      then: (isOver) => { if (!isOver) event.leave(); },
    });
  }

  /**
   * Runs repeatedly, so it resets everything: without rewards the mood is cleared and the list
   * gets an empty array.
   */
  private fill(): void {
    const { text, rewards } = this.data!;
    this.__labText.innerHTML = rewards.length ? `${text} · ${T.mailed}` : text;
    this.__mood.mood = rewards.length ? 'prize' : '';
    showRewards(this.__listAward, rewards);
    centerItems(this.__listAward, this.width / 2);
  }
}
