import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Occasion } from '#game/activity/Occasion';
import { PACKS_PAGE } from '#game/activity/contentTypes';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { type FlashSale, inMoney } from './FlashSale';
import { BOOK, BOOK_DISCOUNT, bookOffer, cheapBook, usualBook } from './packs';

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
        const cheap = record.isPast(this.endMs) ? undefined : this.discount;
        const money = cheap ?? usual;
        return money ? [{
          words: itemTypes.row(BOOK)?.name ?? '',
          note: cheap ? [usual && StringUtils.format(TEXTS.full, usual.amount), this.timeLeft(record)].filter(Boolean).join('<br/>') : '',
          parts: [{ items: [{ item: BOOK, num: 1 }], cells: 1, money: { ...money, label: inMoney(money.amount) }, send() {} }],
        }] : [];
      },
    }),
  ];

  start(): void {
    Common.evtMgr.listen(ModuleEvent.activity_init_end, this, this.tell);
    this.tell();
  }

  private timeLeft(record: CommonActivityMainData): string {
    const left = Math.ceil((this.endMs - Common.timMgr.serverTime) / 1000);
    // To ask for the end of this second is enough: whatever has asked for a moment is told anew when it is past.
    record.isPast(this.endMs - 1000 * (left - 1));
    return StringUtils.format(TEXTS.back, TimeUtils.timeMSTostring2(1000 * left));
  }

  /** What it costs for now; nothing once the player has bought it as often as its activity sells it. */
  private get discount(): ReturnType<typeof cheapBook> {
    const [row] = Logics.funnyActLogic.recordOf(BOOK_DISCOUNT)?.follow().rewards() ?? [];
    return row && (row.limit === -1 || row.hasNum < row.limit) ? cheapBook(row) : undefined;
  }

  private get endMs(): number {
    return Logics.funnyActLogic.getTime(GameFunNumber.HEAVENPOWERGIFT, BOOK_DISCOUNT)?.endTime ?? 0;
  }

  private tell(): void {
    // Where the tables name no price it is not sold.
    Logics.commonLogic.skillViewHeavenPowerGiftOpen = Boolean(usualBook(bookOffer()) ?? cheapBook(bookOffer()));
    this.occasions[0].dataChanged();
  }
}
