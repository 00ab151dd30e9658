import { claim, isReady } from '#game/activity/claim';
import { Common } from '#game/Common';
import { draw } from '#game/draws/Hunt';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { auctionModule } from '#modules/auction/AuctionModule';
import { GoodsKind, Listing } from '#modules/auction/AuctionRecords';
import { xianMengModule } from '#modules/xianmeng/XianMengModule';
import { activities, goods, offersOf, openFeatures, requests } from './families';
import { type deeds, inPack, oneOf } from './plays';
import { requestsOf } from './requestsOf';
import { WARE } from './ware';

let ids: number[][] | undefined;
/** What the rows of each table are called by. */
const tableIds = (): readonly number[][] =>
  (ids ??= Object.values(Game.jsons)
    .map((table) =>
      Object.keys(table as object)
        .map(Number)
        .filter((id) => id > 0),
    )
    .filter(({ length }) => length));

const asked = new Set<string>();
/** Others whom he has met, by their ids. */
export const people: number[] = [];

/* What a player gives and gets: shops, events and passes, draws, trades, his guild, and whatever else features can ask for. */

export const deals: typeof deeds = {
  'buy goods'(random) {
    const all = goods();
    const ready = all.filter(isReady);
    const from = ready.length && random(4) ? ready : all;
    // The price stands on the button.
    if (from.length) claim(oneOf(from, random), 1 + random(3), () => {});
  },
  'claim or buy in an event'(random) {
    const records = activities();
    if (!records.length) return;
    const offers = offersOf(oneOf(records, random));
    const ready = offers.filter(isReady);
    const from = ready.length && random(3) ? ready : offers;
    if (from.length) claim(oneOf(from, random), 1 + random(2), random(3) ? () => {} : undefined);
  },
  /** All at once, where a page has a button for that. */
  'take all of an event'(random) {
    const records = activities().filter(({ content }) => content.all);
    if (!records.length) return;
    const record = oneOf(records, random);
    record.content.all!(record);
  },
  /** With numbers that may mean something, or nothing; mostly what he has never asked for. */
  'ask for anything'(random) {
    const all = requests();
    const unasked = all.filter(([name]) => !asked.has(name));
    const value = (): number => {
      const kind = random(9);
      const item = kind < 2 ? oneOf([...inPack(), undefined], random) : undefined;
      if (item) return kind ? item.id : item.itemTypeId;
      if (kind === 2) return oneOf(oneOf(tableIds(), random), random);
      return kind === 3 && people.length ? oneOf(people, random) : random(kind === 4 ? 2000 : 6);
    };
    for (let asks = 1 + random(8); asks > 0; asks--) {
      const [[name, ask], values] = [oneOf(unasked.length && random(4) ? unasked : all, random), [value(), value(), value(), value()]];
      asked.add(name);
      try {
        for (let times = 1 + Number(!random(3)); times > 0; times--) ask(...values);
      } catch {
        // It wanted something else than numbers.
      }
    }
  },
  trade(random) {
    if (!Common.moduleMgr.hasModule('auction')) return;
    const { goods: { goods: others }, myGoodList } = auctionModule;
    const deed = random(4);
    const item = oneOf([...inPack().filter((one) => auctionModule.checkCanSale(one)), undefined], random);
    // What others sell is known once he has asked.
    if (deed === 0 || !others.length) auctionModule.toResetAndQueryAuctionhouseGoodsInfo(GoodsKind.all, 1 + random(3));
    else if (deed === 1 && item) auctionModule.toSell(item.id, Listing.leastPrice + random(1000), 1 + random(item.amount));
    else if (deed === 2 && others.length) {
      const hers = others.filter(({ itemType }) => itemType === WARE);
      const { type, tradeId, num } = oneOf(hers.length ? hers : others, random);
      auctionModule.toBuy(type, tradeId, 1 + random(num));
    } else if (myGoodList.length) {
      const { type, tradeId } = oneOf(myGoodList, random);
      auctionModule.toUnsale(type, tradeId);
    }
  },
  'join a guild'(random) {
    if (!Common.moduleMgr.hasModule('xianmeng')) return;
    const { proxy, xianMengList } = xianMengModule;
    if (random(4)) {
      if (xianMengList.length) proxy.toJoinGang(oneOf(xianMengList, random).id);
    } else proxy.toCreateGang(`Minh ${random(1e6)}`.replace(' ', ''));
  },
  /** Signs in, gives, takes his share, asks for help: a guild has something to do for every day. */
  'serve his guild'(random) {
    const [, script] = openFeatures().find(([name]) => name === 'xianmeng') ?? [];
    if (!script || !Logics.commonLogic.myxianmengInfo) return;
    const deeds = requestsOf(script);
    for (let times = 1 + random(4); times > 0; times--) oneOf(deeds, random)[1](...Array.from({ length: 4 }, () => random(5)));
  },
  draw(random) {
    const hunts = [Logics.xunBaoLogic.hunt, ...activities().flatMap((record) => record.content.hunt?.(record) ?? [])];
    draw(oneOf(hunts, random), random(2) ? 1 : 10);
  },
  'take out what was drawn'(random) {
    const { hunt } = Logics.xunBaoLogic;
    if (random(2)) hunt.store!.takeAll();
    else hunt.store!.recycle();
  },
};
