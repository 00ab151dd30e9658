/*
 * Offers a skill book at a passing discount and gives other books away in steps. The discount
 * reads its price, limit and end from the activity's record each time its lines are built, and
 * falls back to the usual price. The steps depend on one bit mask from the server: ask requests
 * it, onAnswer stores it, and window, banner and lines are worked out from it. Both pass changes
 * on through dataChanged of their single occasion.
 */
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { goal, Occasion } from '#game/activity/Occasion';
import { PACKS_PAGE } from '#game/activity/contentTypes';
import type { Line } from '#game/activity/contentTypes';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { itemTypes } from '#game/items/itemTables';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { report } from '#game/main/report';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { type FlashSale, inMoney } from './FlashSale';
import { BOOK, BOOK_DISCOUNT, bookOffer, bookSteps, BookTask, cheapBook, stepOf, usualBook } from './packs';

/**
 * %1 is the book's name, %2 the words for a discount or for the usual sale.
 */
const STORY =
  "<font color='#ffffdd'>Thiếu hiệp, ta thấy ngươi cốt cách phi phàm, chắc chắn là kỳ tài võ học, sau này trọng trách thống nhất Kerun Valdor sẽ giao cho ngươi! Ta có quyển [<font color='#ffea00'>%1</font>] đang %2</font>";
const TEXTS = {
  cheap: 'Ưu Đãi Hạn Giờ',
  usual: 'bán chạy',
  back: 'Sau %1 sẽ trở về Giá Gốc',
  full: 'Giá Gốc: %1K Xu',
  desc: 'Một quyển sách lạ cho người có duyên.',
  teller: 'Lời Lão Tiên Sinh',
};

/** A skill book at a discount, and at its full price ever after. Who looks at his skills finds the way here. */
export class BookDiscount implements FlashSale {
  readonly occasions = [
    new Occasion({
      fun: GameFunNumber.HEAVENPOWERGIFT,
      name: 'Kỳ Thư',
      infotype: 2,
      timetype: 1,
      panel: PACKS_PAGE,
      desc: TEXTS.desc,
      packs: {
        tells: (record) => ({
          name: TEXTS.teller,
          lines: [StringUtils.format(STORY, itemTypes.row(BOOK)?.name ?? '', record.isPast(this.endMs) ? TEXTS.usual : TEXTS.cheap)],
        }),
      },
      lines: (record) => {
        const usual = usualBook(bookOffer());
        // Undefined once the time is over or the limit is used up; the line then shows the usual
        // price without a note.
        const cheap = record.isPast(this.endMs) ? undefined : this.discount;
        const money = cheap ?? usual;
        // With neither price there is no line at all.
        return money ? [{
          words: itemTypes.row(BOOK)?.name ?? '',
          note: cheap ? [usual && StringUtils.format(TEXTS.full, usual.amount), this.timeLeft(record)].filter(Boolean).join('<br/>') : '',
          parts: [{ items: [{ item: BOOK, num: 1 }], cells: 1, money: { ...money, label: inMoney(money.amount) }, send() {} }],
        }] : [];
      },
    }),
  ];

  /**
   * Listens for later activity data, and tells at once so that the opening flag is set without
   * waiting for that event.
   */
  start(): void {
    Common.evtMgr.listen(ModuleEvent.activity_init_end, this, this.tell);
    this.tell();
  }

  /** Told anew with each second. */
  private timeLeft(record: CommonActivityMainData): string {
    // Rounded up: with 2,300 ms left this is 3. The next line then asks about the moment 2,000 ms
    // before the end, 300 ms from now, when the text has to change to 2.
    const left = Math.ceil((this.endMs - Common.timMgr.serverTime) / 1000);
    // Called for its effect, not its result: asking about a moment is what brings a new telling
    // when it passes.
    record.isPast(this.endMs - 1000 * (left - 1));
    return StringUtils.format(TEXTS.back, TimeUtils.timeMSTostring2(1000 * left));
  }

  /** What it costs for now; nothing once the player has bought it as often as its activity sells it. */
  private get discount(): ReturnType<typeof cheapBook> {
    // Only the first reward row counts; without a record or a row there is no discount.
    const [row] = Logics.funnyActLogic.recordOf(BOOK_DISCOUNT)?.follow().rewards() ?? [];
    // A limit of -1 means no limit. With limit 1, hasNum 0 still gets the discount and hasNum 1
    // does not.
    return row && (row.limit === -1 || row.hasNum < row.limit) ? cheapBook(row) : undefined;
  }

