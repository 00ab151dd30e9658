/*
 * Answers the client's requests about bosses and keeps track of who owns a boss while it is
 * fought. Rooms get their bosses when they open; a first strike, a player's death or a departure
 * then moves the ownership, and the boss's fall hands everything to the shared boss rules. Those
 * rules come from bossesOf, so little state is kept here: the day's kills outside the families and
 * the day's refresh tickets. A timer that renews itself sends idle players out.
 */
import { BossAct, bossNumbers, BossRequest } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { int64, times } from '#game/net/record';
import { isBossSort, REALM_MASTER } from '#game/story/MonsterSort';
import { bossesOf, fieldSort, killsOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import { isWithin } from '../server/fighting';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { riseFirst } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { packedDate } from '../server/roleOf';
import { travelRefusal } from '../server/travel';
import { huntTickets } from '../tables/itemtype.dungeons';
import type { Camp } from '../tables/monstersInMap';

const refreshesPerDay = 3;
const refreshReach = 7.2;
/** From so many nodes a chest is opened; who walks on is a step ahead of what the client shows. */
const boxReach = 5;
/**
 * What the client is told about a ticket: notThis for a boss that tickets do not work on, failed
 * where the boss is right but a condition or the ticket itself is wanting.
 */
const TicketResult = { notThis: 0, done: 1, failed: 2 } as const;
const watchMs = 5000;

/** Bosses of dungeons and battles, who are of no family. */
const elsewhere = (player: Player): { kills: number } => player.daily('bossesElsewhere', () => ({ kills: 0 }));
const refreshes = (player: Player): { used: number } => player.daily('bossTickets', () => ({ used: 0 }));

/** The bosses of all families: what is asked about them, and who owns their spoils. Their rules are in `sandbox/server/bosses.ts`. */
export const feature: Feature = {
  functions: {
    FIGHTBOSS: { name: 'Săn BOSS', place: 'activities', level: 20, icon: ['spiked-dragon-head', 'red'] },
    WILDBOSS: { name: 'BOSS Dã Ngoại', level: 20 },
    KUAFUWORLD: { name: 'Liên Giới', place: 'trials', level: 20, icon: ['wolf-head', 'red'] },
  },
  daily: {
    FIGHTBOSS: {
      desc: 'Hạ BOSS ở bất cứ nơi đâu',
      exp: 20,
      times: 5,
      // Adds up the kills of every family and those made elsewhere: 2 and 1 in two families with 1
      // elsewhere make 4.
      done: (player) => Object.values(killsOf(player)).reduce<number>((sum, kills = 0) => sum + kills, elsewhere(player).kills),
    },
  },

  start(world) {
    // The next round is booked before the work is done, so an error in one sweep does not end the
    // watch.
    const watch = (): void => {
      world.after(watchMs, watch);
      bossesOf(world).sendIdleOut();
    };
    world.after(watchMs, watch);
  },

  commands: {
    [Commands.MSG_FIGHTBOSS]: byAct({
      [BossRequest.monsterInfo]: asks(times(2, int64), (player, [sort, map]) => {
        const bosses = bossesOf(player.world);
        // Narrowed to one map as well as one family; the request by sort below tells of the family
        // on all maps.
        bosses.tell([player], bosses.on(map).filter((row) => bosses.sortOf(row) === sort));
      }),
      [BossRequest.monsterInfoBySort]: asks(int64, (player, sort) => {
        const bosses = bossesOf(player.world);
        bosses.tell([player], bosses.rows.filter((row) => bosses.sortOf(row) === sort));
        // A family may add something of its own to the answer, as the temple does with its count
        // of fights.
        bosses.rulesOf(sort)?.asked?.(player);
      }),
      [BossRequest.fly]: asks(int64, flyTo),
      [BossRequest.flyOnLayer]: asks(int64, flyTo),
      [BossRequest.leave]: (player) => bossesOf(player.world).leave(player),
      [BossRequest.mapShow]: asks(times(2, int64), (player, [sort, map]) => bossesOf(player.world).tellCount([player], sort, map)),
      [BossRequest.todayKills]: asks(int64, (player, sort) =>
        player.send(Commands.MSG_FIGHTBOSS, times(2, int64), [sort, killsOf(player)[sort] ?? 0], BossAct.todayKills),
      ),
      [BossRequest.chances]: tellChances,
      [BossRequest.ticket]: asks(times(2, int64), (player, [, boss]) => {
        // The client gets an answer in every case, so that a refused ticket is seen as well.
        const result = refresh(player, boss);
        player.send(Commands.MSG_FIGHTBOSS, times(3, int64), [0, boss, result], BossAct.ticket);
      }),
      [BossRequest.blink]: asks(times(2, int64), (player, [column, row]) => {
        // Blinking works only for the living, and only in rooms whose map has boss rows; elsewhere
        // the request is dropped without a word.
        if (player.room && player.isAlive && bossesOf(player.world).on(player.room.id).length) player.world.move(player, player.room.id, column, row);
      }),
      [BossRequest.openBox]: asks(int64, (player, id) => {
        const { bag, isAlive, room, world } = player;
        const box = room?.drops.get(id);
        // A drop that holds no list is not a chest. This and a player who is dead or too far away
        // end the request silently.
        if (!box?.holds || !isAlive || !isWithin(player, box, boxReach)) return;
        // Until freeAtMs the chest opens for its owner alone, afterwards for whoever comes first.
        if (box.owner !== player.id && world.nowMs < box.freeAtMs) return player.tip('Rương này thuộc về người khác');
        // The chest leaves the room before its contents are given, so a second request for the
        // same id no longer finds it.
        room!.take(box);
        bag.award(...box.holds.map(({ item, num }): [number, number] => [item, num]));
        player.send(
          Commands.MSG_FIGHTBOSS,
          bossNumbers,
          bossNumbers.make({ text: box.holds.map(({ item, num }) => `${item}-${num}`).join('|') }),
          BossAct.prize,
        );
      }),
      [BossRequest.openServerDay]: (player) =>
        player.send(Commands.MSG_FIGHTBOSS, int64, Math.floor(packedDate(new Date(player.world.openedMs)) / 10_000), BossAct.openServerDay),
    }),
  },

  opened(room) {
    // Copies of a room get no bosses from here.
    if (room.copy) return;
    for (const { monsterid, posx, posy, refreshtime } of bossesOf(room.world).on(room.id)) {
      // A boss already standing in the room is not added again. The table gives the return time in
      // seconds and the room wants milliseconds, so 60 becomes 60000.
      if (!room.monsters.some(({ table }) => table.id === monsterid))
        room.addMonster({ type: monsterid, column: posx, row: posy, radius: 2, respawnMs: 1000 * refreshtime });
    }
  },

  entered(player, room) {
    const bosses = bossesOf(room.world);
    if (room.copy || !bosses.on(room.id).length) return;
    // Who comes in later has missed the earlier news of owners, so he alone is told about each
    // boss in the room.
    for (const boss of room.monsters) if (bosses.rowOf(boss)) bosses.tellOwner(boss, [player]);
  },

  /** Who is gone no longer owns anything. */
  left(player, room) {
    const bosses = bossesOf(room.world);
    for (const boss of room.monsters) if (bosses.ownerOf(boss) === player) bosses.own(boss, undefined);
  },

  struck(attacker, victim) {
    if (!(victim instanceof Monster && attacker instanceof Player)) return;
    const bosses = bossesOf(victim.world);
    // An owned boss is passed over, so later strikes cannot take it away. The first striker whom
    // the family's rules allow becomes the owner.
    const row = bosses.ownerOf(victim) ? undefined : bosses.rowOf(victim);
    if (row && bosses.mayOwn(attacker, row)) bosses.own(victim, attacker);
  },

  killed(killer, victim) {
    const { room, world } = victim;
    const bosses = bossesOf(world);
    if (victim instanceof Player && killer instanceof Player) {
      // Whoever kills an owner takes over his living bosses in that room, if he may own them;
      // otherwise they are free for the next striker. Owners are set only on monsters with a boss
      // row, which is why the row is taken for granted here.
      for (const boss of room?.monsters ?? [])
        if (boss.isAlive && bosses.ownerOf(boss) === victim) bosses.own(boss, bosses.mayOwn(killer, bosses.rowOf(boss)!) ? killer : undefined);
    }
    if (!(victim instanceof Monster)) return;
    const row = bosses.rowOf(victim);
    // Bosses with a row are settled by the shared rules, and the return keeps them out of the
    // count below, which would otherwise count them twice for the daily task.
    if (row) return bosses.fall(victim, row, killer);
    if (!(killer instanceof Player) || !(victim.table.showtube || isBossSort(victim.table.sort))) return;
    elsewhere(killer).kills += 1;
    killer.changed();
  },

  bars(player, map) {
    const bosses = bossesOf(player.world);
    // The first boss row speaks for the whole map. A map without any row bars nobody.
    const [row] = bosses.on(map);
    return row && bosses.refusal(player, row);
  },

  cheats: {
    boss: {
      about: 'loại quái: mỗi bãi của bản đồ này một con',
      run: ({ room }, [type]) => room?.camps.forEach(({ column, row }) => room.addMonster({ type, column, row, radius: 2 })),
    },
    slay: {
      about: 'hạ BOSS của bản đồ này',
      // The filter makes a list of its own, so bosses that fall meanwhile do not disturb the loop.
      run: (player) => player.room?.monsters.filter((boss) => bossesOf(player.world).rowOf(boss)).forEach((boss) => boss.hurt(boss.life, player)),
    },
  },
};

/** To a boss; or to the camp of other monsters, where the day's kills lead. */
function flyTo(player: Player, id: number): void {
  const { world } = player;
  // One number carries both: 12300045 is monster 123 on map 45.
  const [monster, map] = [Math.floor(id / 100_000), id % 100_000];
  // Only a camp that still has monsters to place counts. Without one the id is taken for a boss,
  // and the boss rules do the flying with their own refusals.
  const camp = world.rows<Camp[]>('monstersInMap')[map]?.find((one) => one.monster === monster && one.count > 0);
  if (!camp) return void bossesOf(world).fly(player, id);
  // The dead are told to rise first, before the map's own conditions are looked at.
  const refusal = player.isAlive ? travelRefusal(player, map) : riseFirst;
  if (refusal) player.tip(refusal);
  else world.move(player, map, camp.x, camp.y);
}

function tellChances(player: Player): void {
  player.send(Commands.MSG_FIGHTBOSS, int64, Math.max(0, refreshesPerDay - refreshes(player).used), BossAct.chances);
}

/** Brings a dead boss back at once, for a ticket, if the player stands at his stone. */
function refresh(player: Player, type: number): number {
  const { world, room } = player;
  const bosses = bossesOf(world);
  const boss = room?.monsters.find(({ table }) => table.id === type);
  const row = boss && bosses.rowOf(boss);
  const stone = boss && bosses.stoneOf(boss);
  // The monster must stand in this room's list, have a boss row and a stone. Field bosses and
  // realm masters never return by ticket.
  if (!boss || !row || !stone || boss.table.sort === fieldSort || boss.table.sort === REALM_MASTER) return TicketResult.notThis;
  const day = refreshes(player);
  // A returnsAtMs above 0 means that the boss is waiting to return, so a living one cannot be
  // refreshed.
  const mayRefresh = boss.returnsAtMs > 0 && isWithin(player, stone, refreshReach) && day.used < refreshesPerDay;
  // The ticket is taken last, when nothing else can refuse; a failed attempt costs neither a
  // ticket nor one of the day's three uses.
  if (!mayRefresh || !player.bag.take(huntTickets.refresh)) return TicketResult.failed;
  day.used += 1;
  player.changed();
  boss.returnNow();
  bosses.back(boss, row, stone);
  return TicketResult.done;
}
