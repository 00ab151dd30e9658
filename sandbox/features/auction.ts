/*
 * Runs a market where players list goods at a price per piece and others buy all or part of them.
 * Goods leave the seller's bag when listed and exist only as a trade in the world's memory until
 * they are bought, withdrawn or out of time. Buyers pay and receive at once; sellers get their
 * money less a fee by mail, which works while they are away. Made-up players keep the market
 * filled through `offer`, and their sales pay nobody. `tick` clears what has expired, and owners
 * who are online are told when something of theirs is sold or sent back.
 */
import { ItemPosition } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import {
  AuctionAct,
  auctionGoods,
  buyRequest,
  feeOf,
  GoodsKind,
  goodsPage,
  goodsQuery,
  leftAnswer,
  Listing,
  PER_PAGE,
  sellRequest,
  unsaleRequest,
} from '#modules/auction/AuctionRecords';
import type { SavedPlayer } from '../players/PlayerFile';
import { oneOf } from '../server/chance';
import { isForOthers } from '../server/Bag';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { isRival, nowAndThen } from '../server/rivals';
import type { World } from '../server/World';
import type { ItemRow } from '../tables/itemtype';
import { gearType, places, rankFor } from '../tables/itemtype.gear';
import type { GoodsRow } from '../tables/shoppingmall';
import { rechargedBy } from './account';
import { official, post } from './email';
import { powerIn } from '../powerIn';

const keptMs = 86_400_000;
const firstListings = 30;
const mostOfRivals = 60;
const rivalsSellMs = 120_000;
/** So many fit into one packet. */
const mostPerPage = 10;
const knb = ItemResource.SPECIAL_EMONEY;
/** Made-up players ask so much of what the mall does: else nobody would come here. */
const ofMall = 0.8;
const mostInHeap = 10;
/**
 * The price is for one piece, not for the whole heap.
 */
type Goods = readonly [type: number, count: number, price: number];
/** What they sell besides gear. The cheapest things cannot be listed for less than they cost in the mall. */
const waresOf = (world: World) =>
  world.shared('wares', () =>
    Object.values(world.rows<GoodsRow>('shoppingmall'))
      .filter(
        ({ type, costtype, limitbuy, num, realprice }) => type === 1 && costtype === 1 && !limitbuy && (ofMall * realprice) / (num ?? 1) >= Listing.leastPrice,
      )
      .map(({ itemtype, num, realprice }): readonly [type: number, price: number] => [itemtype, Math.floor((ofMall * realprice) / (num ?? 1))]),
  );

/**
 * `num` goes down as parts are sold, while `price` stays the price of one piece. `timeLimit` is
 * the moment, in the world's milliseconds, from which the trade can no longer be bought.
 */
interface Trade {
  tradeId: number;
  itemType: number;
  num: number;
  price: number;
  ownerId: number;
  timeLimit: number;
}

