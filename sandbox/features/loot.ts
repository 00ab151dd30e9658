import { lineAt } from '#game/items/equipLines';
import { inRanges, itemFamilies } from '#game/items/itemFamilies';
import { ItemPosition } from '#game/items/ItemPosition';
import { placeRefusal } from '#game/items/places';
import { type Reward, summed } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { dropInfo } from '#game/net/FeatureRecords';
import { int64 } from '#game/net/record';
import { prizeTimes } from '../neededPower';
import { powerIn } from '../powerIn';
import type { Feature } from '../server/Feature';
import { winnerOf } from '../server/bosses';
import { anyBelow, anyOrder, chance } from '../server/chance';
import { hasUseFor } from '../server/functions';
import { gearOf } from '../server/growth';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import type { ItemRow } from '../tables/itemtype';
import { gearType, rankFor } from '../tables/itemtype.gear';
import { shareOfKill } from '../tables/monstertype';
import { hasDropCard } from './tribulations';

/** The monster table's sort of those that hold a place of their own. */
const BOSS = 3;
const giftOfChoice = 970_011_901;
const expPills = 960_000_010;
const skillBook = 960_000_700;
const healingPotion = 960_000_601;
const forgeStone = 980_000_715;
const NEEDS_POTION = 0.8;

/** Kinds of spoils that a boss leaves. */
const MOST_KINDS = 12;

/** Seconds that spoils of a cross-server map lie there: only their owner's client shows them. */
const crossSeconds = 60;
const crossPickup = 2;
interface CrossDrop { owner: number; type: number; amount: number }
const crossDrops = ({ world }: Player) => world.shared('crossDrops', () => new Map<number, CrossDrop>());

/** From this level on one finds pellets that strengthen for good: each is worth more than all that a newcomer has. */
const PELLET_LEVEL = 120;
/** The item table's sort of what is eaten. */
const EATEN = 6;

/** Gear whose place, or that itself, waits for a later realm or page would only fill the pack until then. */
function hasPlaceFor({ saved, world }: Player, piece: ItemRow): boolean {
  const { equipposition = 0 } = piece;
  // Where places are activated, that takes the piece.
  return !placeRefusal(equipposition, gearOf(saved, world), lineAt(equipposition)?.opened ? undefined : piece);
}

/** Too much for somebody of this level. Of gear too some lines have no piece that is right for a newcomer. */
function isAbove(item: ItemRow | undefined, level: number): boolean {
  if (!item) return false;
  if (item.equipposition) return powerIn(item) > 3000 + level ** 2;
  const isPellet = item.sort1 === EATEN && !item.topequip && !inRanges(itemFamilies.isExpOrXiuwei, item.id);
  return level < PELLET_LEVEL && (isPellet || inRanges(itemFamilies.isBawangBadge, item.id));
}

