/*
 * Lets fallen monsters lay red packets and bonus cards, and exchanges the packets in a bag for
 * KNB. What was gained is summed in three records: the player's own, his day's and the world's,
 * which also lists the latest winners. Using a card lengthens a bonus time that the exchange then
 * looks at.
 */
import { redPacketBonus } from '#game/buff/redPacketBonus';
import { ItemResource } from '#game/items/ItemResource';
import { Commands } from '#game/net/Commands';
import type { ValueOf } from '#game/net/record';
import { luckyList } from '#game/net/UtilRecords';
import { PacketAction, YbRedPacketConst } from '#modules/ybredpacket/packets';
import { chance } from '../server/chance';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { longDate } from '../server/roleOf';
import type { World } from '../server/World';
import { knbPackets } from '../tables/itemtype.ybredpacket';

const { cardItemTypeID, maxUseCount, rankID } = YbRedPacketConst;
const bonusMs = 3_600_000;
const mostWinners = 10;
const levelsPerPacket = 40;

type Winner = ValueOf<typeof luckyList>['infos'][number];

/**
 * An `endMs` of 0 means that no bonus time was ever begun.
 */
const mine = (player: Player) => player.memory('ybredpacket', () => ({ gained: 0, endMs: 0 }));
const today = (player: Player) => player.daily('ybredpacket', () => ({ gained: 0, cards: 0 }));
const ofAll = (world: World) => world.memory('ybredpacket', () => ({ gained: 0, winners: [] as Winner[] }));

/** Red packets lie where monsters fell, and become KNB. */
export const feature: Feature = {
  functions: { YBREDPACKET: { name: 'Lì Xì KNB', place: 'gifts', level: 30, icon: ['present', 'red'] } },

  actions: {
    [PacketAction.state]: tell,
    [PacketAction.lucky]: tellWinners,
    [PacketAction.recycle]: (player) => {
      const { bag, id, name, world } = player;
      const held = knbPackets.map(({ item, values }) => ({ item, values, count: bag.count(item) })).filter(({ count }) => count > 0);
      const worth = held.reduce((sum, { values, count }) => sum + values * count, 0);
      // Without packets of any worth he gets a tip, and nothing is taken or recorded.
      if (!worth) return player.tip('Chưa có lì xì nào để đổi');
      for (const { item, count } of held) bag.take(item, count);
      const [own, day, all] = [mine(player), today(player), ofAll(world)];
      // The bonus counts only while its time runs, at a rate set by the cards used today. A worth
      // of 33 with a bonus of 20 gives 39.6, cut to 39.
      const gain = own.endMs > world.nowMs ? Math.floor((worth * (100 + redPacketBonus(day.cards))) / 100) : worth;
      for (const sum of [own, day, all]) sum.gained += gain;
      // The newest winner stands last, and those before the latest ten drop out.
      all.winners = [...all.winners, { id, name, data1: 0, data2: 0, data3: gain }].slice(-mostWinners);
      world.changed();
      player.changed();
      bag.give(ItemResource.SPECIAL_EMONEY, gain);
      // The first number tells the answers apart: 1 for the player's own state, 2 for the world's
      // sum, 3 for an exchange.
      player.answer(PacketAction.state, [3, day.gained, own.gained, gain]);
    },
  },

  unusable: { [cardItemTypeID]: (player, amount) => (today(player).cards + amount > maxUseCount ? `Mỗi ngày chỉ dùng được ${maxUseCount} thẻ` : undefined) },
  uses: {
    [cardItemTypeID]: (player, amount) => {
      today(player).cards += amount;
      // Time is added to whichever is later, the old end or now. Two cards used with half an hour
      // left give two and a half hours; after a lapse they give two.
      mine(player).endMs = Math.max(mine(player).endMs, player.world.nowMs) + amount * bonusMs;
      player.changed();
    },
  },

  fell({ level }, lay, isBoss) {
    if (!chance(isBoss ? 0.5 : 0.03)) return;
    // Every 40 levels lead one packet further, and a boss two more: at level 85 a common monster
    // lays entry 2 and a boss entry 4, or the last one if the list is shorter.
    lay(knbPackets[Math.min(knbPackets.length - 1, Math.floor(level / levelsPerPacket) + (isBoss ? 2 : 0))].item);
    // Reached only after a packet was laid, so a boss leaves a card in 15 of 100 cases.
    if (isBoss && chance(0.3)) lay(cardItemTypeID);
  },
};

function tell(player: Player): void {
  const { endMs, gained } = mine(player);
  player.answer(PacketAction.state, [1, today(player).gained, gained, endMs && longDate(endMs), today(player).cards]);
  player.answer(PacketAction.state, [2, ofAll(player.world).gained]);
}

function tellWinners(player: Player): void {
  player.send(Commands.MSG_LUCKYLIST, luckyList, { type: rankID, isFinish: 1, infos: ofAll(player.world).winners });
}