/** Players sell to each other. Goods lie here from the moment they are listed; money and what is left over come by mail. */
export const feature: Feature = {
  functions: { AUCTIONHOUSE: { name: 'Đấu Giá', level: 62 } },

  commands: {
    [Commands.MSG_AUCTIONHOUSE]: byAct({
      [AuctionAct.sell]: asks(sellRequest, (player, { item: id, price, count }, world) => {
        // All checks come before the bag is touched, so a refusal costs nothing. Only goods in the
        // normal pack qualify, which leaves out what is being worn.
        const item = player.bag.find(id);
        if (!item || item.position !== ItemPosition.ITEMPOSITION_NORMALPACK || !isForOthers(item)) return player.tip('Không thể bán món này');
        // Written as a negation so that a value which is not a number fails as well.
        if (!(count >= 1) || count > Math.min(item.amount, Listing.mostCount)) return player.tip('Không đủ số lượng để bán');
        if (!(price >= Listing.leastPrice)) return player.tip(`Giá thấp nhất là ${Listing.leastPrice} KNB một món`);
        if (price * count > Listing.mostPrice) return player.tip('Tổng giá không được vượt quá 100.000.000 KNB');
        if (left(player) <= 0) return player.tip('Đã hết lượt đăng bán');
        // The goods leave the bag before the listing is made, so they are not in both places.
        player.bag.reduce(item, count);
        const { tradeId } = list(world, { itemType: item.type, num: count, price, ownerId: player.id });
        player.send(Commands.MSG_AUCTIONHOUSE, int64, tradeId, AuctionAct.sell);
      }),

      [AuctionAct.unsale]: asks(unsaleRequest, (player, request, world) => {
        const trade = find(world, request.tradeId);
        // A trade that is gone or has expired comes back undefined, and its missing owner differs
        // from the player's id, so this one test covers that case too.
        if (trade?.ownerId !== player.id) return player.tip('Món hàng không còn nữa');
        // The trade is taken off the list before the goods go back, and a full bag turns the
        // return into a mail instead of a refusal.
        remove(world, trade);
        if (player.bag.fits([trade.itemType, trade.num])) player.bag.giveBack([trade.itemType, trade.num]);
        else sendBack(player, trade, 'Hàng rút về', 'Ba lô của đạo hữu không còn chỗ, hàng xin gửi trong thư này.');
        player.send(Commands.MSG_AUCTIONHOUSE, unsaleRequest, request, AuctionAct.unsale);
      }),

      [AuctionAct.buy]: asks(buyRequest, (player, request, world) => {
        const { tradeId, count } = request;
        const trade = find(world, tradeId);
        // What the player sees is out of date.
        if (!trade || count > trade.num) player.send(Commands.MSG_AUCTIONHOUSE, buyRequest, { ...request, count: 0 }, AuctionAct.buy);
        // Where the page was out of date, the request has already gone back with a count of 0, and
        // the tip here or the one about the number left explains why.
        if (!trade) return player.tip('Chậm mất rồi, món này đã có người mua');
        if (trade.ownerId === player.id) return player.tip('Đây là hàng của bạn');
        if (!(count >= 1) || count > trade.num) return player.tip(`Chỉ còn ${trade.num} món`);
        // What has to have been recharged is the price of one piece, not of the purchase: for 5
        // pieces at 100 each, 100 must have been recharged, but 500 are paid.
        if (rechargedBy(player) < trade.price) return player.tip('Chưa nạp đủ KNB để mua món này');
        if (!player.bag.fits([trade.itemType, count])) return player.tip(packIsFull);
        // The payment is the last step that can refuse, and the goods and the trade change only
        // after it.
        if (!player.bag.hand(knb, trade.price * count)) return player.tip('Không đủ KNB');
        player.bag.giveBack([trade.itemType, count]);
        // Buying 4 of 10 leaves a trade of 6 with the same number and the same time limit.
        trade.num -= count;
        if (trade.num) world.changed();
        else remove(world, trade);
        // The seller is paid after the trade has been updated or removed, because `pay` also tells
        // him his free places and his list, which must already be right.
        pay(world, trade, count);
        player.send(Commands.MSG_AUCTIONHOUSE, buyRequest, request, AuctionAct.buy);
      }),

      [AuctionAct.left]: tellLeft,
    }),

    [Commands.MSG_AUCTIONHOUSE_INFO]: asks(goodsQuery, (player, query) => tellPage(player, query)),
  },

  start(world) {
    const rivals = world.file.all().filter(isRival);
    // A next number of 1 means that nothing has ever been listed, so the first stock is laid out
    // once and not at every start.
    if (rivals.length && house(world).nextId === 1) for (let i = 0; i < firstListings; i++) offer(world, oneOf(rivals));
    nowAndThen(world, rivalsSellMs, (rival) => {
      // The cap is checked only for these new offers. An expired listing of a made-up player is
      // replaced in `end`, which leaves their number as it was.
      if (house(world).trades.filter(({ ownerId }) => isMadeUp(world, ownerId)).length < mostOfRivals) offer(world, rival);
    });
  },

  tick(world, nowMs) {
    // At most one trade ends in a tick. `end` changes the very list being walked through, so the
    // loop stops there and further expired trades wait for the next ticks.
    for (const trade of house(world).trades) if (trade.timeLimit <= nowMs) return end(world, trade);
  },
};

