/*
 * Draws the bar, the dialog that it opens and the entries in the dialog's list. Which events are
 * told and how their times read is decided in `notices`, from the module's events and the seconds
 * left of the day. The bar chooses its event anew every second; the dialog refills its list when
 * it opens and when `updateActNoticeView` comes, while its entries rewrite their own times every
 * second. The bar hands itself over as the dialog's `data`, which then serves to place it.
 */
import type { Picture } from '#engine/Picture';
import { Events, type PointerEvent } from '#engine/Events';
import { stage } from '#engine/Stage';
import type { HallEvent } from '#game/activity/ActHallLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActNoticeViewUI } from '#layouts/actnotice/ActNoticeViewUI';
import { ActPriefInfoDialogUI } from '#layouts/actnotice/ActPriefInfoDialogUI';
import { ActPriefInfoRenderUI } from '#layouts/actnotice/ActPriefInfoRenderUI';
import { actNoticeModule as module } from '../ActNoticeModule';
import { ActNoticeStringTable as T } from '../ActNoticeStringTable';
import { barTime, endsAt, nextEvent, nextEvents, opensAt } from '../notices';

const [OPEN, COMING] = ['#00ff00', '#ff0000'];
const GAP = 4;

/** The next event and its time, below the icons. */
export class ActNoticeView extends ActNoticeViewUI {
  protected override onEnable(): void {
    super.onEnable();
    // Whoever is too young for all of them would read that they are over.
    standAs(this, 'strip', { when: () => module.isOldEnough });
    this.listen(ModuleEvent.updateActNoticeView, this.updateAll);
    this.onClick(this, () => void Common.dlgMgr.openByName('actnotice', 'ActPriefInfoDialog', this));
    // Time alone changes what is told: an event opens or ends without `updateActNoticeView` having
    // to come.
    this.every(1000, this.updateAll);
    this.updateAll();
  }

  updateAll(): void {
    const event = nextEvent(module.events, module.secondsLeftToday);
    this.__labName.text = event ? event.config.name : T.overToday;
    // Emptied when nothing is left today, or the time of the last event would stay beside the
    // words that all is over.
    this.__labTime.text = event ? barTime(event) : '';
    this.__labTime.color = event?.isOpen ? '#6bff1b' : '#f0d596';
  }
}

/** The next three events, below the one that was pressed. A press beside it closes it. */
export class ActPriefInfoDialog extends ActPriefInfoDialogUI<ActNoticeView | undefined> {
  override isModal = false;
  override isPopupCenter = false;
  override _closeOther = false;
  override _isneedEffect = false;
  override _dragEnable = false;
  private readonly events = this.__list.of(ActPriefInfoRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    // The index counts within the array that `fill` set last, so the press follows the event shown
    // in that row.
    this.events.pressHandler = (index: number) => Logics.actHallLogic.follow(this.events.array[index]);
    this.whileShown(() => this.events.release());
    // Heard on the whole stage, since a press beside the dialog never reaches the dialog itself;
    // presses on its own parts are let through by `contains`.
    this.hear(stage, Events.mouseDown, ({ target }: PointerEvent) => { if (!this.contains(target)) this.close(); });
    this.onClick(this.__btn, this.enter);
    this.listen(ModuleEvent.updateActNoticeView, this.fill);
    // Opened from the bar, the dialog is set against the bar's 'rb' corner with a gap of 4; opened
    // without `data` it uses 'rt' instead.
    Common.layoutMgr.arrangeOnce(this, { x: 0, y: GAP }, 'abs', 'rt', this.data ? 'rb' : 'rt', this.data);
    this.fill();
  }

  /**
   * The list has to be set before the label, because `open` searches that very array.
   */
  private fill(): void {
    this.events.array = nextEvents(module.events, module.secondsLeftToday);
    this.__btn.label = this.open ? T.join : T.seeAllDay;
  }

  /**
   * The first listed event that the player can enter. Running events stand first in the list, so
   * one of them wins over one still to come.
   */
  private get open(): HallEvent | undefined { return this.events.array.find((event) => Logics.actHallLogic.canEnter(event)); }

  /**
   * Asks again at the moment of the press instead of going by the label. Without an event to enter
   * it shows the day's list; the dialog closes either way.
   */
  private enter(): void {
    const { open } = this;
    if (open) Logics.actHallLogic.enter(open);
    else DialogUtils.show(GameFunNumber.ACTNOTICE);
    this.close();
  }
}

export class ActPriefInfoRender extends ActPriefInfoRenderUI<HallEvent> {
  override _type = 'icon';

  protected override onEnable(): void {
    super.onEnable();
    this.every(1000, this.showTime);
  }

  /**
   * Writes the time at once, as the timer alone could leave the row without it for up to a second.
   */
  override draw(): void {
    super.draw();
    const { name, distributeid } = this.dataSource.config;
    if (distributeid) this.setIconSkin(distributeid);
    this.__lblName.text = name;
    this.showTime();
  }

  /**
   * The timer may run while the row has no data yet, hence the early return. An event that neither
   * runs nor is still to come keeps the text it had.
   */
  private showTime(): void {
    const event = this.dataSource as HallEvent | undefined;
    if (!event) return;
    this.__lblTime.color = event.isOpen ? OPEN : COMING;
    // Its end is told by the day's list.
    if (event.isOpen || event.openOverTime > 0) this.__lblTime.text = event.isOpen ? endsAt(event) : opensAt(event);
  }

  override updateIconTxture({ url }: Picture): void {
    this.__icon.skin = url;
  }
}
