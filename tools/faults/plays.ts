import { Button } from '#engine/Button';
import { Common } from '#game/Common';
import { draw } from '#game/draws/Hunt';
import { claim, isReady } from '#game/activity/claim';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { lineOf } from '#game/items/growthSteps';
import { Logics } from '#game/Logics';
import { apkBuyDirect } from '#game/main/payment';
import { mapTable } from '#game/map/mapTables';
import { MapNode } from '#game/map/MapNode';
import { auctionModule } from '#modules/auction/AuctionModule';
import { GoodsKind, Listing } from '#modules/auction/AuctionRecords';
import { emailModule } from '#modules/email/EmailModule';
import { resolveEquipModule } from '#modules/resolveequip/ResolveEquipModule';
import { xianMengModule } from '#modules/xianmeng/XianMengModule';
import { activities, collections, dungeons, goods, offersOf, recipeBooks, requests, steps } from './families';
import { press, read } from './reading';

/*
 * What a player does in the game, at random: he walks, fights, wins, claims, buys, makes and raises. New members of the
 * game's families are played with by themselves.
 */

export type Random = (below: number) => number;

const renameItem = 980001500;
/** Cards for a time, pills that bring experience. */
const usable: readonly number[] = [980001071, 980001072, 980001073, 960000010];

export const oneOf = <T>(list: readonly T[], random: Random): T => list[random(list.length)];
const some = <T>(list: readonly T[], random: Random): T[] => list.filter(() => random(3) === 0);
const inPack = (): Item[] => Object.values(Logics.itemLogic.itemPack.container);

export const deeds: Record<string, (random: Random) => void> = {
  walk(random) {
    const { player } = Logics.storyLogic;
    if (!player) return;
    const node = MapNode.fromNode(player.nodeX + random(21) - 10, player.nodeY + random(21) - 10);
    Logics.mapLogic.onMapClick(node.mapX, node.mapY, player.position);
    MapNode.release(node);
  },
  'change map'(random) {
    const maps = mapTable.ids().filter((id) => mapTable.row(id)!.transport?.length);
    const map = maps[random(maps.length)];
    const gate = mapTable.row(map)!.transport![0];
    Logics.mapLogic.requestTransfer(map, gate.x, gate.y);
  },
  /** His first steps are on their way to the server when it has moved him already. */
  'fly a little and walk on'(random) {
    const { player } = Logics.storyLogic;
    if (!player) return;
    Logics.mapLogic.requestTransfer(Logics.mapLogic.mapId, player.nodeX + random(7) - 3, player.nodeY + random(7) - 3);
    deeds.walk(random);
  },
  'take mail'(random) {
    const mails = emailModule.getEmailInfoPart().filter(({ isHaveAttach }) => isHaveAttach);
    if (mails.length) emailModule.awardEmailPrize(mails[random(mails.length)].id);
  },
  'buy goods'(random) {
    const ready = goods().filter((offer) => !offer.refusal && offer.left !== 0);
    if (ready.length) claim(oneOf(ready, random), 1 + random(3), () => {});
  },
  'buy cells'() {
    Game.commander.msgAction.sendQueryBuyPakage(2, 1);
  },
  'VIP award'(random) {
    const levels = Logics.vipLogic.vipInfo().filter(({ id }) => Logics.vipLogic.checkIsHasAward(id));
    if (levels.length) Logics.vipLogic.toVipAward(levels[random(levels.length)].id);
  },
  'use item'(random) {
    const items = Object.values(Logics.itemLogic.itemPack.container).filter(({ itemTypeId }) => usable.includes(itemTypeId));
    if (items.length) Game.commander.item.useItem(items[random(items.length)].id, 0, 0);
  },
  'card reward'(random) { Logics.vipCardLogic.toGainVipCardReward(1 + random(3)); },
  pay(random) { void apkBuyDirect([300, 901, 902][random(3)], 'KNB', 10); },
  fight() { Logics.autoFightLogic.star(); },
  'pick up'() { Logics.dropitemlogic.pickUpAllMapItem(-1); },
  'wear better gear'(random) {
    const better = inPack().filter((item) => Logics.itemLogic.checkEquip(item));
    if (better.length) Logics.itemLogic.useItem(oneOf(better, random));
  },
  melt(random) { resolveEquipModule.melt(some(resolveEquipModule.items(), random)); },
  store(random) {
    const { itemPack, itemStorage } = Logics.itemLogic;
    const from = Object.values((random(2) ? itemPack : itemStorage).container);
    if (from.length) Logics.itemLogic.putItemInStroage(oneOf(from, random));
  },
  'raise gear'(random) {
    // What he wears is strengthened at the forge, once that is open.
    const known = steps.filter(({ step }) => lineOf(step) !== 'isPlayerEquip' || Logics.forgeLogic.forgeBless);
    const ready = known.flatMap((step) => step.waiting().map((position) => ({ step, position })));
    if (!ready.length) return;
    const { step, position } = oneOf(ready, random);
    step.raise(position);
  },
  'raise a look'(random) {
    const ready = collections().flatMap((collected) => collected.ready().map((id) => ({ collected, id })));
    if (!ready.length) return;
    const { collected, id } = oneOf(ready, random);
    collected.raise(id);
  },
  'wear a look'(random) {
    const owned = collections().flatMap((collected) => (collected.wearing(0) ? Object.keys(collected.owned).map((id) => ({ collected, id: Number(id) })) : []));
    if (!owned.length) return;
    const { collected, id } = oneOf(owned, random);
    collected.wear(id);
  },
  make(random) {
    const ready = recipeBooks().flatMap((book) => book.groups.flatMap(({ entries }) => entries.flatMap(({ rows }) => rows)).filter((row) => book.times(row) > 0).map((row) => ({ book, row })));
    if (!ready.length) return;
    const { book, row } = oneOf(ready, random);
    book.make(row, 1 + random(book.times(row)));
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
    for (let times = 1 + Number(!random(3)); times > 0; times--) ask(value(), value(), value(), value());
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
  'go into a dungeon'(random) {
    const open = dungeons().filter(({ count }) => count);
    if (open.length) {
      const dungeon = oneOf(open, random);
      dungeon.enter(random(3) ? dungeon.next : 1 + random(dungeon.count));
    }
  },
  'leave the dungeon'() { Game.commander.duplicate.toExit(); },
  'answer a question'(random) {
    const question = Common.dlgMgr['shown'].findLast(({ constructor: { name } }) => /Box|Question|Buy/.test(name));
    const answers = question ? read(question).filter(([, on]) => on instanceof Button) : [];
    if (answers.length) press(oneOf(answers, random)[1]);
  },
  rename(random) { Logics.changeNameLogic.changeName(`Lan ${random(1e6)}`.replace(' ', ''), renameItem); },
};