const house = (world: World) => world.memory('auction', () => ({ nextId: 1, trades: [] as Trade[] }));
/**
 * A trade whose time is up cannot be found any more, even if `tick` has not yet come round to it.
 */
const find = (world: World, id: number): Trade | undefined => house(world).trades.find(({ tradeId, timeLimit }) => tradeId === id && timeLimit > world.nowMs);
/**
 * Places still free for a seller. An expired trade takes up its place until it is removed.
 */
const left = ({ id, world }: Player): number => Listing.atOnce - house(world).trades.filter(({ ownerId }) => ownerId === id).length;
const rowOf = (world: World, type: number): ItemRow | undefined => world.rows<ItemRow>('itemtype')[type];

/**
 * An owner who no longer exists does not count as made up.
 */
function isMadeUp(world: World, id: number): boolean {
  const owner = world.file.withId(id);
  return owner !== undefined && isRival(owner);
}

/** A made-up player sells something. */
function offer(world: World, { id, attributes }: SavedPlayer): void {
  // Half of the offers are heaps of wares, the other half single pieces of gear that suit the
  // seller's level.
  const [itemType, num, price] = Math.random() < 0.5 ? heapOf(waresOf(world)) : gearFor(attributes[PlayerAttrib.ATTRIB_LEV]);
  list(world, { itemType, num, price, ownerId: id });
}

function heapOf(wares: ReturnType<typeof waresOf>): Goods {
  const [type, price] = oneOf(wares);
  // Between 1 and 10 pieces, each with the same chance.
  return [type, 1 + Math.floor(Math.random() * mostInHeap), price];
}

function gearFor(level: number): Goods {
  const rank = 1 + Math.floor(Math.random() * rankFor(level));
  // The position is drawn from `places.length` consecutive ones, starting with the wristbands. The
  // price rises by 15 with each rank: rank 3 costs 45 more than the least price.
  return [gearType(ItemPosition.ITEMPOSITION_WRISTBANDS + Math.floor(Math.random() * places.length), rank), 1, Listing.leastPrice + 15 * rank];
}

function list(world: World, goods: Omit<Trade, 'tradeId' | 'timeLimit'>): Trade {
  const kept = house(world);
  // Numbers only go up and are not used again, so a request from an old page cannot hit a
  // different trade.
  const trade = { ...goods, tradeId: kept.nextId++, timeLimit: world.nowMs + keptMs };
  kept.trades.push(trade);
  world.changed();
  return trade;
}

function remove(world: World, trade: Trade): void {
  const { trades } = house(world);
  // The trade must be the very object in the list, since `indexOf` compares by identity. For a
  // copy it would give -1, and `splice` would then take out the last listing instead.
  trades.splice(trades.indexOf(trade), 1);
  world.changed();
}

/** What nobody has bought goes back. */
function end(world: World, trade: Trade): void {
  // Removal comes first, so the trade is gone whatever becomes of its goods. If the owner no
  // longer exists, they go with it.
  remove(world, trade);
  const saved = world.file.withId(trade.ownerId);
  if (!saved) return;
  // They try their luck with something else.
  if (isRival(saved)) return offer(world, saved);
  // Only the saved player and the world are needed, so this works for an owner who is offline.
  sendBack({ world, saved }, trade, 'Hàng hết hạn', 'Một ngày đã qua mà chưa có người mua. Hàng xin gửi trả đạo hữu.');
  tellOwner(world, trade.ownerId);
}

