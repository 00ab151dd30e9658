import { listOf } from '#engine/counts';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { maybeNum, maybeText, num, table } from '#game/data/table';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { itemTypeRow, itemTypes } from '#game/items/itemTables';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { Goods } from '#game/shop/UnrushInfo';
import { celebrate, draw, type Hunt } from './Hunt';
import { forgetStores, huntStore } from './HuntStore';
import { followWinners, forgetParts } from './winners';

/** What there is to win, and in how many of a hundred draws. */
export const huntPrizes = table('xunbaopool', { id: num, item: num, num: maybeNum, rate: maybeText });

const STORE = 11;
const KEY = 97000001;
const TOP_COLOR = 7;
const Ask = { goods: 1, exchange: 2 } as const;

/** One thing that was won, and its place among the prizes on show. */
export interface Drawn {
  type: number;
  index: number;
}

/** Something to be had for points. */
export interface MallGoods {
  id: number;
  /** "type*amount" */
  item: string;
  needpoint: number;
  note: string;
}

/** The treasure hunt that is always there, and what its points buy. */
export class XunBaoLogic extends LogicBase {
  /** The list of everybody who was lucky. */
  readonly goodluckyType = 104;
  readonly hunt: Hunt = {
    key: KEY, knb: 20, exp: 999, showsExp: true, ask: GameFunNumber.XUNBAO, store: huntStore(STORE), keepsGear: 'told', lists: [0, this.goodluckyType],
    prizes: () => huntPrizes.rows().map(({ item, num: amount, rate }) => ({ item, num: amount || 1, rate })),
    send: (count) => Game.commander.msgAction.toDivination(1, count),
  };
  private goods: readonly MallGoods[] = [];

  constructor() {
    super();
    followWinners();
  }

  override loginOk(): void {
    forgetStores();
    forgetParts();
    this.queryDivinationPack();
    this.queryDivinationShop(Ask.goods, 0, 0, 0);
  }

  get scoreNum(): number {
    return Logics.commonLogic.xunBaoScore;
  }

  lottery(count: number, begin?: (send: () => void) => void): void {
    draw(this.hunt, count, begin);
  }

  /** The prizes that wait in the store. */
  awardArr(): readonly Item[] {
    return this.hunt.store!.list;
  }

  buyMallData(): readonly MallGoods[] {
    return this.goods;
  }

  /** The same as goods that any shop page shows. */
  mall(): Goods[] {
    return this.goods
      .filter(({ item }) => itemTypeRow(Number(item.split('*')[0])))
      .map(({ id, item, needpoint, note }) => {
        const [itemTypeId, amount = 1] = item.split('*').map(Number);
        return {
          itemTypeId,
          num: amount,
          note,
          price: [{ item: ItemResource.SPECIAL_XUNBAOSCORE, num: needpoint }],
          cells: 1,
          send: (count) => this.queryDivinationShop(Ask.exchange, id, count, 0),
        };
      });
  }

  outItemAll(): void { this.hunt.store!.takeAll(); }
  queryOutItem(itemId: number): void { this.hunt.store!.takeOut(itemId); }
  extractionItem(): void { this.hunt.store!.recycle(); }
  queryDivinationPack(): void { this.hunt.store!.query(); }
  queryDivinationShop(kind: number, goods: number, value1: number, value2: number): void {
    Game.commander.msgAction.queryDivinationShop(kind, goods, value1, value2);
  }

  /** "a b 123 1 456 10 c": between two fields in front and one behind stand the prizes, each with its place on show. */
  onDivinationString(text: string): void {
    const fields = text.split(' ').slice(2, -1).map(Number);
    const drawn = listOf(Math.floor(fields.length / 2), (i): Drawn => ({ type: fields[2 * i], index: fields[2 * i + 1] - 1 }));
    this.queryDivinationPack();
    this.queryDivinationShop(Ask.goods, 0, 0, 0);
    celebrate(drawn.map(({ type, index }) => ({ item: type, num: huntPrizes.rows()[index]?.num || 1 })), (type) => itemTypes.row(type)?.color === TOP_COLOR);
    Common.evtMgr.dispatch(ModuleEvent.xunBaoDrawn, drawn);
    Common.evtMgr.dispatch(ModuleEvent.realmfinshonecondition);
  }

  /** The points, then what they buy: "120|1,960000010*5,30,note|..." */
  onShop(text: string): void {
    const [score, ...goods] = text.split('|');
    this.goods = goods.filter(Boolean).map((entry) => {
      const [id, item, needpoint, note = ''] = entry.split(',');
      return { id: Number(id), item, needpoint: Number(needpoint), note };
    });
    Logics.commonLogic.xunBaoScore = Number(score) || 0;
  }
}
