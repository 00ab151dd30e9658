/*
 * Turns the rows of the gift table, and the state the server reports, into occasions the player
 * can open, and sends his claims back. The proxy's answer fills `awardStatus` and `hasFollowed`
 * and then calls `changed`; the callbacks inside the occasions read these fields only when called,
 * so they give the state of that moment. A claim runs from a button's `send` through `gain` to the
 * proxy, and names a gift by its type and its place within that type, counted from 1.
 */
import type { Line, Part } from '#game/activity/contentTypes';
import { Occasion, takenLast } from '#game/activity/Occasion';
import { bitOf } from '#game/activity/words';
import { ActionProxy } from '#game/channel/ActionProxy';
import { ChannelAction } from '#game/channel/ChannelAction';
import { ChannelModule } from '#game/channel/ChannelModule';
import { DRAVO } from '#game/channel/channels';
import { pageStep, publisher, stands } from '#game/channel/publisher';
import { ownStanding } from '#game/channel/standing';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { once } from '#game/net/once';
import { StringUtils } from '#game/utils/StringUtils';
import { DravoAwardStringTable as T } from './DravoAwardStringTable';
import { DravoAct, type DravoGift, dravoGifts, DravoGiftType as Type, followGift, isReached, TAKEN } from './gifts';

const { DRAVOAWARD, DRAVOMICRO, DRAVOTOLVI } = GameFunNumber;
const NO_PAGE = T.noConnection;
/** The player plays in the client, the phone was bound, or the identity proven: the gift waits. */
const READY = 1;

/** What the Dravo platform gives: for levels, a bound phone, a proven identity, its desktop client and its followers. */
export class DravoAwardModule extends ChannelModule {
  /** Which gifts of the first two types were taken, and how the others stand. */
  awardStatus: Readonly<Record<number, number>> = {};
  /**
   * The values are told apart by position alone, so these parameters must keep the order of the
   * answer. The first two hold one bit per gift, the next three a single state each.
   */
  readonly proxy = new ActionProxy(ChannelAction.dravo, (day, level, desktop, phone, identity, followed) => {
    this.awardStatus = { [Type.day]: day, [Type.level]: level, [Type.desktop]: desktop, [Type.phone]: phone, [Type.identity]: identity };
    this.hasFollowed = followed > 0;
    this.changed();
  });
  private hasFollowed = false;

  protected override offers(): readonly Occasion[] {
    if (Game.webParam.channelKey !== DRAVO) return [];
    const { vipGifts: vip, phoneGifts: phone, identity } = T;
    return [
      new Occasion({
        fun: DRAVOAWARD, name: vip, infotype: 1, tabs: ['Quà mỗi ngày', 'Quà cấp'], order: takenLast, window: () => stands(),
        desc: () => `${StringUtils.format(T.myVip, ownStanding().member)}<br/>${T.seeHomepage}`,
        // `i` starts again at 0 for each type, because it is the gift's place among its own kind;
        // `tab` is 0 for daily and 1 for level gifts, matching the order of `tabs`.
        lines: () => [Type.day, Type.level].flatMap((type, tab) => rowsOf(type).map((row, i) => ({ ...this.levelLine(row, i), tab }))),
        steps: () => [pageStep('Trang chủ Vonek', publisher('member'))],
      }),
      new Occasion({
        fun: DRAVOAWARD,
        id: DRAVOAWARD + 1,
        name: phone,
        infotype: 1,
        desc: 'Liên kết điện thoại với tài khoản Dravo để nhận quà.',
        window: () => stands(),
        lines: () => this.single(Type.phone, 'Liên kết điện thoại', this.phoneOffer()),
      }),
      new Occasion({
        fun: DRAVOAWARD,
        id: DRAVOAWARD + 2,
        name: identity,
        infotype: 1,
        desc: 'Xác thực danh tính một lần, nhận quà một lần.',
        window: () => stands(),
        lines: () => this.single(Type.identity, identity),
      }),
      this.asCard(
        new Occasion({
          fun: DRAVOMICRO,
          name: 'Quà Hộp Tải',
          desc: 'Chơi qua Hộp Tải Dravo để nhận quà.',
          // Before the first answer the state is undefined, which counts as not taken.
          window: () => stands(this.awardStatus[Type.desktop] !== TAKEN),
          // Outside the desktop client the undefined `send` replaces the claim that `single` sets,
          // so the gift is shown but cannot be asked for.
          lines: () => this.single(Type.desktop, '', Game.webParam.isWeiduan ? { label: T.takeGift } : { send: undefined }),
          steps: () => (Game.webParam.isWeiduan ? [] : [{ label: T.downloadBox, isQuiet: true, send: () => visit(publisher('download')) }]),
        }),
      ),
      this.asCard(
        new Occasion({
          fun: DRAVOTOLVI,
          name: 'Quà Theo Dõi',
          desc: 'Theo dõi tài khoản Tolvi của Dravo, nhận Giftcode rồi nhập vào đây.',
          window: () => stands(!this.hasFollowed),
          lines: () => [{ words: '', parts: [{ items: rewardsOf(followGift) }] }],
          steps: () => [pageStep('Theo dõi', publisher('follow'))],
        }),
        { takesCode: true, redeemed: () => this.query() },
      ),
    ];
  }

