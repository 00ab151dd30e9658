import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { isForOthers } from '#game/items/ItemStores';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { askPlayer } from '#game/module/screens';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, gives } from '#game/net/FeatureHandler';
import { choose, once } from '#game/net/once';
import { int64 } from '#game/net/record';
import { heldAmount } from '#game/shop/costs';
import { GuildPart } from './GuildPart';
import { MARKET_COIN, MARKET_ROSE, MarketAct, marketBuy, marketState, MOST_EARNED } from './MarketRecords';
import { XianmengEName } from './XianmengEName';
import { XianmengStringTable as T } from './XianmengStringTable';

/** Members sell gear to the guild and buy that of others, all for one coin. */
export class GuildMarket extends GuildPart {
  readonly fun = F.XIANMENGMARKET;
  readonly screen = 'xianmeng.XianMengMarketDialog';
  /** It only says that there is something new. */
  override readonly isNews = true;
  override readonly dots = new Dots(this.fun, { better: () => this.marketRed() }, XianmengEName.bubblerefresh);

  /** By the rank of a piece: its price, and what a sale earns. */
  marketInfo: readonly { buy: number; sell: number }[] = [];
  /** Earned today by selling. */
  hasGetNum = 0;
  readonly equipLevel = [101, 401, 701, 1001, 1301, 1601, 1901, 2201] as const;

  protected readonly answers: Answers = {
    [Commands.MSG_GANG]: byAct({
      [MarketAct.query]: gives(marketState, ({ hasGetNum, prices }) => {
        this.hasGetNum = hasGetNum;
        this.marketInfo = prices;
        this.changed();
      }),
      [MarketAct.gone]: gives(int64, (id) => {
        Logics.itemLogic.itemGangMarket.delete(id);
        this.changed();
      }),
    }),
  };

  override start(): void {
    super.start();
    Common.evtMgr.listen(ItemEvents.ITEM_MARKET_CHANGE, this, this.changed);
  }

  override query(): void {
    this.empty();
    this.askState();
  }

  private askState(): void { this.ask(Commands.MSG_GANG, MarketAct.query); }

  override left(): void {
    this.empty();
    this.changed();
  }

  /** What was sold while the line was down is not told again. */
  private empty(): void {
    const { itemGangMarket } = Logics.itemLogic;
    for (const id of Object.keys(itemGangMarket.container)) itemGangMarket.delete(Number(id));
  }

  // ---- questions

  /** The step of gear that suits the player. */
  getMaxEquipLevel(): number {
    return this.equipLevel.findLast((level) => level <= Game.player.level) ?? this.equipLevel[0];
  }

  /** Those that suit the player first, then by rank. */
  get goods(): Item[] {
    const suits = this.getMaxEquipLevel();
    const isSuited = ({ typeData }: Item): boolean => typeData.reqlevel === suits;
    return Object.values(Logics.itemLogic.itemGangMarket.container).sort((a, b) => Number(isSuited(b)) - Number(isSuited(a)) || b.rank - a.rank);
  }

  /** Gear of the pack, what would be missed least first. */
  getCanCellEquip(): Item[] {
    return Object.values(Logics.itemLogic.itemPack.container)
      .filter((item) => item.isPlayerEquip() && isForOthers(item) && this.earns(item) > 0).sort((a, b) => a.rank - b.rank || a.id - b.id);
  }

  price(item: Item): number { return item.itemTypeId === MARKET_ROSE.item ? MARKET_ROSE.price : (this.marketInfo[item.rank]?.buy ?? 0); }
  earns(item: Item): number { return this.marketInfo[item.rank]?.sell ?? 0; }

  /** Something better than what the player wears, that he can pay. */
  marketRed(): boolean {
    const held = heldAmount(MARKET_COIN);
    return held > 0 && this.goods.some((item) => this.price(item) <= held && Logics.itemLogic.checkIsBatter(item));
  }

  // ---- wishes

  buy(item: Item): void {
    if (heldAmount(MARKET_COIN) < this.price(item)) return Logics.messageLogic.showSystemTips(T.tooFewTickets);
    if (Logics.itemLogic.checkPackageCount(1, 'tell')) this.toBuyMarketEquip(item.itemTypeId === MARKET_ROSE.item ? MARKET_ROSE.item : item.id);
  }

  /** What they would earn together today. */
  earnsNow(items: readonly Item[]): number {
    return Math.max(0, Math.min(MOST_EARNED - this.hasGetNum, this.worth(items)));
  }

  private worth(items: readonly Item[]): number { return items.reduce((sum, item) => sum + this.earns(item), 0); }

  /** Asks before a sale that would earn less than it is worth, and tells `sold` when he agrees. */
  sell(items: readonly Item[], sold?: () => void): void {
    const room = MOST_EARNED - this.hasGetNum;
    const sell = (): void => {
      items.forEach(({ id }) => this.toSellMarketEquip(id));
      sold?.();
    };
    if (room >= this.worth(items)) sell();
    else askPlayer(room <= 0 ? T.noTicketsLeft : T.fewTicketsLeft, (yes) => void (yes && sell()), { key: F.XIANMENGMARKET });
  }

  toBuyMarketEquip(what: number, count = 1): void {
    choose(() => this.request(Commands.MSG_GANG, marketBuy, { what, count }, MarketAct.buy), undefined, Commands.MSG_ITEM);
  }
  toSellMarketEquip(id: number): void {
    once(() => this.ask(Commands.MSG_GANG, MarketAct.sell, id), Commands.MSG_ITEM);
    // How much of the day's limit is left.
    frames.callLater(this, this.askState);
  }

  private changed(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(XianmengEName.marketChange);
  }
}
