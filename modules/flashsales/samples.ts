/*
 * Builds sample states of the sales' screens, keyed by view and then by a description. Most make a
 * new sale, feed it answers as the server would give them, and hand back the page of one offer.
 * The states of the great book also overwrite methods on the shared Logics.funnyActLogic and do
 * not put them back.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { recipes } from '#game/items/recipes';
import { Logics } from '#game/Logics';
import { TimeUtils } from '#game/utils/TimeUtils';
import type { ScreenStates } from '#game/ui/screenSamples';
import { BookDiscount } from './BookDiscount';
import { BookSteps } from './BookSteps';
import { ChanceSale } from './ChanceSale';
import { ExpSale } from './ExpSale';
import type { FlashSale } from './FlashSale';
import { PearlSale } from './PearlSale';
import { SpiritSale } from './SpiritSale';

/** A sale of its own that has been told all this, and the page of one of its offers. */
function told(sale: FlashSale, answers: readonly (readonly number[])[], offer = 0): { data: object } {
  const { onAnswer } = sale as never as { onAnswer(answer: object): void };
  // Values become param1, param2 and so on: [2, 1, 15, 3] gives param4 = 3. The answers go in
  // order, and `call` keeps the sale as `this`.
  for (const answer of answers) onAnswer.call(sale, Object.fromEntries(answer.map((value, i) => [`param${i + 1}`, value])));
  const data = sale.occasions[offer];
  data.checkRewardCanGain();
  return { data };
}

/** YYYYMMDDhhmmss. */
function inHours(hours: number): number {
  // Packs by arithmetic, so small parts keep two digits: year 2025 and month 3 give 100 * 2025 + 3
  // = 202503.
  const { year, month, day, hour, min, sec } = TimeUtils.timesToZone(Common.timMgr.serverTime + hours * 3_600_000);
  return [month, day, hour, min, sec].reduce((packed, part) => 100 * packed + part, year);
}

/** How else they may stand. */
export const states: ScreenStates = {
  ActivityPacksView: {
    'of a spirit beast two were bought for KNB': () => told(new SpiritSale(), [[2, 1, 15, 3, inHours(-1)], [2, 2, 3, 1, inHours(-1)]], 1),
    'of a spirit beast all were bought for KNB': () => told(new SpiritSale(), [[2, 1, 15, 7, inHours(5)]]),
    'gear for a place is sold': () => told(new ChanceSale(), [[1, inHours(7), 0, 3, 0, 0]]),
    'what he wears can become more': () => {
      // Both itemtype and needitem2 must be set, as chanceThings drops a product whose item is 0.
      // If no recipe fits, this throws.
      const { id, needitem1 = 0 } = recipes.rows().find((row) => row.itemtype && (row.needitem1 ?? 0) > 100_000_000 && row.needitem2)!;
      return told(new ChanceSale(), [[1, inHours(7), needitem1, 0, id, 2]]);
    },
    'he has taken the free experience and bought some': () => told(new ExpSale(), [[1, inHours(30), 3]]),
    'the second pearls are sold': () => told(new PearlSale(() => {}), [[1, inHours(-1), inHours(40)]], 1),
    'the great book is cheaper for a minute more': () => discount(1),
    'the great book was bought as often as it is cheaper': () => discount(2),
    'the great book costs its full price': () => {
      assign(Logics.funnyActLogic, { getTime: () => undefined });
      return told(new BookDiscount(), []);
    },
  },
  ActivityListView: {
    'of the steps to skill books two are taken': () => {
      const sale = new BookSteps();
      // Bits 0 and 2 are set, so two steps are taken and the one between is not. This answer is a
      // plain number, so `told` cannot pass it.
      sale.onAnswer(0b101);
      const [data] = sale.occasions;
      data.checkRewardCanGain();
      return { data };
    },
  },
};

/** Its activity sells two at 77K Xu, of which so many are bought, and ends in a minute. */
function discount(hasNum: number): { data: object } {
  const row = { limit: 2, hasNum, condition: '77', condition1: '903' };
  // One second over the minute, so a whole minute is still left when the page is drawn.
  const endTime = Common.timMgr.serverTime + 61_000;
  assign(Logics.funnyActLogic, { getTime: () => ({ startTime: 0, endTime }), recordOf: () => ({ follow: () => ({ rewards: () => [row] }) }) } as object);
  return told(new BookDiscount(), []);
}
