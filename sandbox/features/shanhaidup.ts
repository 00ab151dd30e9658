import { assign } from '#engine/assign';
import { monsterfall } from '#game/dungeon/dungeonTables';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { DAY_MS } from '#game/utils/TimeUtils';
import {
  type Floor,
  floors,
  GOD_RANKING,
  GodAct as Act,
  godNumbers,
  godRequest,
  godRun,
  godText,
  isTaken,
  keyOfServer,
} from '#modules/shanhaidup/floors';
import { doorkeepers, FLOOR_MAPS, godFloors, mountainSea } from '../continents';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { timesADay } from '../priceList';
import { bringBefore } from '../server/bosses';
import { oneOf } from '../server/chance';
import { award } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import type { Fighter } from '../server/Fighter';
import type { MapRoom } from '../server/MapRoom';
import { Monster } from '../server/Monster';
import type { Player } from '../server/Player';
import { packIsFull, riseFirst } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { Rival } from '../server/Rival';
import { isRival } from '../server/rivals';
import { longDate } from '../server/roleOf';
import { settle, stake } from '../server/stakes';
import { stayRefusal } from '../server/travel';
import type { World } from '../server/World';
import type { MonsterRow } from '../tables/monstertype';
import { hasPower, SeaPower } from './season';

/** Whoever challenges a god meets all others there. */
const COPY = 'gods';
const RUN_MS = 600_000;
/** To pick things up once the god is awake. */
const LEAVES_MS = 30_000;
const TELLS_MS = 1000;
/** While no player is there, somebody of one of the servers strikes so often, and takes this share of a god's life: a floor falls within minutes. */
const STRIKES_MS = 3000;
const SHARE = 0.01;
/** Before players' eyes there are three of them, and each blow takes less. */
const BLOW = 0.004;
/** How much of his life a god's shield holds. */
const SHIELD = 0.05;
/** Keepers stand here; who comes to them arrives a few steps before. */
const BEFORE = 3;
const PRIZES = ['rankitem1', 'rankitem2', 'rankitem3'] as const;

/** How far the world is with the gods; all begins anew after the last one. */
interface Gods {
  /** The last one on which they were looked after. */
  day: number;
  round: number;
  cleared: number;
  /** What the next god, and his shield, have lost. */
  lost: number;
  worn: number;
  breakers: Record<number, string>;
  /** What everybody has struck, by his id. */
  harm: Record<number, number>;
}
function gods(world: World): Gods {
  const state = world.memory('godfloors', (): Gods => ({ day: world.today, round: 1, cleared: 0, lost: 0, worn: 0, breakers: {}, harm: {} }));
  // The first who asks on a new day finds them asleep again, also when the server was off at midnight.
  if (state.day !== world.today) {
    state.day = world.today;
    world.changed();
    // The last one they leave to the players.
    if (!floors.row(state.cleared + 2)) beginAnew(world);
  }
  return state;
}
/** His challenge, and the prizes that he has taken in a round. */
const mine = (player: SavedPlayer) => memoryOf(player, 'godfloors', () => ({ round: 0, flags: 0, floor: 0, endsMs: 0, isPaid: true, won: '' }));
const today = (player: Player) => player.daily('godfloors', () => ({ used: 0 }));

const floorNow = (world: World): Floor | undefined => floors.row(gods(world).cleared + 1);
const lifeOf = (world: World, { bosstype }: Floor): number => world.rows<MonsterRow>('monstertype')[bosstype].life;
const leftOf = (world: World): number => {
  const floor = floorNow(world);
  return floor ? Math.max(1, lifeOf(world, floor) - gods(world).lost) : 0;
};
const isShielded = (world: World, { id, needlev }: Floor): boolean => Boolean(needlev) && !gods(world).breakers[id];
const prizesOf = (set: number): Reward[] =>
  monsterfall
    .rows()
    .filter(({ setid }) => setid === set)
    .map(({ itemtype, mindrop }) => ({ item: itemtype, num: mindrop }));
