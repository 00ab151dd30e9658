/*
 * Sells a few products within a limited time that the server sets. An answer to the query brings
 * the end, the subject of the offer and a mask of what was bought; window and lines are derived
 * from these. Call start before ask, or the answer finds no listener.
 */
import { cellsFor } from '#game/activity/CommonActivityRewardData';
import { Occasion } from '#game/activity/Occasion';
import { PACKS_PAGE } from '#game/activity/contentTypes';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { once, UNANSWERED } from '#game/net/once';
import { TimeUtils } from '#game/utils/TimeUtils';
import { type FlashSale, inMoney } from './FlashSale';
import { CHANCE, type Chance, chanceThings } from './packs';

const Act = { query: 1, begun: 2 } as const;
const HOUR_MS = 3_600_000;

/** An offer that stands for twelve hours: gear for one place, or what a worn piece becomes next. */
export class ChanceSale implements FlashSale {
  /**
   * 0 means no offer, and then there is no window.
   */
  private endMs = 0;
  private bought = 0;
  private chance: Chance = { piece: 0, position: 0, recipe: 0 };

  readonly occasions = [
    new Occasion({
      fun: GameFunNumber.CHANCEBUY,
      name: 'Cơ Duyên',
      desc: `Chỉ trong ${CHANCE.hours} giờ, mỗi phần một lần.`,
      infotype: 2,
      panel: PACKS_PAGE,
      // Only the end is sent; the start is reckoned back from it by CHANCE.hours.
      window: () => (this.endMs ? { startTime: this.endMs - CHANCE.hours * HOUR_MS, endTime: this.endMs } : undefined),
      lines: () => {
        const things = chanceThings(this.chance, { level: Game.player.level, rebirth: 0 });
        // The index i links a product to its price, its bit in bought and its number i + 1 in the
        // message, so products and prices must keep the same order. Products without items are
        // left out, but the others keep their index.
        return CHANCE.products.flatMap((product, i) => {
          const items = things[product];
          if (!items) return [];
          // Buying does not set the bit here; the entry is gone only after an answer brings it.
          const send = (): void => {
            Logics.daBaoBiLogic.toCharge(CHANCE.prices[i], product, inMoney(CHANCE.prices[i]));
            // Tells that a payment has begun.
            once(() => Game.commander.msgAction.toChanceBuy(Act.begun, i + 1), UNANSWERED);
          };
          return [
            {
              words: itemTypes.row(items[0].item)?.name ?? '',
              calls: false,
              note: 'Hạn mua: 1 lần',
              parts: [{ items, brings: items, cells: cellsFor(items), isGone: (this.bought & (1 << i)) !== 0, label: inMoney(CHANCE.prices[i]), send }],
            },
          ];
        });
      },
    }),
  ];

  start(): void {
    Common.evtMgr.listen(ModuleEvent.onQueryChanceBuy, this, this.onAnswer);
  }

  ask(): void {
    Game.commander.msgAction.toChanceBuy(Act.query);
  }

  private onAnswer({ param1, param2, param3, param4, param5, param6 }: ActionAnswer): void {
    // Answers to other actions would overwrite the offer with fields of another meaning.
    if (param1 !== Act.query) return;
    this.endMs = TimeUtils.millSecondByTimeString(param2, 'YYYYMMDDhhmmss');
    this.chance = { piece: param3, position: param4, recipe: param5 };
    // Bit 0 is the first product: 0b10 means that only the second was bought.
    this.bought = param6;
    this.occasions[0].dataChanged();
  }
}
