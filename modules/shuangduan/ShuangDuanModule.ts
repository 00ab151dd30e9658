/*
 * Offers gifts for playing on both phone and PC. The server's answer fills the fields through the
 * proxy, and the lines are worked out from them whenever they are asked for: four from Friday to
 * Monday, one on other days. Pressing a gift only sends a request. On a channel other than
 * BOTH_CLIENTS there are no occasions, so no dialog is registered and a recharge asks for nothing.
 */
import type { Line } from '#game/activity/contentTypes';
import { Occasion } from '#game/activity/Occasion';
import { bitOf } from '#game/activity/words';
import { ActionProxy } from '#game/channel/ActionProxy';
import { ChannelAction } from '#game/channel/ChannelAction';
import { ChannelModule } from '#game/channel/ChannelModule';
import { BOTH_CLIENTS } from '#game/channel/channels';
import { stands } from '#game/channel/publisher';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { BothAct, bothPrizes, isInWeekend, MONDAY, ORDINARY, placeOf, WEEKEND } from './days';
import { ShuangDuanStringTable as T } from './ShuangDuanStringTable';

const { sign: SIGN_IN, signLate: MAKE_UP, tooFewLate: NO_CHANCE, lateHint: NOT_PLAYED } = T;
const PLAY_BOTH = 'Hôm nay hãy vào game cả trên điện thoại và PC';
const fun = GameFunNumber.SHUANGDUAN;

/** Gifts for who plays on the phone and on the PC: one each day, from Friday to Monday better ones. */
export class ShuangDuanModule extends ChannelModule {
  week = MONDAY;
  maskToday = 0;
  /** Days of the weekend on which the player has played on both, and whose gifts he took. */
  maskWeekendLogin = 0;
  /**
   * Bits go by place and not by weekday: Friday is bit 0, Monday bit 3. maskWeekendLogin has the
   * same order.
   */
  private maskWeekendTaken = 0;
  private playedToday = false;
  private makeUps = 0;

  readonly proxy = new ActionProxy(ChannelAction.bothClients, (week, maskToday, maskWeekendLogin, maskWeekendTaken, playedToday, makeUps) => {
    this.week = week;
    this.maskToday = maskToday;
    this.maskWeekendLogin = maskWeekendLogin;
    this.maskWeekendTaken = maskWeekendTaken;
    this.playedToday = playedToday > 0;
    this.makeUps = makeUps;
    // Comes after all six fields are set, so that a redraw does not mix old and new values.
    this.changed();
  });

  protected override offers(): readonly Occasion[] {
    return Game.webParam.channelKey === BOTH_CLIENTS
      ? [
          new Occasion({
            fun,
            name: 'Hai Nền Tảng',
            desc: 'Mỗi ngày chơi cả điện thoại và PC để nhận quà. Thứ Sáu đến Thứ Hai quà lớn hơn.',
            infotype: 1,
            window: () => stands(),
            panel: 'shuangduan.ShuangDuanView',
            // A function, so the lines follow the fields and not the state at the time the
            // occasion was made.
            lines: () => this.lines(),
          }),
        ]
      : [];
  }

  protected override registerUI(): void {
    if (this.occasions.length) DialogUtils.register(fun, 'shuangduan.ShuangDuanDialog');
  }

  /** What the player pays on a Monday makes up for days that he missed. */
  protected override registerEvent(): void {
    // The number of make-ups is not counted here; the server is asked for it again.
    this.listen(ModuleEvent.dailyRecharge, () => { if (this.occasions.length) this.query(); });
  }

  protected override query(): void {
    this.proxy.toAsk(BothAct.query);
  }

  private lines(): readonly Line[] {
    // The index plus 1 is the place: row 5, Friday, gets 1 and row 1, Monday, gets 4.
    if (isInWeekend(this.week)) return WEEKEND.map((row, i) => this.weekendLine(row, i + 1));
    const refusal = this.playedToday ? undefined : PLAY_BOTH;
    return [
      {
        words: 'Quà hôm nay',
        parts: [{ items: prizeOf(ORDINARY), cells: 1, label: SIGN_IN, isGone: this.maskToday > 0, refusal, send: () => this.proxy.toAsk(BothAct.daily) }],
      },
    ];
  }

  private weekendLine(row: number, place: number): Line {
    const isMonday = this.week === MONDAY;
    const hasPlayed = bitOf(this.maskWeekendLogin, place - 1) === 1;
    // On Monday a missed Saturday has place 2, below 4, and is late. Monday itself is not, since
    // it can still be played today.
    const isLate = isMonday && place < WEEKEND.length && !hasPlayed;
    // The order matters: a day already played needs no further check, and days ahead are sorted
    // out before missed ones. On Saturday placeOf() gives 2, so Sunday with place 3 has not come
    // yet, while a missed Friday with place 1 gets the hint about Monday.
    const refusal = (): string | undefined => {
      if (hasPlayed) return undefined;
      if (place > placeOf(this.week)) return 'Chưa đến ngày này';
      if (isLate) return this.makeUps > 0 ? undefined : NO_CHANCE;
      return isMonday ? PLAY_BOTH : NOT_PLAYED;
    };
    return {
      words: T.DAYS[place - 1],
      skins: { title: `shuangduan/img_sdht_text_${T.PICTURES[place - 1]}.png` },
      note: isLate ? `Lượt bù còn: ${this.makeUps}` : undefined,
      parts: [
        {
          items: prizeOf(row),
          cells: 1,
          label: isLate ? MAKE_UP : SIGN_IN,
          isGone: bitOf(this.maskWeekendTaken, place - 1) === 1,
          refusal: refusal(),
          // Sends the place and not the weekday: 3 for Sunday, not 7.
          send: () => this.proxy.toAsk(BothAct.weekend, place),
        },
      ],
    };
  }
}

/**
 * A row that the table lacks gives an empty text to rewardsOf() instead of failing here.
 */
const prizeOf = (row: number) => rewardsOf(bothPrizes.row(row)?.rewards ?? '');

export const module = new ShuangDuanModule();
export const { proxy } = module;
