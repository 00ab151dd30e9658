/*
 * Offers a weekly hunt as three occasions that share one span of time: the draws, gifts for their
 * number, and a shop paid in points. Its state arrives as text in `onTold`, which stores the
 * counts and then has the occasions read them again. Presses only send requests, and `take` adds a
 * question for the state so that the result becomes visible. Until the first state is told there
 * is no span of time.
 */
import { goal, Occasion, takenLast } from '#game/activity/Occasion';
import { bitOf } from '#game/activity/words';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { Hunt } from '#game/draws/Hunt';
import { huntStore } from '#game/draws/HuntStore';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { shortOf } from '#game/shop/costs';
import type { Goods } from '#game/shop/UnrushInfo';
import type { Shop } from '#game/ui/shop/GoodsView';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { KEY, LISTS, PRICE, STORE, Told, WeekAct, weekAwards, weekGoods, weekPrizes } from './week';

const { VLXUNBAO: fun } = GameFunNumber;

/** The treasure hunt of the week: draws, what so many of them bring, and what their points buy. The server tells from which day until which it runs. */
class VLXunBaoModule extends ModuleBase {
  xunbaoTimes = 0;
  private weekAwardMask = 0;
  private shopBuyTimes: readonly number[] = [];
  private times: { startTime: number; endTime: number } | undefined;

  readonly hunt: Hunt = {
    scene: 'blackKeep',
    key: KEY, ...PRICE, ask: fun, lists: LISTS,
    // Looked up at each use and not when the module is built.
    get store() { return huntStore(STORE); },
    prizes: () => weekPrizes.rows().map(({ item, num = 1, rate }) => ({ item, num, rate })),
    send: (count) => this.ask(WeekAct.draw, count),
    askWinners: () => this.askWinners(),
  };
  /**
   * Passed as a function because the times are told later. It must stand above `occasions`, whose
   * initializer reads it.
   */
  private readonly window = () => this.times;
  override readonly occasions = [
    new Occasion({
      fun, id: fun, name: 'Tầm Bảo Tuần', window: this.window, panel: 'common.HuntView', hunt: ({ endTime }) => ({ ...this.hunt, endTime }),
      // At most 2: one for anything in the store and one for any keys, however many there are.
      more: () => Number(huntStore(STORE).count > 0) + Number(Logics.itemLogic.itemPack.countOf(KEY) > 0),
    }),
    new Occasion({
      fun, id: fun + 1, name: 'Quà Tuần', desc: 'Tầm bảo càng nhiều trong tuần, quà càng lớn.', window: this.window, order: takenLast,
      // Ids count from 1 and the bits of the mask from 0, so award 3 is looked up at place 2.
      lines: () =>
        weekAwards.rows().map(({ id, num, item = '' }) =>
          goal({
            words: `Tầm bảo ${num} lần trong tuần`,
            have: this.xunbaoTimes,
            need: num,
            prize: item,
            isTaken: this.weekAwardHasGet(id - 1),
            take: () => this.take(WeekAct.award, id),
          }),
        ),
    }),
    new Occasion({
      fun, id: fun + 2, name: 'Đổi Điểm', window: this.window, panel: 'common.GoodsView',
      data: () =>
        ({
          coin: ItemResource.SPECIAL_VLXUNBAOSCORE,
          name: 'Đổi Điểm',
          note: 'Mỗi lần tầm bảo được 1 điểm.',
          perPage: 6,
          goods: () => this.goods(),
        }) satisfies Shop,
      more: () => this.goods().filter(({ calls }) => calls).length,
    }),
  ];

  protected override newDay(): void { this.ask(WeekAct.state); }

  weekAwardHasGet(place: number): boolean {
    return bitOf(this.weekAwardMask, place) === 1;
  }

  protected override registerUI(): void {
    DialogUtils.register(fun, 'vlxunbao.VLXunBaoDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.vlxunbaoquerystr, this.onTold);
  }

  /** "1|draws|…|awards taken|points|bought|first day|last day", or "2|…|type-amount|…" */
  private onTold(text: string): void {
    // The first part tells the kind, and the places below are counted without it.
    const [kind, ...fields] = text.split('|');
    if (kind === Told.state) {
      const [draws, , mask, points, bought, from, to] = fields;
      const [startTime, lastDay] = [from, to].map((day) => TimeUtils.millSecondByTimeString(day, 'YYMMDD'));
      this.xunbaoTimes = Number(draws);
      this.weekAwardMask = Number(mask);
      // The counts are parted by spaces, in the order of the shop's rows: "2 0 1" means two of the
      // first and one of the third.
      this.shopBuyTimes = bought.split(' ').map(Number);
      // The last day belongs to the hunt, so a day is added to its start: one from Monday to
      // Sunday ends as the next Monday begins.
      this.times = { startTime, endTime: lastDay + DAY_MS };
      Logics.commonLogic.vlXunBaoScore = Number(points);
    } else if (kind === Told.won && fields.length > 1) {
      // The first field is no prize and is left out; without a second one no window opens.
      openShared('CommonAwardDialog', fields.slice(1));
      // The player may stand among the winners now.
      this.askOwn();
    }
    this.hunt.store!.query();
    // Comes after the fields are set, because the occasions read them through their functions.
    for (const occasion of this.occasions) occasion.dataChanged();
  }

  private goods(): Goods[] {
    // Rows without a reward drop out of the result, but `i` still counts them. It must remain the
    // row's own place, since it finds the bought count and is sent to the server.
    return weekGoods.rows().flatMap(({ item = '', point, limit }, i) => {
      const [goods] = rewardsOf(item);
      if (!goods) return [];
      const { item: itemTypeId, num } = goods;
      const price = [{ item: ItemResource.SPECIAL_VLXUNBAOSCORE, num: point }];
      // A limit of 5 with 2 bought leaves 3, and with 7 bought it leaves 0. No limit, or one of 0,
      // gives undefined, which counts as unlimited.
      const left = limit ? Math.max(0, limit - (this.shopBuyTimes[i] || 0)) : undefined;
      return {
        itemTypeId, num, price, cells: 1, left, calls: left !== 0 && !shortOf(price),
        // By its place in the shop, as the counts of what was bought are told.
        send: (count) => this.take(WeekAct.buy, i + 1, count),
      };
    });
  }

  private askWinners(): void {
    this.askOwn();
    this.ask(WeekAct.winners, 2);
  }

  /** The player's own list is asked for as that of a hunt before this one. */
  private askOwn(): void {
    Game.commander.msgAction.xianZhanXunBao_Msg(WeekAct.winners, 1);
  }

  /** What was taken is told with the state of the hunt. */
  private take(act: number, value: number, count?: number): void {
    // The act goes first, so that the state asked for after it can already contain it.
    this.ask(act, value, count);
    this.ask(WeekAct.state);
  }

  private ask(act: number, value?: number, count?: number): void {
    Game.commander.msgAction.toVLXunBao(act, value, count);
  }
}

export const module = new VLXunBaoModule();
