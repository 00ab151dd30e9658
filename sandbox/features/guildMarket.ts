/*
 * Runs a guild's market, where members hand in gear for market coins and spend those coins on gear
 * or roses. The goods lie in the guild's own record, while the coins earned today are kept with
 * the player and capped. New goods pass through put and sold ones through take, and both tell the
 * members present, so open windows stay in step. A timer keeps the stock moving by adding a random
 * piece and dropping the oldest when the market is full.
 */
import { ItemPosition } from '#game/items/ItemPosition';
import { Commands } from '#game/net/Commands';
import { itemInfo, itemInfoAction } from '#game/net/ItemRecords';
import { int64 } from '#game/net/record';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { MARKET_COIN, MARKET_ROSE, MarketAct, marketBuy, marketState, MOST_EARNED } from '#modules/xianmeng/MarketRecords';
import { isForOthers } from '../server/Bag';
import { oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { type Guild, guildOf, liveGuilds, ofGuild, personOf, presentOf, tellGuild } from '../server/guilds';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import type { World } from '../server/World';
import type { ItemRow } from '../tables/itemtype';
import { gearType, highestRank, places, rankFor } from '../tables/itemtype.gear';

/**
 * The id names this one piece on the market and is what a buyer sends; type says what he will
 * receive.
 */
interface Good {
  id: number;
  type: number;
  /** A player had it before. */
  isOld?: boolean;
}

/** A piece earns more the higher its rank, and costs four times as much. */
const earns = (rank: number): number => (rank ? 5 + 5 * rank : 0);
/**
 * The index is the rank, so rank 0 has to stay in the list with 0 for both. Rank 3 earns 5 + 5 * 3
 * = 20 and costs 80.
 */
const prices = Array.from({ length: highestRank + 1 }, (_, rank) => ({ buy: 4 * earns(rank), sell: earns(rank) }));
const firstGoods = 24;
const mostGoods = 60;
const othersSellMs = 90_000;

/**
 * nextId at 1 also means that no good has been made yet, which the query uses to tell whether to
 * stock the market.
 */
const market = (guild: Guild) => ofGuild(guild, 'market', () => ({ nextId: 1, goods: [] as Good[] }));
const sales = (player: Player) => player.daily('guildmarket', () => ({ earned: 0 }));

/** Members sell gear to the guild, and buy that of others. */
export const feature: Feature = {
  functions: { XIANMENGMARKET: { name: 'Chợ Tiên Minh', level: 30, icon: ['shop', 'leaf'] } },
  commands: {
    [Commands.MSG_GANG]: byAct({
      [MarketAct.query]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        if (!guild) return;
        const kept = market(guild);
        // Each piece made raises nextId through goodId, so this stocking can't run a second time.
        if (kept.nextId === 1) for (let i = 0; i < firstGoods; i++) kept.goods.push(anything(world, guild));
        tell(player);
        show(guild, kept.goods, [player]);
      },

      [MarketAct.sell]: asks(int64, (player, id, world) => {
        const guild = guildOf(world, player.id);
        const item = player.bag.find(id);
        // Items without a rank earn 0 and are refused below, as are ids that the bag doesn't know.
        const gain = item ? earns(rowOf(world, item.type)?.rank ?? 0) : 0;
        if (!guild || !item || item.position !== ItemPosition.ITEMPOSITION_NORMALPACK || !isForOthers(item) || !gain)
          return player.tip('Không thể bán món này');
        const mine = sales(player);
        // Near the daily limit he gets only the rest: a piece worth 20 with 5 left to earn pays 5.
        // At the limit it pays 0, yet the piece still goes to the market.
        const paid = Math.min(gain, MOST_EARNED - mine.earned);
        player.bag.drop(item);
        mine.earned += paid;
        if (paid > 0) player.bag.award([MARKET_COIN, paid]);
        player.changed();
        put(world, guild, { id: goodId(guild), type: item.type, isOld: true });
      }),

      [MarketAct.buy]: asks(marketBuy, (player, { what, count }, world) => {
        const guild = guildOf(world, player.id);
        if (!guild) return;
        const good = market(guild).goods.find(({ id }) => id === what);
        // One number serves two purposes: it is the id of a good, or the item type of the rose,
        // which is not part of the stock and can't run out.
        const isRose = what === MARKET_ROSE.item;
        if (!good && !isRose) return player.tip('Chậm mất rồi, món này đã có người mua');
        const type = good ? good.type : MARKET_ROSE.item;
        const amount = good ? 1 : count;
        // Reckoned anew from the rank with the same factor as in prices; the two have to be
        // changed together, or the window shows a price that is not charged.
        const price = good ? 4 * earns(rowOf(world, type).rank ?? 0) : MARKET_ROSE.price * count;
        // The negated comparison also turns away NaN. Room is checked before the coins are taken,
        // so a full pack costs nothing.
        if (!(amount >= 1) || !player.bag.fits([type, amount])) return player.tip(packIsFull);
        if (!player.bag.take(MARKET_COIN, price)) return player.tip('Không đủ Phiếu Chợ');
        player.bag.give(type, amount, 0, good?.isOld);
        // The good leaves the market only after payment, so a failed purchase leaves it for
        // others. Roses have nothing to remove.
        if (good) take(world, guild, good);
      }),
    }),
  },

  start: (world) => liveGuilds(world, othersSellMs, (guild) => {
    const { goods } = market(guild);
    // New goods are added at the end, so the first is the oldest. One leaves and one comes, which
    // keeps a full market at its size; sales by players may still push it above 60.
    if (goods.length >= mostGoods) take(world, guild, goods[0]);
    put(world, guild, anything(world, guild));
  }),
};

