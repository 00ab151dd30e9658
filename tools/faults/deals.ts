import { claim, isReady } from '#game/activity/claim';
import { Common } from '#game/Common';
import { draw } from '#game/draws/Hunt';
import { Logics } from '#game/Logics';
import { auctionModule } from '#modules/auction/AuctionModule';
import { GoodsKind, Listing } from '#modules/auction/AuctionRecords';
import { xianMengModule } from '#modules/xianmeng/XianMengModule';
import { activities, goods, offersOf, requests } from './families';
import { type deeds, inPack, oneOf } from './plays';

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
  /** With numbers that may mean something, or nothing. */
  'ask for anything'(random) {
    const all = requests();
    if (!all.length) return;
    const ask = oneOf(all, random);
    const value = (): number => {
      const item = random(4) ? undefined : oneOf([...inPack(), undefined], random);
      return item ? (random(2) ? item.id : item.itemTypeId) : random(random(3) ? 6 : 2000);
    };
    try {
      for (let times = 1 + Number(!random(3)); times > 0; times--) ask(value(), value(), value(), value());
    } catch {
      // It wanted something else than numbers.
    }
  },
  trade(random) {
    if (!Common.moduleMgr.hasModule('auction')) return;
    const { goods: { goods: others }, myGoodList } = auctionModule;
    const deed = random(4);
    const item = oneOf([...inPack().filter((one) => auctionModule.checkCanSale(one)), undefined], random);
    if (deed === 0) auctionModule.toResetAndQueryAuctionhouseGoodsInfo(GoodsKind.all, 1 + random(3));
    else if (deed === 1 && item) auctionModule.toSell(item.id, Listing.leastPrice + random(1000), 1 + random(item.amount));
    else if (deed === 2 && others.length) {
      const { type, tradeId, num } = oneOf(others, random);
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
