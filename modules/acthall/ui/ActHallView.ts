import type { HallEvent } from '#game/activity/ActHallLogic';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActHallViewUI } from '#layouts/acthall/ActHallViewUI';
import { ActHallIconView, hallIcon, isOver, timeText } from './ActHallIconView';
import { placeOf } from './eventPlaces';

/** All events of the day. A press on one that is open leads there, on others it tells why not. */
export class ActHallView extends ActHallViewUI {
  private readonly events = this.__list.of(ActHallIconView, 'selectable');
  private next: HallEvent | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.events.pressHandler = (index: number) => Logics.actHallLogic.follow(this.events.array[index]);
    this.whileShown(() => this.events.release());
    this.onClick(this.__btnGo, () => this.next && Logics.actHallLogic.follow(this.next));
    this.every(1000, this.showNext);
    this.listen(ModuleEvent.updateActNoticeView, this.fill);
    this.fill();
  }

  /** In the order in which they open; what is over for today stands at the end. */
  private fill(): void {
    this.events.array = Logics.actHallLogic.actDataArr
      .filter(({ window }) => window[1])
      .sort((a, b) => Number(isOver(a)) - Number(isOver(b)) || a.window[0] - b.window[0]);
    this.showNext();
  }

  /** What runs, and can be joined; else what comes next. */
  private showNext(): void {
    const { actHallLogic } = Logics;
    const events = this.events.array;
    const open = events.find((event) => actHallLogic.canEnter(event));
    // What is over for today may be the first of tomorrow.
    const next = open ?? events.filter(({ returnsIn }) => returnsIn < Infinity).sort((a, b) => a.returnsIn - b.returnsIn)[0];
    this.next = next;
    this.__next.visible = next !== undefined;
    if (!next) return;
    this.__scene.skin = placeOf(next);
    this.__icon.skin = hallIcon(next);
    this.__name.text = next.config.name;
    this.__time.text = timeText({ isOpen: open !== undefined, openOverTime: next.returnsIn, endOverTime: next.endOverTime });
    this.__btnGo.visible = open !== undefined;
  }
}
