import type { HallEvent } from '#game/activity/ActHallLogic';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActHallViewUI } from '#layouts/acthall/ActHallViewUI';
import { ActHallIconView } from './ActHallIconView';

/** All events of the day. A press on one that is open leads there, on others it tells why not. */
export class ActHallView extends ActHallViewUI {
  private readonly events = this.__list.of(ActHallIconView, true);

  protected override onEnable(): void {
    super.onEnable();
    this.events.selectHandler = (index: number) => {
      const event = this.events.array[index];
      this.events.selectedIndex = -1;
      if (event) this.follow(event);
    };
    this.whileShown(() => this.events.release());
    this.listen(ModuleEvent.updateActNoticeView, this.fill);
    this.fill();
  }

  private follow(event: HallEvent): void {
    if (Logics.actHallLogic.canEnter(event)) return Logics.actHallLogic.enter(event);
    const { ACTIVITY_NOT_OPEN, OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED } = StringTable;
    const { functionid = 0 } = event.config;
    const closed = Logics.distributeLogic.isFunctionOpen(functionid) ? '' : functionTable.row(functionid)?.error;
    Logics.messageLogic.showSystemTips(event.isOpen ? closed || OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED : ACTIVITY_NOT_OPEN);
  }

  private fill(): void {
    this.events.array = Logics.actHallLogic.actDataArr.filter(({ window }) => window[1]);
  }
}
