/*
 * Shows the result text and hands the event's remaining time to `leaveIn`, which drives the
 * countdown.
 */
import { leaveIn } from '#game/dungeon/leaveIn';
import type { EventResult } from '#game/eventmap/EventMap';
import { AbattarLeaveDIalogUI } from '#layouts/abattoir/AbattarLeaveDIalogUI';
import { abattoirModule as module } from '../AbattoirModule';
import { AbattoirTabString as T } from '../AbattoirStringTable';

/** The field has closed. Its button counts down; at 0 the event leads the player out. */
export class AbattarLeaveDIalog extends AbattarLeaveDIalogUI<EventResult> {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    const { __okBtn: button } = this;
    this.__labText.text = this.data?.text ?? '';
    leaveIn(this, module.event.leavesIn, {
      button,
      label: {
        // `leaveIn` writes to a `text` property, so this setter passes the countdown on to the
        // button's label.
        set text(value: string) {
          button.label = value;
        },
      },
      text: T.leave,
      then: (isOver) => {
        // Leaving is requested only when the countdown has not run out.
        if (!isOver) module.event.leave();
      },
    });
  }
}