  protected override registerUI(): void {
    if (this.occasions.length) DialogUtils.register(DRAVOAWARD, 'dravoaward.DravoAwardDialog');
  }

  protected override query(): void {
    this.proxy.toAsk(DravoAct.query);
  }

  private levelLine(row: DravoGift, place: number): Line {
    const { type, level, items = '' } = row;
    const isDaily = type === Type.day;
    const refusal = isReached(row, ownStanding()) ? undefined : StringUtils.format(isDaily ? T.needsVip : T.levelTooLow, level);
    // Bits are counted from 0 but claims from 1: the third gift of a type is looked up at place 2
    // and claimed as 3.
    const isGone = bitOf(this.awardStatus[type] ?? 0, place) === 1;
    return {
      words: `${level}${isDaily ? T.vipColumn : T.giftColumn}`,
      parts: [{ items: rewardsOf(items), cells: 1, isGone, refusal, send: () => this.gain(type, place + 1) }],
    };
  }

  /** A gift that stands alone among its type. */
  private single(type: number, words: string, more: Partial<Part> = {}): Line[] {
    // A type without a row gives no line at all. `more` is spread last below, so whatever it names
    // wins over the usual claim.
    return rowsOf(type)
      .slice(0, 1)
      .map(({ items = '' }) => ({
        words,
        calls: this.awardStatus[type] === READY,
        parts: [{ items: rewardsOf(items), cells: 1, isGone: this.awardStatus[type] === TAKEN, send: () => this.gain(type, 1), ...more }],
      }));
  }

  /** Until the phone is bound, the button leads to where that is done. */
  private phoneOffer(): Partial<Part> {
    // When the gift waits, the empty object leaves the claim of `single` in force; in any other
    // state the link replaces it.
    return this.awardStatus[Type.phone] === READY ? {} : { label: 'Liên kết', cells: 0, send: () => visit(Game.webParam.phoneurl) };
  }

  private gain(type: number, place: number): void {
    once(() => this.proxy.toAsk(DravoAct.claim, type, place));
  }
}

/**
 * The filter keeps the table's order, and the index in the result is the place that both the
 * status bits and the claims use. Sorting here would tie them to the wrong gifts.
 */
const rowsOf = (type: number): readonly DravoGift[] => dravoGifts.rows().filter((row) => row.type === type);

function visit(page: string): void {
  if (page) Game.gotoURL(page);
  else Logics.messageLogic.showSystemTips(NO_PAGE);
}

export const module = new DravoAwardModule();
export const { proxy } = module;