function sendBack(owner: Pick<Player, 'saved' | 'world'>, { itemType, num }: Trade, title: string, content: string): void {
  post(owner, { type: official, title, content, isOld: true, sendName: 'Nhà Đấu Giá', isHaveAttach: 1, itemID: itemType, itemCount: num });
}

/** The seller's money, less the fee. */
function pay(world: World, { ownerId, itemType, price }: Trade, count: number): void {
  const saved = world.file.withId(ownerId);
  // Made-up sellers get nothing: what the buyer paid simply leaves the game.
  if (!saved || isRival(saved)) return;
  // The fee is worked out on the whole sum: 3 pieces at 200 are charged once on 600, not three
  // times on 200.
  const fee = feeOf(price * count);
  post(
    { world, saved },
    {
      type: official,
      title: 'Hàng đã bán',
      isOld: true,
      sendName: 'Nhà Đấu Giá',
      isHaveAttach: 1,
      emoney: price * count - fee,
      content: `${rowOf(world, itemType)?.name} x${count} đã có người mua với giá ${price * count} KNB. Phí bán ${fee} KNB.`,
    },
  );
  tellOwner(world, ownerId);
}

function tellOwner(world: World, id: number): void {
  const owner = world.players.get(id);
  // An owner who is away is told nothing here; the mail is waiting for him.
  if (!owner) return;
  tellLeft(owner);
  tellPage(owner, { page: 1, size: PER_PAGE, kind: GoodsKind.own });
}

function tellLeft(player: Player): void {
  // `score` is what he has recharged, the same figure that a purchase is checked against, so the
  // client can judge by it beforehand.
  player.send(Commands.MSG_AUCTIONHOUSE, leftAnswer, { leftTimes: left(player), score: rechargedBy(player), reserved: 0 }, AuctionAct.left);
}

/** Goods of a kind, the cheapest first; one's own as they were listed. */
function tellPage(player: Player, { page: asked, size: wished, kind }: { page: number; size: number; kind: number }): void {
  const { world } = player;
  const all = house(world).trades.filter((trade) => isOfKind(player, trade, kind));
  // `filter` has made a new array, so sorting it leaves the order of the stored trades alone. At
  // equal prices the older listing comes first.
  if (kind !== GoodsKind.own) all.sort((a, b) => a.price - b.price || a.tradeId - b.tradeId);
  const size = Math.max(1, Math.min(wished, mostPerPage));
  // A page beyond the end becomes the last one: 23 goods at 10 to a page make 3 pages, so page 7
  // is answered with page 3. With no goods at all it is page 1, and empty.
  const page = Math.max(1, Math.min(asked, Math.ceil(all.length / size)));
  // Page 3 at a size of 10 takes the goods from place 20 on, the last 3 of 23. A seller who no
  // longer exists appears with an empty name.
  const goods = all
    .slice((page - 1) * size, page * size)
    .map((trade) => auctionGoods.make({ ...trade, type: 1, moneyType: 1, ownerName: world.file.withId(trade.ownerId)?.name ?? '' }));
  player.send(Commands.MSG_AUCTIONHOUSE_INFO, goodsPage, { kind, page, total: all.length, goods });
}

function isOfKind(player: Player, { ownerId, itemType }: Trade, kind: number): boolean {
  if (kind === GoodsKind.own) return ownerId === player.id;
  const row = rowOf(player.world, itemType);
  // Goods whose type has no row are shown to their owner alone, as that case returns before the
  // row is looked up.
  if (!row || kind === GoodsKind.all) return Boolean(row);
  if (kind !== GoodsKind.better) return row.sort1 === kind - GoodsKind.ofSort;
  const { equipposition: position = 0 } = row;
  const worn = player.bag.worn(position);
  // Better means that it can be worn, that his level suffices, and that it is stronger than what
  // he wears in that position. An empty position makes any such piece better.
  return position > 0 && (row.reqlevel ?? 0) <= player.level && (!worn || powerIn(row) > powerIn(rowOf(player.world, worn.type)!));
}
