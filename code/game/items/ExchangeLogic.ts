import { Followed } from '#game/data/Followed';
import { numbers } from '#game/data/numbers';
import { maybeNum, num, type RowOf, table } from '#game/data/table';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { choose } from '#game/net/once';
import { heldAmount } from '#game/shop/costs';
import type { Goods } from '#game/shop/UnrushInfo';
import { ItemResource } from './ItemResource';

export const pointGoods = table('exchangeshop', {
  id: num, itemtype: num, itemnum: maybeNum, scoreneed: num, sort: maybeNum, sortc: maybeNum, displayorder: maybeNum, islimit: maybeNum, maxbuynum: maybeNum,
});

/** Something that is given for points. */
export interface ExchangeVo {
  id: number;
  itemType: number;
  /** One where it is not given. */
  itemNum?: number;
  scoreNeed: number;
  /** Whose points are paid. */
  sort: number;
  /** -1 or nothing: no limit. Else so often a day. */
  maxBuyNum?: number;
  /** The group that lists it, and its place there. */
  sortc?: number;
  displayOrder?: number;
}

/** How often a day an offer can be had; -1 for any number. `maxbuynum` counts only beside `islimit`. */
export const limitOf = ({ islimit, maxbuynum = -1 }: RowOf<typeof pointGoods>): number => (islimit ? maxbuynum : -1);

/** The points of each sort. */
export const pointsOf: Readonly<Record<number, number | undefined>> = { 1: ItemResource.SPECIAL_XIANZHANSCORE, 2: ItemResource.SPECIAL_EVENTSCORE };

/** Buys so many; offer 0 asks how it stands. Answers tell an offer and how often it was bought today; or, with a 1 behind them, a sort of points and how many there are. */
export const EXCHANGE = numbers.additions.action + 34;

/** What points can be exchanged for. */
export class ExchangeLogic extends LogicBase {
  readonly exchangeDatas: Record<number, ExchangeVo> = {};
  /** By group, in the order in which they are shown. */
  readonly exchangeDatasbySort: Record<number, ExchangeVo[]> = {};
  private readonly waresSellData: Record<number, number | undefined> = {};
  private readonly followed = new Followed<'bought'>();

  override loginOk(): void {
    if (this._isLoginOk) return;
    for (const row of pointGoods.rows()) {
      const { id, itemtype, itemnum = 1, scoreneed, sort = 0, sortc = 0, displayorder = 0 } = row;
      const offer: ExchangeVo = {
        id,
        itemType: itemtype,
        itemNum: itemnum,
        scoreNeed: scoreneed,
        sort,
        sortc,
        displayOrder: displayorder,
        maxBuyNum: limitOf(row),
      };
      this.exchangeDatas[id] = offer;
      (this.exchangeDatasbySort[sortc] ??= []).push(offer);
    }
    for (const group of Object.values(this.exchangeDatasbySort)) group.sort((a, b) => (a.displayOrder ?? 0) - (b.displayOrder ?? 0));
  }

  /** Limits count by the day. */
  protected override newDay(): void {
    for (const id of Object.keys(this.waresSellData)) this.waresSellData[Number(id)] = 0;
    this.followed.changed('bought');
  }

  getScoreHas(sort: number): number {
    return heldAmount(pointsOf[sort] ?? 0);
  }

  onBought(id: number, count: number): void {
    this.waresSellData[id] = count;
    this.followed.changed('bought');
  }

  exchangeItem(id: number, count: number): void {
    choose(() => Game.commander.msgAction.sendNumbers(EXCHANGE, [id, count]));
  }

  /** What a group offers, as shops sell it. */
  goods(group: number): Goods[] {
    this.followed.read('bought');
    return (this.exchangeDatasbySort[group] ?? []).map(({ id, itemType, itemNum = 1, maxBuyNum = -1, scoreNeed, sort }) => ({
      itemTypeId: itemType, num: itemNum, price: [{ item: pointsOf[sort] ?? 0, num: scoreNeed }],
      left: maxBuyNum < 0 ? undefined : Math.max(0, maxBuyNum - (this.waresSellData[id] ?? 0)), send: (count) => this.exchangeItem(id, count),
    }));
  }
}