const flagsOf = (player: SavedPlayer, world: World): number => (mine(player).round === gods(world).round ? mine(player).flags : 0);
const roomOf = (world: World, floor: Floor | undefined): MapRoom | undefined => floor && world.openRoom(FLOOR_MAPS + floor.id, COPY);
const godIn = (room: MapRoom | undefined): Monster | undefined =>
  room?.copy === COPY ? room.monsters.find(({ table }) => godFloors.some(({ id }) => id === table.id)) : undefined;
const isInside = (player: Player): boolean => player.room?.copy === COPY;

/** Ten gods whom all servers wake together. */
export const feature: Feature = {
  functions: {
    SHANHAIGOD: { name: 'Thần Tầng', level: 200 },
    SHANHAI_ALLDUP: { name: 'Sơn Hải Giới', place: 'trials', level: 200, icon: ['spiral-shell', 'blue'] },
  },
  daily: { SHANHAIGOD: { desc: 'Khiêu chiến Thần Tầng', exp: 20, times: timesADay.godFloors, done: (player) => today(player).used } },

  ranks: { [GOD_RANKING]: ({ id }, world) => gods(world).harm[id] ?? 0 },
  rankLists: {
    [GOD_RANKING]: (world) =>
      servers(world).map(({ server, harm, best }) => ({ idKey: keyOfServer(server), name: best.who.name, u64Info1: best.harm, dwData1: harm })),
  },

  start(world) {
    // Whoever was at it when the host ended has his try back.
    for (const who of world.file.all()) if (who.account) mine(who).isPaid = true;
    const strike = (): void => {
      world.after(STRIKES_MS, strike);
      if (world.players.size) rivalStrikes(world);
    };
    world.after(STRIKES_MS, strike);
    let told = 0;
    const watch = (): void => {
      world.after(TELLS_MS, watch);
      const left = leftOf(world);
      for (const player of world.players.values()) {
        if (isInside(player) && left !== told) tellProgress(player);
        if (world.nowMs >= mine(player.saved).endsMs) end(player);
      }
      told = left;
    };
    world.after(TELLS_MS, watch);
  },

  struck(attacker, victim, damage) {
    if (!damage || !(victim instanceof Monster) || victim !== godIn(victim.home)) return;
    const state = gods(victim.world);
    state.lost += damage;
    state.harm[attacker.id] = (state.harm[attacker.id] ?? 0) + damage;
    victim.world.changed();
  },

  killed(_killer, victim) {
    if (victim instanceof Monster && victim === godIn(victim.home)) wake(victim.world);
  },

  /** Who leaves by his own will gives the prize up; whose line was lost does not. */
  left(player, { copy }) {
    if (copy !== COPY || player.world.players.get(player.id) !== player) return;
    mine(player.saved).isPaid = true;
    player.changed();
  },

  commands: {
    [Commands.MSG_SHANHAIDUP]: byAct({
      [Act.own]: tellOwn,
      [Act.progress]: tellProgress,
      [Act.run]: tellRun,
      [Act.breakers]: tellBreakers,
      [Act.prize]: tellPrize,
      [Act.killPrize]: asks(godRequest, claim),
      [Act.enter]: enter,
      [Act.leave]: (player) => void (isInside(player) && player.world.bringBack(player)),
      [Act.mainLand]: asks(godRequest, (player, keeper) => travel(player, keeper)),
      [Act.challengePrize]: (player, _, world) => {
        const left = timesADay.godFloors - today(player).used;
        if (floorNow(world) || left <= 0) return player.tip('Chưa đạt điều kiện nhận');
        today(player).used = timesADay.godFloors;
        player.changed();
        pay(player, floors.rows().at(-1)!, left);
      },
    }),
  },

  cheats: {
    gods: {
      about: 'số tầng Thần cả giới đã vượt qua, phần trăm HP còn lại của vị kế tiếp',
      run({ world }, [cleared = 0, percent = 100]) {
        const state = gods(world);
        const room = roomOf(world, floorNow(world));
        assign(state, { cleared: Math.min(godFloors.length, cleared), worn: 0 });
        for (const floor of Object.keys(state.breakers)) if (Number(floor) > cleared) delete state.breakers[Number(floor)];
        const floor = floorNow(world);
        state.lost = floor ? Math.floor((1 - percent / 100) * lifeOf(world, floor)) : 0;
        world.changed();
        if (room && room === roomOf(world, floor)) godIn(room)?.setLife(leftOf(world));
        else if (room) world.close(room);
        for (const player of world.players.values()) tellAll(player);
      },
    },
    challenges: {
      about: 'số lượt khiêu chiến Thần Tầng đã dùng hôm nay',
      run(player, [used = 0]) {
        today(player).used = used;
        player.changed();
        tellOwn(player);
      },
    },
  },
};

