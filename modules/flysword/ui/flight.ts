/*
 * Shows the flight at three moments: the page with the height reached and the next event, the
 * dialog about what was met on the way, and the panel beside a fight. Their state lies in
 * `flight`, which the dialog and the panel also tell when they are left, through `onTold` and
 * `cameBack`. The dialog's button closes it first and then passes the event, if there is one, to
 * `flight.go`.
 */
import type { PlayerBase } from '#game/actors/PlayerBase';
import { type DuplicateRow, stageOf } from '#game/dungeon/dungeonTables';
import { DungeonTraceView } from '#game/dungeon/ui/onMap';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { showRewards } from '#game/ui/cell/showRewards';
import { centerItems } from '#game/ui/centerItems';
import { ListBeside } from '#game/ui/ListBeside';
import { showReady } from '#game/ui/buttonLooks';
import { StringUtils } from '#game/utils/StringUtils';
import { FlySwordAwardDialogUI } from '#layouts/flysword/FlySwordAwardDialogUI';
import { FlySwordTaskViewUI } from '#layouts/flysword/FlySwordTaskViewUI';
import { eventAt, type FlightEvent, flightEvents, prizesBetween, stagesOf } from '../flight';
import { flySwordModule } from '../FlySwordModule';
import { swordOf } from '../swords';

const { flight, swords } = flySwordModule;
const TEXTS = {
  metres: '%1 m', most: 'hôm nay', next: 'Lên tới %1 m sẽ gặp: %2', noMore: 'Hôm nay trời không còn gì mới',
  rule: 'Đứng trên phi kiếm, mỗi giây lên một mét, mỗi ngày tối đa 100 mét. Quà nhặt được trên đường vào thẳng ba lô.',
  flies: 'Bạn đang bay rồi', ridden: 'Ở đây thần kỵ chở bạn, rời nơi này rồi hãy bay',
  noSword: 'Hãy chọn một phi kiếm từ 5 Sao để bay',
  fight: 'Khiêu Chiến', go: 'Đi xem', ok: 'Bay tiếp',
  found: 'Bay thêm %1 m, nhặt được', event: 'Gặp: %1', won: 'Thắng rồi nhận ở trang Ngự Kiếm', there: 'Có thể tìm thấy ở đó',
  life: 'HP BOSS: %1%', seconds: '%1秒',
};

/** The flight's page: how high, what comes next, and the fights of the day. */
export class FlySwordTaskView extends FlySwordTaskViewUI {
  readonly data = flight.fights;
  private readonly fights = new ListBeside(this, { x: 272, y: 26, width: 716, height: 528 });

  protected override onEnable(): void {
    super.onEnable();
    this.__labMost.text = TEXTS.most;
    this.__labRule.text = TEXTS.rule;
    this.onClick(this.__btnFly, this.fly);
    this.fights.show();
    this.keepDrawn(this.climb);
  }

  /** Who flies already goes on. */
  private fly(): void {
    // Mounting needs a worn sword and no carrier. Otherwise the first reason that fits is told:
    // the carrier is itself a sword, a worn sword is held back by another carrier, or no sword is
    // worn.
    const { carrier } = Logics.rideLogic;
    if (swords.worn() && !carrier) Logics.rideLogic.doMount();
    else Logics.messageLogic.showSystemTips(TEXTS[swordOf(carrier) ? 'flies' : swords.worn() ? 'ridden' : 'noSword']);
  }

  private climb(): void {
    const { height, events } = flight;
    // Strictly higher, so an event at exactly the present height counts as met. The first match is
    // taken, which is the nearest one only while `events` runs upwards by height.
    const next = events.find((event) => event.height > height);
    this.__labHeight.text = StringUtils.format(TEXTS.metres, height);
    showReady(this.__btnFly, Boolean(swords.worn()));
    this.__labNext.text = next ? StringUtils.format(TEXTS.next, next.height, next.row.eventname) : TEXTS.noMore;
  }
}

/** Something happens in the air. */
export class FlySwordAwardDialog extends FlySwordAwardDialogUI<{ eventH: number; beforeH: number }> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    // The callback runs when the dialog goes, not when it opens; calling `onTold` directly here
    // would report the event before the player has closed it.
    this.whileShown(() => flight.onTold());
    // `data` must be set before the dialog is shown, because it is read only here.
    const { eventH, beforeH } = this.data!;
    const event = flight.events.find(({ height }) => height === eventH)?.row;
    // The text tells the metres gained, not the height: from 1 to 3 it says 2.
    this.__txtMeter.text = StringUtils.format(TEXTS.found, eventH - beforeH);
    this.show(this.__list1, prizesBetween(beforeH, eventH));
    this.show(this.__list2, rewardsOf(event?.eventreward ?? ''));
    this.__txtEvent.text = event ? StringUtils.format(TEXTS.event, event.eventname) : '';
    this.__txtDesc.text = event?.eventdesc ?? '';
    // No event may lie at `eventH`. Then only the prizes of the stretch are filled in, the event
    // texts stay empty and the button merely closes.
    const isFight = event !== undefined && stagesOf(event) > 0;
    this.__txtAward2.text = event ? TEXTS[isFight ? 'won' : 'there'] : '';
    this.__btnGo.label = TEXTS[isFight ? 'fight' : event ? 'go' : 'ok'];
    this.onClick(this.__btnGo, () => this.go(event));
  }

  private show(list: this['__list1'], rewards: readonly Reward[]): void {
    showRewards(list, rewards);
    centerItems(list, this.width / 2);
  }

  private go(event: FlightEvent | undefined): void {
    this.close();
    if (event) flight.go(event);
  }
}

/** The panel beside a fight in the air: its prize, and what is left of the boss. */
export class FlyBossTrace extends DungeonTraceView {
  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => flight.cameBack());
  }

  /**
   * The prize comes from the event, not from the dungeon's row: the id leads to a stage, the stage
   * to its event, and the event to its reward text. Without a row the text is empty.
   */
  protected override rewardsOf({ id }: DuplicateRow): readonly Reward[] {
    return rewardsOf(flightEvents.row(eventAt(stageOf(id)).event)?.eventreward ?? '');
  }

  protected override bossOf({ monstertype1 = 0 }: DuplicateRow): number { return monstertype1; }
  /**
   * Whole seconds, rounded down: 1999 ms left reads as 1.
   */
  protected override timeText(msLeft: number): string { return StringUtils.format(TEXTS.seconds, Math.floor(msLeft / 1000)); }

  protected override more(): string {
    const boss = Logics.storyLogic.getActorByType(Logics.commonduplicateLogic.curCommonDuplicateConfig()?.monstertype1 ?? 0) as PlayerBase | undefined;
    // A missing boss or a maximum of zero gives no text, which also avoids dividing by zero.
    // Rounding down means that 1 of 300 life reads as 0% while the boss still lives.
    return boss?.maxLife ? StringUtils.format(TEXTS.life, Math.min(100, Math.floor((100 * boss.life) / boss.maxLife))) : '';
  }
}
