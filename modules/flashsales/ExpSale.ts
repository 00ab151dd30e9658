/*
 * Sells timed EXP packs through one occasion whose lines are built from the pack table and the
 * last state answer. start subscribes to the answers and ask sends the query; a state answer fills
 * the end time and the mask of taken gifts, which the window and the lines then read. A paid pack
 * makes a round trip: the request goes to the server, and only a go-ahead answer leads on to the
 * charge. The free gift needs no charge and is claimed by a message followed by a new query.
 */
import { Occasion } from '#game/activity/Occasion';
import { PACKS_PAGE } from '#game/activity/contentTypes';
import { untilEnd } from '#game/activity/timeLeft';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openUnasked } from '#game/module/openUnasked';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { type FlashSale, inMoney } from './FlashSale';
import { expPacks, expThings, FREE, isSold } from './packs';

const TEXTS = { ends: 'HĐ Kết Thúc Sau: %1', buy: '%1K Xu Mua Ngay', free: 'Nhận', picture: 'expflashbuy/%1.png' };
/**
 * A missing name is returned as it is, so no path without a file name gets built.
 */
const pictureOf = (name = ''): string => name && StringUtils.format(TEXTS.picture, name);
const Told = { state: 1, goAhead: 3 } as const;

/** Experience for some hours; the first gift is free, and what lies in them goes by the level. */
export class ExpSale implements FlashSale {
  /**
   * Milliseconds; 0 until a state answer has come, which leaves the occasion without a window.
   */
  private endMs = 0;
  private taken = 0;

  readonly occasions = [
    new Occasion({
      fun: GameFunNumber.EXPFLASHBUY,
      name: 'Mua Chớp Nhoáng EXP',
      desc: 'Cấp càng cao, trong gói càng nhiều.',
      infotype: 2,
      panel: PACKS_PAGE,
      window: () => (this.endMs ? { startTime: 0, endTime: this.endMs } : undefined),
      banner: { time: untilEnd(TEXTS.ends) },
      lines: () =>
        expPacks
          .rows()
          .filter(isSold)
          .map((row) => {
            const items = expThings(row, { level: Game.player.level, rebirth: 0 });
            return {
              words: row.id === FREE ? 'Quà Tặng' : `Gói EXP ${row.id - 1}`,
              calls: row.id === FREE,
              skins: { ground: pictureOf(row.backgroundname), title: pictureOf(row.giftbagname) },
              // Room is asked for as the fullest pack needs it.
              parts: [
                {
                  items,
                  cells: rewardsOf(row.item).length,
                  isGone: this.has(row.id),
                  label: row.id === FREE ? TEXTS.free : StringUtils.format(TEXTS.buy, row.price ?? 0),
                  send: () => this.request(row.id),
                  ...(row.id !== FREE && { brings: items }),
                },
              ],
            };
          }),
    }),
  ];

  start(): void {
    Common.evtMgr.listen(ModuleEvent.expFlashBuy_onQuery, this, this.onAnswer);
  }

  ask(): void {
    Game.commander.msgAction.toQueryExpFlashBuy();
  }

  private has(gift: number): boolean {
    // Gift n is bit n - 1 of the mask: with taken at 5, gift 3 tests 1 << 2 = 4 and is gone, while
    // gift 2 tests 2 and is still to be had.
    return (this.taken & (1 << (gift - 1))) !== 0;
  }

  /** Money is taken only once the server says so. */
  private request(gift: number): void {
    if (gift === FREE) this.takeFree();
    else Game.commander.msgAction.expFlashBuy_toBuy(gift);
  }

  private takeFree(): void {
    Game.commander.msgAction.expFlashBuy_awardFree();
    // The claim changes nothing here; the answer to this query brings the mask in which the gift
    // is marked.
    this.ask();
  }

  private onAnswer({ param1, param2, param3, param4 }: ActionAnswer): void {
    // param2 is a gift number in a go-ahead but the end time in a state answer, so the kind must
    // be settled before it is read.
    if (param1 === Told.goAhead) return this.pay(param2);
    if (param1 !== Told.state) return;
    this.endMs = TimeUtils.millSecondByTimeString(param2, 'YYYYMMDDhhmmss');
    this.taken = param3;
    // At once: its window may open with this very answer, and would find nothing on sale.
    this.occasions[0].refresh();
    if (param4 === 1) openUnasked('flashsales', 'ExpFlashBuyDialog', () => void DialogUtils.show(GameFunNumber.EXPFLASHBUY));
  }

  private pay(gift: number): void {
    const row = expPacks.row(gift);
    // An unknown row or a gift already in the mask ends here, before any charge.
    if (!row || this.has(gift)) return;
    if (gift === FREE) this.takeFree();
    else if (isSold(row)) Logics.daBaoBiLogic.toCharge(row.price ?? 0, row.giftid, inMoney(row.price ?? 0), GameFunNumber.EXPFLASHBUY);
  }
}