// ---- challenges

/** Brings a player to the god whom the world fights now, for a challenge of his day; he reads why not. */
function enter(player: Player): void {
  const { world } = player;
  const floor = floorNow(world);
  const reason = !floor
    ? 'Mọi vị Thần đều đã thức'
    : player.room === roomOf(world, floor)
      ? undefined
      : (stayRefusal(player) ??
        (today(player).used >= timesADay.godFloors ? 'Hôm nay đã hết lượt khiêu chiến' : !player.isAlive ? riseFirst : undefined));
  if (!floor || reason) return player.tip(reason!);
  if (player.room === roomOf(world, floor)) return;
  // For the last one, when a lost line has ended it.
  payChallenge(player);
  stake(player, FLOOR_MAPS + floor.id, COPY, () => { today(player).used += 1; });
  assign(mine(player.saved), { floor: floor.id, endsMs: world.nowMs + RUN_MS, isPaid: false, won: '' });
  player.changed();
  const room = roomOf(world, floor) ?? openFloor(world, floor);
  bringBefore(player, room, room.camps[0]);
}

/** The god has as much life as he had left, and somebody of each server is there. */
function openFloor(world: World, floor: Floor): MapRoom {
  const room = world.room(FLOOR_MAPS + floor.id, COPY);
  room.goesOn = () => floorNow(world)?.id === floor.id;
  const [{ column, row }] = room.camps;
  const god = room.addMonster({ type: floor.bosstype, column, row, radius: 2, takes: (damage, by) => throughShield(world, floor, damage, by) });
  god.setLife(leftOf(world));
  for (const fighters of Object.values(byServer(world))) {
    const able = fighters.filter((fighter) => levelOf(fighter) >= (floor.needlev ?? 0));
    const [rival] = (able.length ? able : fighters).toSorted((a, b) => Math.abs(levelOf(a) - god.level) - Math.abs(levelOf(b) - god.level));
    room.addRival(rival, { column, row, radius: 6, sight: 20, team: 0, respawnMs: 10_000 });
  }
  return room;
}

/** What of a blow reaches the god: nothing while his shield stands, and only who has the level for it wears it down. */
function throughShield(world: World, floor: Floor, blow: number, by: Fighter): number {
  const damage = by instanceof Rival ? Math.ceil(BLOW * lifeOf(world, floor)) : blow;
  if (!isShielded(world, floor)) return damage;
  if (by.level >= floor.needlev!) wear(world, floor, damage, by.name);
  return 0;
}

function wear(world: World, floor: Floor, damage: number, name: string): void {
  const state = gods(world);
  state.worn += damage;
  if (state.worn >= SHIELD * lifeOf(world, floor)) {
    state.breakers[floor.id] = name;
    for (const player of world.players.values()) {
      player.send(Commands.MSG_SHANHAIDUP, godText, { unused: [0, 0, 0], text: name }, Act.newBreaker);
      if (isInside(player)) tellRun(player);
    }
  }
  world.changed();
}

