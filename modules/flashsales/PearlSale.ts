/*
 * Offers two pearl packs for KNB, each as an occasion with its own end time. The query is handed
 * in as ask, and its answer arrives through onAnswer, which replaces the mask of purchases and
 * both ends before it tells the occasions of the change. Position ties the parts together: index i
 * picks the function, the end, bit i of the mask and the table row with id i + 1.
 */
import { Occasion } from '#game/activity/Occasion';
import { PACKS_PAGE } from '#game/activity/contentTypes';
import { inKnb } from '#game/activity/sales';
import { untilEnd } from '#game/activity/timeLeft';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { TimeUtils } from '#game/utils/TimeUtils';
import type { FlashSale } from './FlashSale';
import { pearls } from './packs';

const FUNCTIONS = [GameFunNumber.BAOZHUXIANSHI1, GameFunNumber.BAOZHUXIANSHI2];

/** EXP pearls for KNB: two offers, each with an end of its own, and bought once. */
export class PearlSale implements FlashSale {
  private ends: readonly number[] = [0, 0];
  private bought = 0;

  constructor(readonly ask: () => void) {}

  readonly occasions = FUNCTIONS.map(
    (fun, i) =>
      new Occasion({
        fun,
        name: `Châu EXP ${i + 1}`,
        desc: 'Mỗi người một lần, hết giờ là hết bán.',
        infotype: 2,
        panel: PACKS_PAGE,
        // An end of 0, as before the first answer, gives no window.
        window: () => (this.ends[i] ? { startTime: 0, endTime: this.ends[i] } : undefined),
        banner: { time: untilEnd('Còn: %1') },
        lines: () =>
          pearls
            .rows()
            .filter(({ id, price, items }) => id === i + 1 && price > 0 && items)
            .map(({ id, items, price }) => {
              const things = rewardsOf(items);
              return {
                words: 'Châu EXP',
                calls: false,
                parts: [
                  {
                    items: things,
                    cells: things.length,
                    price: inKnb(String(price)),
                    ask: fun,
                    isGone: (this.bought & (1 << i)) !== 0,
                    send: () => this.buy(id),
                  },
                ],
              };
            }),
      }),
  );

  private buy(offer: number): void {
    Game.commander.msgAction.toBuyBaoZhuXianShi(offer);
    // Buying leaves the local mask alone; this query brings the new one.
    this.ask();
  }

  /** Which were bought, and when each ends. */
  onAnswer({ param1, param2, param3 }: Pick<ActionAnswer, 'param1' | 'param2' | 'param3'>): void {
    // A mask: 2 marks the second offer alone, since 2 & (1 << 1) is 2 and 2 & (1 << 0) is 0.
    this.bought = param1;
    this.ends = [param2, param3].map((end) => TimeUtils.millSecondByTimeString(end, 'YYYYMMDDhhmmss'));
    for (const occasion of this.occasions) occasion.dataChanged();
  }
}
