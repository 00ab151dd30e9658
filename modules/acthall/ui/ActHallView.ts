import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActHallViewUI } from '#layouts/acthall/ActHallViewUI';
import { ActHallIconView } from './ActHallIconView';

/** All events of the day. A press on one that is open leads there. */
export class ActHallView extends ActHallViewUI {
  private readonly events = this.__list.of(ActHallIconView, true);

  protected override onEnable(): void {
    super.onEnable();
    this.events.selectHandler = (index: number) => {
      const event = this.events.array[index];
      this.events.selectedIndex = -1;
      if (event && Logics.actHallLogic.canEnter(event)) Logics.actHallLogic.enter(event);
    };
    this.whileShown(() => this.events.release());
    this.listen(ModuleEvent.updateActNoticeView, this.fill);
    this.fill();
  }

  private fill(): void {
    this.events.array = [...Logics.actHallLogic.actDataArr];
  }
}