const rowOf = (world: World, type: number): ItemRow => world.rows<ItemRow>('itemtype')[type];
/**
 * Guild 7 with nextId 3 gives 700003. Ids of different guilds stay apart as long as nextId remains
 * below 100 000.
 */
const goodId = (guild: Guild): number => guild.id * 100_000 + market(guild).nextId++;

/** Body gear that some member has no use for. */
function anything(world: World, guild: Guild): Good {
  // The rank is drawn between 1 and what suits the level of a random member, so the stock grows
  // along with the guild.
  const { attributes } = personOf(world, oneOf(guild.members).id)!;
  // Relies on the body gear positions following each other without a gap from the wristbands on,
  // as many as places has entries.
  const position = ItemPosition.ITEMPOSITION_WRISTBANDS + Math.floor(Math.random() * places.length);
  return { id: goodId(guild), type: gearType(position, 1 + Math.floor(Math.random() * rankFor(attributes[PlayerAttrib.ATTRIB_LEV]))) };
}

function put(world: World, guild: Guild, good: Good): void {
  market(guild).goods.push(good);
  world.changed();
  show(guild, [good], presentOf(world, guild));
}

function take(world: World, guild: Guild, good: Good): void {
  const kept = market(guild);
  // Compares the object itself, so the good passed in must come from this guild's list.
  kept.goods = kept.goods.filter((one) => one !== good);
  world.changed();
  tellGuild(world, guild, Commands.MSG_GANG, int64, good.id, MarketAct.gone);
}

function tell(player: Player): void {
  player.send(Commands.MSG_GANG, marketState, { hasGetNum: sales(player).earned, prices }, MarketAct.query);
}

function show(guild: Guild, goods: readonly Good[], players: readonly Player[]): void {
  const records = goods.map(({ id, type }) =>
    itemInfo.make({ id: 1, ownerId: guild.id, itemId: id, type, amount: 1, position: ItemPosition.ITEMPOSITION_XIANMENG_EXCHANGE }),
  );
  // Sends eight records a packet, so the first stock of 24 takes three.
  for (const player of players) for (let i = 0; i < records.length; i += 8) player.send(Commands.MSG_ITEMINFO, itemInfoAction, records.slice(i, i + 8));
}