/** What monsters leave behind, and who may pick it up. */
export const feature: Feature = {
  actions: {
    [ActionId.pickupMap]: (player, [id]) => {
      const { room, bag, world } = player;
      const drop = room?.drops.get(id);
      if (!drop || drop.holds || !room?.onlookers(drop).includes(player)) return;
      if (drop.owner !== player.id && world.nowMs < drop.freeAtMs) player.tip('Vật phẩm này thuộc về người khác');
      else if (!bag.give(drop.type, drop.amount)) player.tip(packIsFull);
      else room.take(drop);
    },
  },

  commands: {
    [Commands.MSG_CROSSDROP]: byAct({
      [crossPickup]: asks(int64, (player, id) => {
        const drop = crossDrops(player).get(id);
        if (drop?.owner !== player.id) return;
        if (!player.bag.give(drop.type, drop.amount)) return player.tip(packIsFull);
        crossDrops(player).delete(id);
        player.answer(ActionId.leaveView, [], '', id);
      }),
    }),
  },

  killed(killer, victim) {
    if (!(victim instanceof Monster)) return;
    const winner = winnerOf(victim, killer);
    if (!winner) return;
    const { sort, showtube, leavesNothing } = victim.table;
    // The lord of a field is hunted like all that lives there.
    const isBoss = sort === BOSS || Boolean(showtube && !leavesNothing);
    // What one cannot use yet would fill the pack of a first evening.
    const { features } = victim.world;
    const there = features.filter((one) => one.fell && (!(winner instanceof Player) || hasUseFor(winner, one)));
    const items = victim.world.rows<ItemRow>('itemtype');
    const suits = (item: number): boolean =>
      !isAbove(items[item], winner.level) && (!(winner instanceof Player) || !items[item]?.equipposition || hasPlaceFor(winner, items[item]));
    const lay = ({ item, num }: Reward): void => void victim.room?.drop(victim, item, num, winner.id);
    const spoilsOf = (from: readonly Feature[]): Reward[] => {
      const all: Reward[] = [];
      victim.world.tell(from, 'fell', victim, (item, num = 1) => suits(item) && all.push({ item, num }) > 0, isBoss, winner);
      return isBoss ? summed(all) : all;
    };
    if (!isBoss) {
      // Nobody falls again and again because he has nothing left to drink.
      if (winner instanceof Player && winner.life < NEEDS_POTION * winner.strength.life && !winner.bag.count(healingPotion))
        lay({ item: healingPotion, num: 1 });
      if (!chance(shareOfKill(victim.level))) return;
      for (let i = winner instanceof Player && hasDropCard(winner) ? 2 : 1; i > 0; i--) spoilsOf(there).forEach(lay);
      return;
    }
    // A boss brings much of few kinds: over an evening it comes to the same. Ten of one piece of gear would serve nobody.
    const always = there.filter((one) => one === feature || one.spoilsAt?.(victim.home.id));
    const others = spoilsOf(there.filter((one) => !always.includes(one)));
    const isPiece = ({ item }: Reward): boolean => Boolean(items[item]?.equipposition);
    const single = [...spoilsOf(always), ...others.filter(isPiece)];
    const heaps = anyOrder(others.filter((one) => !isPiece(one)));
    const places = Math.max(1, MOST_KINDS - single.length);
    const times = Math.max(1, Math.round(heaps.length / places));
    single.forEach(lay);
    for (const { item, num } of heaps.slice(0, places)) lay({ item, num: num * times });
  },

  fell({ table, level }, lay, isBoss) {
    if (table.leavesNothing) return;
    const times = isBoss ? Math.round(prizeTimes(table.fightpower)) : 1;
    // Stones lie together in the pack: gear that only becomes stones would fill it.
    if (chance(0.25)) lay(forgeStone, 4);
    if (isBoss || chance(0.15)) lay(gearType(ItemPosition.ITEMPOSITION_WRISTBANDS + anyBelow(12), rankFor(level) + (isBoss ? 1 : 0)));
    if (isBoss) lay(giftOfChoice);
    if (isBoss || chance(0.1)) lay(expPills, times);
    if (isBoss || chance(0.1)) lay(skillBook, times);
    // Whoever hunts on finds as many as he drinks.
    if (isBoss || chance(0.25)) lay(healingPotion, isBoss ? 5 : 1);
  },

  cheats: {
    crossdrop: {
      about: 'mã vật phẩm, số lượng: rơi như trên bản đồ liên server',
      run(player, [itemTypeId = expPills, amount = 1]) {
        const id = player.world.newActorId();
        crossDrops(player).set(id, { owner: player.id, type: itemTypeId, amount });
        player.world.after(1000 * crossSeconds, () => {
          if (crossDrops(player).delete(id)) player.world.happens('leftBehind', player.world, player.saved, [{ item: itemTypeId, num: amount }]);
        });
        player.send(Commands.MSG_CROSSDROP, dropInfo, {
          act: 1,
          ownerId: player.id,
          dropId: id,
          itemTypeId,
          amount,
          position: 1000 * (player.column + 3) + player.row,
          seconds: crossSeconds,
        });
      },
    },
    drop: {
      about: 'mã vật phẩm, số lượng, chủ (0: ai cũng nhặt được, 1: của mình, khác: của người khác)',
      run: (player, [type, amount = 1, owner = 1]) =>
        void player.room?.drop({ column: player.column + 3, row: player.row }, type, amount, owner === 1 ? player.id : owner),
    },
  },
};