/** The god is awake: everybody goes on to the next, and who was there is paid. */
function wake(world: World): void {
  const state = gods(world);
  const room = roomOf(world, floorNow(world));
  assign(state, { cleared: state.cleared + 1, lost: 0, worn: 0 });
  world.changed();
  // The line of some may be lost at this moment.
  for (const who of world.file.all()) {
    if (!who.account || mine(who).floor !== state.cleared) continue;
    mine(who).endsMs = world.nowMs + LEAVES_MS;
    world.file.changed(who);
    payChallenge(world.personOf(who));
  }
  for (const player of room?.players ?? []) tellRun(player);
  for (const player of world.players.values()) tellProgress(player);
}

/** His time is over. */
function end(player: Player): void {
  payChallenge(player);
  if (isInside(player)) player.world.bringBack(player);
}

function payChallenge(player: Player): void {
  const run = mine(player.saved);
  const floor = floors.row(run.floor);
  if (run.isPaid || !floor) return;
  run.isPaid = true;
  player.changed();
  settle({ world: player.world, id: FLOOR_MAPS + floor.id, copy: COPY }, player.id);
  pay(player, floor, 1);
}

function pay(player: Player, { enterprize }: Floor, times: number): void {
  const share = hasPower(player, SeaPower.challenges) ? 1.5 : 1;
  const won = prizesOf(enterprize).map(({ item, num }) => ({ item, num: Math.ceil(num * times * share) }));
  award(player, won);
  mine(player.saved).won = won.map(({ item, num }) => `${item}-${num}|`).join('');
  player.changed();
  tellPrize(player);
}

/** The prize of a cleared floor, counted from 0, once for everybody. */
function claim(player: Player, index: number): void {
  const { bag, saved, world } = player;
  const floor = floors.row(index + 1);
  const flags = flagsOf(saved, world);
  if (!floor || floor.id > gods(world).cleared || isTaken(flags, floor.id)) return player.tip('Chưa đạt điều kiện nhận');
  const won = prizesOf(floor.killprize);
  if (!bag.fits(...won.map(({ item, num }): [number, number] => [item, num]))) return player.tip(packIsFull);
  assign(mine(saved), { round: gods(world).round, flags: flags + 2 ** index });
  player.changed();
  award(player, won);
}

/** To the mountain sea, and there to somebody who keeps a door. */
function travel(player: Player, keeper: number): void {
  const { world } = player;
  const busy = stayRefusal(player);
  if (busy) return player.tip(busy);
  if (!player.isAlive) return player.tip(riseFirst);
  if (player.level < mountainSea.level) return player.tip(`Cần đạt cấp ${mountainSea.level} mới có thể vào ${mountainSea.place}`);
  const room = world.room(mountainSea.map);
  const { spawn } = room.facts;
  const [, , , right, down] = doorkeepers.find(([id]) => id === keeper) ?? [0, '', 0, 0, 0];
  if (!world.move(player, mountainSea.map, spawn.column + right, spawn.row + down + (keeper ? BEFORE : 0))) world.bring(player, room);
}

// ---- the race of the servers

const levelOf = ({ attributes }: SavedPlayer): number => attributes[PlayerAttrib.ATTRIB_LEV];

/** Made-up players of each server. */
function byServer(world: World): Record<number, SavedPlayer[]> {
  const all: Record<number, SavedPlayer[]> = {};
  for (const rival of world.file.all().filter(isRival)) (all[rival.server!] ??= []).push(rival);
  return all;
}

