import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import { ActHubsModule } from '#game/activity/actHub';
import { functionRules } from '#game/activity/activityRules';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActionId } from '#game/net/ActionId';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { BookDiscount } from './BookDiscount';
import { BookSteps } from './BookSteps';
import { ChanceSale } from './ChanceSale';
import { ExpSale } from './ExpSale';
import type { FlashSale } from './FlashSale';
import { PearlAction } from './actions';
import { PearlSale } from './PearlSale';
import { SpiritSale } from './SpiritSale';
import { saleWindows } from './saleWindows';

class FlashSalesProxy extends FeatureHandler {
  protected readonly answers = {};
  readonly steps = new BookSteps();
  readonly pearls = new PearlSale(() => this.act(PearlAction));
  override readonly actions = {
    [PearlAction]: (answer: Parameters<PearlSale['onAnswer']>[0]) => this.pearls.onAnswer(answer),
    [ActionId.GiveskillbookGetaward]: ({ param1 }: { param1: number }) => this.steps.onAnswer(param1),
  };
}

export const proxy = new FlashSalesProxy();

const closed = {
  'HĐ chưa mở!': [F.EXPFLASHBUY, F.BAOZHUXIANSHI1, F.BAOZHUXIANSHI2],
  'HĐ đã kết thúc': [F.CHANCEBUY],
  'Sự kiện chưa đến thời gian mở!': [F.GIVESKILLBOOK],
  'Hoạt động đã kết thúc!': [F.FIRSTJINSHENACT1, F.FIRSTJINSHENACT2, F.FIRSTJINSHENACT3, F.FIRSTJINSHENACT4],
};
for (const [words, functions] of Object.entries(closed)) for (const fun of functions) functionRules[fun] = { closed: words };
closed['Hoạt động đã kết thúc!'].forEach((fun, i) => assign(functionRules[fun]!, { titlePicture: `firstjinshenact/img_jscq_bt${i + 1}.png` }));
// They run for some hours.
for (const fun of [F.EXPFLASHBUY, F.CHANCEBUY]) assign(functionRules[fun]!, { counts: 'hours' });

/** Sales that keep their own times: each is an occasion in a window of the usual shape. */
class FlashSalesModule extends ActHubsModule {
  private readonly sales: readonly FlashSale[] = [new ExpSale(), proxy.pearls, new ChanceSale(), new SpiritSale(), new BookDiscount(), proxy.steps];
  override readonly occasions = this.sales.flatMap(({ occasions }) => occasions);

  constructor() {
    super('flashsales', saleWindows);
  }

  protected override registerEvent(): void {
    super.registerEvent();
    // The days of the golden bodies come in a text of their own.
    this.listen(ModuleEvent.firstjinshenAct_onOpen, (text) => { if (text.includes('|')) Logics.funnyActLogic.onFirstJinShenActivityInfoBack(text); });
    // The script has come with the first of its functions; others open later.
    this.listen(ModuleEvent.distribute_open, this.askOpened);
    this.listen(ModuleEvent.paid, this.ask);
    for (const sale of this.sales) sale.start?.();
  }

  protected override newDay(): void { this.ask(); }

  /** A window has been opened. */
  seen(fun: number): void {
    for (const sale of this.sales) sale.seen?.(fun);
  }

  /** Functions open many at a time: the sale that they share asks once. */
  private askOpened(fun: number): void {
    const sale = this.sales.find(({ occasions }) => occasions.some((one) => one.fun === fun));
    if (sale?.ask) frames.callLater(sale, sale.ask);
  }

  private ask(): void {
    Game.commander.msgAction.toQueryFirstJinShenActOpen();
    for (const sale of this.sales) sale.ask?.();
  }
}

export const module = new FlashSalesModule();