  /**
   * 0 when the activity has no time, a moment long past.
   */
  private get endMs(): number {
    return Logics.funnyActLogic.getTime(GameFunNumber.HEAVENPOWERGIFT, BOOK_DISCOUNT)?.endTime ?? 0;
  }

  /**
   * Runs at the start and after each activity_init_end, since prices may have come or gone with
   * the data.
   */
  private tell(): void {
    // Where the tables name no price it is not sold.
    Logics.commonLogic.skillViewHeavenPowerGiftOpen = Boolean(usualBook(bookOffer()) ?? cheapBook(bookOffer()));
    this.occasions[0].dataChanged();
  }
}

const Act = { query: 1, take: 2 } as const;

/** Skill books for nothing, in six steps; each leads to where it is done, once that is open. */
export class BookSteps implements FlashSale {
  /** Nothing before the first answer. */
  private taken: number | undefined;

  readonly occasions = [
    new Occasion({
      fun: GameFunNumber.GIVESKILLBOOK,
      name: 'Tặng Sách Kỹ Năng',
      infotype: 2,
      infomodel: '%1/6',
      // A function, so the names are read from the tables when needed; the Set names a book once
      // even if several steps give it.
      desc: () =>
        StringUtils.format(
          'Nhận miễn phí %1',
          [...new Set(bookSteps.rows().flatMap(({ rewards }) => rewardsOf(rewards).map(({ item }) => itemTypes.row(item)?.name ?? '')))].join(', '),
        ),
      // No window before the first answer or once all steps are taken; between the two it has no
      // end.
      window: () => (this.taken === undefined || bookSteps.rows().every((row) => this.has(row)) ? undefined : { startTime: 0, endTime: Infinity }),
      banner: { values: () => bookSteps.rows().filter((row) => this.has(row)).length },
      lines: () => bookSteps.rows().map((row) => this.line(row)),
    }),
  ];

  ask(): void {
    Game.commander.msgAction.GiveskillbookGetaward(Act.query, 0);
  }

  /**
   * The mask replaces the old one whole. Even 0 matters: it turns undefined into an answer, and so
   * lets the window open.
   */
  onAnswer(taken: number): void {
    this.taken = taken;
    this.occasions[0].dataChanged();
  }

  /**
   * Steps count from 1 and bits from 0: a mask of 0b101 means that steps 1 and 3 are taken.
   */
  private has(row: { id: number }): boolean {
    return ((this.taken ?? 0) & (1 << (stepOf(row) - 1))) !== 0;
  }

  /**
   * Sets no bit itself; the query sent right after the claim is to bring the new mask, so the
   * order of the two messages matters.
   */
  private take(row: { id: number }): void {
    Game.commander.msgAction.GiveskillbookGetaward(Act.take, stepOf(row));
    this.ask();
    report('skillBook', row.id, Game.player.onLineTime);
  }

  private line(row: ReturnType<typeof bookSteps.rows>[number]): Line {
    const { rewards, type, vlaue = 0, req, describe } = row;
    // Its task or its condition: one of them does.
    const isDone = (type ? progressOf(type) >= vlaue : false) || (req ? Logics.commonLogic.isCompeletVL(req) : false);
    // The text is green when the step is done or taken, else red. The way leads to the condition's
    // function, and with || an empty one or 0 gives way to the row's own.
    return goal({
      words: `<font color='${isDone || this.has(row) ? '#6bff1b' : '#ff3d3d'}'><u>${describe}</u></font>`,
      have: isDone ? 1 : 0,
      need: 1,
      prize: rewards,
      isTaken: this.has(row),
      leads: wayTo(req ? conditionRows.row(req)?.function || row.function : row.function),
      take: () => this.take(row),
    });
  }
}

/**
 * Types other than these two count as 0.
 */
function progressOf(type: number | undefined): number {
  if (type === BookTask.recharged) return Logics.rechargeLogic.dailyRechargeRMB2;
  return type === BookTask.level ? Game.player.level : 0;
}

/** "function|parameter": where it can be worked on now. */
function wayTo(target = ''): (() => void) | undefined {
  // "12|3" opens function 12 with parameter 3, and "12" alone passes null.
  const [fun, parameter] = target.split('|');
  // Without an open function there is no way to offer, so the line gets undefined instead of a
  // callback.
  if (!Logics.distributeLogic.isFunctionOpen(Number(fun))) return undefined;
  return () => DialogUtils.show(Number(fun), parameter === undefined ? null : Number(parameter));
}