/** One of them strikes, if no player is there to see it. They take the whole day for the gods, and leave the last: whoever comes late finds one to wake. */
function rivalStrikes(world: World): void {
  const floor = floorNow(world);
  const dayShare = 1 - (world.midnightMs - world.nowMs) / DAY_MS;
  if (!floor || roomOf(world, floor) || gods(world).cleared >= Math.floor(dayShare * godFloors.length)) return;
  const damage = Math.ceil(SHARE * lifeOf(world, floor));
  const rival = oneOf(oneOf(Object.values(byServer(world))));
  if (isShielded(world, floor)) return void (levelOf(rival) >= floor.needlev! && wear(world, floor, damage, rival.name));
  const state = gods(world);
  state.harm[rival.id] = (state.harm[rival.id] ?? 0) + damage;
  state.lost += damage;
  if (state.lost >= lifeOf(world, floor)) wake(world);
  world.changed();
}

/** The servers by what they have struck, the best first; with the first one stands the best player of all. */
function servers(world: World): { server: number; harm: number; best: { who: SavedPlayer; harm: number } }[] {
  const all = new Map<number, { server: number; harm: number; best: { who: SavedPlayer; harm: number } }>();
  for (const [id, harm] of Object.entries(gods(world).harm)) {
    const who = world.file.withId(Number(id));
    if (!who) continue;
    const { server = 1 } = who;
    const known = all.get(server) ?? { server, harm: 0, best: { who, harm: 0 } };
    all.set(server, { server, harm: known.harm + harm, best: harm > known.best.harm ? { who, harm } : known.best });
  }
  const ranked = [...all.values()].sort((a, b) => b.harm - a.harm);
  const best = ranked.map((one) => one.best).sort((a, b) => b.harm - a.harm).at(0);
  return ranked.map((one, i) => (i === 0 ? { ...one, best: best! } : one));
}

/** All gods were awake at midnight: who has won something gets it by mail, and they sleep again. */
function beginAnew(world: World): void {
  const state = gods(world);
  const [first] = floors.rows();
  const ranked = servers(world);
  const prize = PRIZES[ranked.findIndex(({ server }) => server === 1)];
  for (const who of world.file.all()) {
    if (!who.account || !state.harm[who.id]) continue;
    const untaken = floors.rows().filter(({ id }) => !isTaken(flagsOf(who, world), id)).flatMap(({ killprize }) => prizesOf(killprize));
    world.mail(who, untaken, 'Quà Thần Tầng chưa nhận');
    const won = [prize && first[prize], ranked[0].best.who === who && first.ranktop1].filter(Boolean).join(',');
    world.mail(who, rewardsOf(won), 'Đua Thần Tầng');
  }
  assign(state, { round: state.round + 1, cleared: 0, lost: 0, worn: 0, breakers: {}, harm: {} });
  world.changed();
}

// ---- what players are told

function tellOwn(player: Player): void {
  player.send(Commands.MSG_SHANHAIDUP, godNumbers, [today(player).used, flagsOf(player.saved, player.world)], Act.own);
}

function tellProgress(player: Player): void {
  player.send(Commands.MSG_SHANHAIDUP, godNumbers, [gods(player.world).cleared, leftOf(player.world)], Act.progress);
}

function tellRun(player: Player): void {
  const { floor, endsMs } = mine(player.saved);
  player.send(
    Commands.MSG_SHANHAIDUP,
    godRun,
    [isInside(player) ? longDate(endsMs) : 0, floor, Number(gods(player.world).breakers[floor] !== undefined)],
    Act.run,
  );
}

/** What his last challenge has brought. */
function tellPrize(player: Player): void {
  player.send(Commands.MSG_SHANHAIDUP, godText, { unused: [0, 0, 0], text: mine(player.saved).won }, Act.prize);
}

function tellBreakers(player: Player): void {
  player.send(
    Commands.MSG_SHANHAIDUP,
    godText,
    {
      unused: [0, 0, 0],
      text: Object.entries(gods(player.world).breakers)
        .map(([floor, name]) => `${floor}-${name}`)
        .join('|'),
    },
    Act.breakers,
  );
}

function tellAll(player: Player): void {
  tellOwn(player);
  tellProgress(player);
  tellBreakers(player);
  if (isInside(player)) tellRun(player);
}
