import { rewardsOf } from '#game/items/rewards';
import { bigDrop, BossAct, bossNumbers, bossOwner, bossRefresh, BossRequest } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { int64, times } from '#game/net/record';
import { mainCity } from '../maps';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import { isWithin } from '../server/fighting';
import type { MapRoom } from '../server/MapRoom';
import { Monster } from '../server/Monster';
import { Plant } from '../server/Plant';
import { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { longDate, packedDate } from '../server/roleOf';
import type { World } from '../server/World';
import type { BossRow } from '../tables/configboss';
import type { MonsterRow } from '../tables/monstertype';

const fieldSort = 3;
const kerunSort = 101;
const realmMaster = 108;
const tombstone = 9999;
/** Tries at Kerun bosses: free ones a day, and as many for tickets. */
const kerunTries = 6;
const kerunTicket = 960_000_402;
const refreshTicket = 980_000_804;
const refreshesPerDay = 3;
const refreshReach = 7.2;
const TicketResult = { notThis: 0, done: 1, failed: 2 } as const;

interface Day {
  /** Kills by sort. */
  kills: Record<number, number>;
  bought: number;
  refreshed: number;
}
const today = (player: Player): Day => player.daily('bosses', () => ({ kills: {}, bought: 0, refreshed: 0 }));

/** Who owns a boss's spoils, and his tombstone. */
interface Hunt {
  owner: number;
  stone?: Plant;
}
const hunts = (world: World) => world.shared('hunts', () => new WeakMap<Monster, Hunt>());
/** Where players were before they flew to a boss. */
const origins = (world: World) => world.shared('bossOrigins', () => new WeakMap<Player, { map: number; column: number; row: number }>());

const rowsOf = (world: World): BossRow[] => Object.values(world.rows<BossRow>('configboss'));
const sortOf = (world: World, { monsterid }: BossRow): number => world.rows<MonsterRow>('monstertype')[monsterid].sort;
const bossOf = (world: World, row: BossRow): Monster | undefined => world.room(row.refreshmap!).monsters.find(({ table }) => table.id === row.monsterid);
const rowOf = ({ home, table }: Monster): BossRow | undefined => (home.copy ? undefined : rowsOf(home.world).find(({ refreshmap, monsterid }) => refreshmap === home.id && monsterid === table.id));

/** The bosses of all families: their return, their spoils, the way to them, and what is asked about them. */
export const feature: Feature = {
  functions: {
    FIGHTBOSS: { name: 'Săn BOSS', place: 'activities', level: 20, icon: ['spiked-dragon-head', 'red'] },
    WILDBOSS: { name: 'BOSS Dã Ngoại', level: 20 },
    KUAFUWORLD: { name: 'Liên Giới', place: 'trials', level: 20, icon: ['wolf-head', 'red'] },
    KERUNBOSS: { name: 'BOSS Kerun', level: 200 },
  },
  midnight: ({ players }) => players.forEach(tellTries),
  uses: {
    [kerunTicket]: (player, amount) => {
      const day = today(player);
      const used = Math.min(amount, kerunTries - day.bought);
      if (used < amount) player.bag.give(kerunTicket, amount - used);
      day.bought += used;
      player.changed();
      tellTries(player);
    },
  },

  commands: {
    [Commands.MSG_FIGHTBOSS]: byAct({
      [BossRequest.monsterInfo]: asks(times(2, int64), (player, [sort, map]) => tellList(player, sort, map)),
      [BossRequest.monsterInfoBySort]: asks(int64, (player, sort) => {
        tellList(player, sort);
        // Whoever asks has only now loaded the family.
        if (sort === kerunSort) tellTries(player);
      }),
      [BossRequest.fly]: asks(int64, fly),
      [BossRequest.flyOnLayer]: asks(int64, fly),
      [BossRequest.leave]: leave,
      [BossRequest.mapShow]: asks(times(2, int64), (player, [sort, map]) => {
        const living = rowsOf(player.world).filter((row) => row.refreshmap === map && bossOf(player.world, row)?.returnsAtMs === 0).length;
        player.send(Commands.MSG_FIGHTBOSS, bossNumbers, bossNumbers.make({ sort, value1: map, value2: living }), BossAct.bossNum);
      }),
      [BossRequest.todayKills]: asks(int64, (player, sort) => player.send(Commands.MSG_FIGHTBOSS, times(2, int64), [sort, today(player).kills[sort] ?? 0], BossAct.todayKills)),
      [BossRequest.chances]: tellChances,
      [BossRequest.ticket]: asks(times(2, int64), (player, [, boss]) => {
        const result = refresh(player, boss);
        player.send(Commands.MSG_FIGHTBOSS, times(3, int64), [0, boss, result], BossAct.ticket);
        tellChances(player);
      }),
      [BossRequest.blink]: asks(times(2, int64), (player, [column, row]) => {
        if (player.room && player.isAlive && isBossMap(player.world, player.room.id)) player.world.move(player, player.room.id, column, row);
      }),
      [BossRequest.openServerDay]: (player) => player.send(Commands.MSG_FIGHTBOSS, int64, Math.floor(packedDate(new Date(player.world.openedMs)) / 10_000), BossAct.openServerDay),
    }),
  },

  opened(room) {
    if (room.copy) return;
    for (const { refreshmap, monsterid, posx, posy, refreshtime } of rowsOf(room.world)) {
      if (refreshmap === room.id && !room.monsters.some(({ table }) => table.id === monsterid)) room.addMonster({ type: monsterid, column: posx, row: posy, radius: 2, respawnMs: 1000 * refreshtime });
    }
  },

  entered(player, room) {
    tellMap(room, [player]);
    for (const boss of room.monsters) if (hunts(room.world).get(boss)?.owner) tellOwner(boss, [player]);
  },

  /** Who is gone no longer owns anything. */
  left(player, room) {
    for (const boss of room.monsters) if (hunts(room.world).get(boss)?.owner === player.id) own(boss, undefined);
  },

  struck(attacker, victim) {
    if (victim instanceof Monster && attacker instanceof Player && rowOf(victim) && !hunts(victim.world).get(victim)?.owner) own(victim, attacker);
  },

  killed(killer, victim) {
    const { room } = victim;
    if (!room || !(killer instanceof Player)) return;
    if (victim instanceof Player) {
      for (const boss of room.monsters) if (hunts(room.world).get(boss)?.owner === victim.id) own(boss, killer);
      return;
    }
    const row = victim instanceof Monster ? rowOf(victim) : undefined;
    if (row) fall(victim as Monster, row, killer);
  },

  bars(player, map) {
    const row = rowsOf(player.world).find(({ refreshmap }) => refreshmap === map);
    return row && refusal(player, row);
  },

  cheats: {
    tries: { about: 'số lượt BOSS Kerun đã dùng hôm nay', run(player, [used]) { today(player).kills[kerunSort] = used; tellTries(player); } },
    slay: { about: 'hạ BOSS của bản đồ này', run: (player) => player.room?.monsters.filter((boss) => rowOf(boss)).forEach((boss) => boss.hurt(boss.life, player)) },
  },
};

function fall(boss: Monster, row: BossRow, killer: Player): void {
  const { world, home } = boss;
  const hunt = hunts(world).get(boss);
  const { sort } = boss.table;
  const owner = world.players.get(hunt?.owner ?? 0) ?? killer;
  for (const { item, num } of boss.table.leavesNothing ? rewardsOf(row.items ?? '') : []) home.drop(boss, item, num, owner.id);
  const [best] = rewardsOf(row.items ?? '');
  if (sort === fieldSort && best) {
    const drop = { monsterType: boss.table.id, mapId: home.id, item: best.item, name: owner.name };
    for (const player of world.players.values()) if (player !== owner) player.send(Commands.MSG_FIGHTBOSS, bigDrop, drop, BossAct.bigDrop);
  }
  const { kills } = today(owner);
  kills[sort] = (kills[sort] ?? 0) + 1;
  owner.changed();
  if (sort === kerunSort) tellTries(owner);
  // His stone stands there until he returns.
  const stone = new Plant(world.newActorId(), tombstone, boss.column, boss.row, boss.table.id);
  home.add(stone);
  hunts(world).set(boss, { owner: 0, stone });
  world.after(boss.returnsAtMs - world.nowMs + 200, () => {
    stone.room?.remove(stone);
    tellMap(home, home.players);
  });
  // Whoever watches the family hears of it, wherever he is.
  for (const player of world.players.values()) send(player, [row], { killerId: killer.id, killerName: killer.name });
}

/** Tells all on the map whose the spoils will be. */
function own(boss: Monster, owner: Player | undefined): void {
  hunts(boss.world).set(boss, { ...hunts(boss.world).get(boss), owner: owner?.id ?? 0 });
  tellOwner(boss, boss.home.players);
}

function tellOwner(boss: Monster, players: Iterable<Player>): void {
  const { home, table, world } = boss;
  const owner = world.players.get(hunts(world).get(boss)?.owner ?? 0);
  for (const player of players) player.send(Commands.MSG_FIGHTBOSS, bossOwner, { mapId: home.id, monsterType: table.id, playerId: owner?.id ?? 0, name: owner?.name ?? '' }, BossAct.extraName);
}

function tellMap(room: MapRoom, players: Iterable<Player>): void {
  if (room.copy) return;
  const rows = rowsOf(room.world).filter(({ refreshmap }) => refreshmap === room.id);
  if (rows.length) for (const player of players) send(player, rows);
}

function tellList(player: Player, sort: number, map?: number): void {
  send(player, rowsOf(player.world).filter((row) => sortOf(player.world, row) === sort && (map === undefined || row.refreshmap === map)));
}

function send(player: Player, rows: readonly BossRow[], killer = { killerId: 0, killerName: '' }): void {
  const list = rows.map((row) => {
    const returns = bossOf(player.world, row)?.returnsAtMs ?? 0;
    return { monsterId: row.monsterid, refreshTime: returns > player.world.nowMs ? longDate(returns) : 0, ...killer };
  });
  player.send(Commands.MSG_FIGHTBOSS, bossRefresh, list, BossAct.monsterInfo);
}

const isBossMap = (world: World, map: number): boolean => rowsOf(world).some(({ refreshmap }) => refreshmap === map);

/** Why a player may not go to a boss. */
function refusal(player: Player, row: BossRow): string | undefined {
  const { world, level } = player;
  const { conditiontype, conditionparam = 0 } = row;
  if ((conditiontype === 17 && level < conditionparam) || (conditiontype === 11 && !isMet(player, conditionparam))) return 'Tầng này chưa mở';
  return sortOf(world, row) === kerunSort && triesLeft(player) <= 0 ? 'Đã hết lượt khiêu chiến hôm nay' : undefined;
}

function fly(player: Player, id: number): void {
  const { world, room } = player;
  const row = world.rows<BossRow>('configboss')[id];
  const reason = !row ? 'Không tìm thấy BOSS' : !player.isAlive ? 'Bạn đang trong trạng thái tử vong' : refusal(player, row);
  if (reason) return player.tip(reason);
  const target = world.room(row.refreshmap!);
  if (room && !room.copy && !isBossMap(world, room.id)) origins(world).set(player, { map: room.id, column: player.column, row: player.row });
  // A few steps before him.
  const near = [[0, 6], [6, 0], [-6, 0], [0, -6], [0, 0]].map(([x, y]) => ({ column: row.posx + x, row: row.posy + y })).find(({ column, row: line }) => target.isClear(row.posx, row.posy, column, line));
  world.bring(player, target, near?.column, near?.row);
}

function leave(player: Player): void {
  const { world, room } = player;
  if (!room || !isBossMap(world, room.id)) return;
  const { map, column, row } = origins(world).get(player) ?? { map: mainCity, column: 0, row: 0 };
  if (!world.move(player, map, column, row)) world.bring(player, world.room(mainCity));
}

const triesLeft = (player: Player): number => kerunTries + today(player).bought - (today(player).kills[kerunSort] ?? 0);

function tellTries(player: Player): void {
  const { kills, bought } = today(player);
  player.send(Commands.MSG_FIGHTBOSS, bossNumbers, bossNumbers.make({ sort: kerunSort, value1: kills[kerunSort] ?? 0, value2: bought }), BossAct.demonBossNum);
}

function tellChances(player: Player): void {
  player.send(Commands.MSG_FIGHTBOSS, int64, Math.max(0, refreshesPerDay - today(player).refreshed), BossAct.chances);
}

/** Brings a dead boss back at once, for a ticket, if the player stands at his stone. */
function refresh(player: Player, type: number): number {
  const { world, room } = player;
  const boss = room?.monsters.find(({ table }) => table.id === type);
  const stone = boss && hunts(world).get(boss)?.stone;
  if (!boss || !stone || boss.table.sort === fieldSort || boss.table.sort === realmMaster) return TicketResult.notThis;
  const mayRefresh = boss.returnsAtMs > 0 && isWithin(player, stone, refreshReach) && today(player).refreshed < refreshesPerDay;
  if (!mayRefresh || !player.bag.take(refreshTicket)) return TicketResult.failed;
  today(player).refreshed += 1;
  player.changed();
  boss.returnNow();
  stone.room?.remove(stone);
  world.after(500, () => tellMap(room!, room!.players));
  return TicketResult.done;
}
