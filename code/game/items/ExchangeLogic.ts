import { maybeNum, num, table } from '#game/data/table';
import { LogicBase } from '#game/LogicBase';
import { WorldEvent } from '#game/WorldEvent';

const offers = table('exchangeshop', {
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
  /** -1 or nothing: no limit. */
  maxBuyNum?: number;
  /** The group that lists it, and its place there. */
  sortc?: number;
  displayOrder?: number;
}

/** What points can be exchanged for. */
export class ExchangeLogic extends LogicBase {
  override interesting = WorldEvent.loginOk;

  readonly exchangeDatas: Record<number, ExchangeVo> = {};
  /** By group, in the order in which they are shown. */
  readonly exchangeDatasbySort: Record<number, ExchangeVo[]> = {};

  override loginOk(): void {
    super.loginOk();
    if (this._isLoginOk) return;
    for (const row of offers.rows()) {
      const { id, itemtype, itemnum = 1, scoreneed, sort = 0, sortc = 0, displayorder = 0, maxbuynum = -1 } = row;
      const offer: ExchangeVo = { id, itemType: itemtype, itemNum: itemnum, scoreNeed: scoreneed, sort, sortc, displayOrder: displayorder, maxBuyNum: maxbuynum };
      this.exchangeDatas[id] = offer;
      (this.exchangeDatasbySort[sortc] ??= []).push(offer);
    }
    for (const group of Object.values(this.exchangeDatasbySort)) group.sort((a, b) => (a.displayOrder ?? 0) - (b.displayOrder ?? 0));
  }
}
