import { functionId, type FunctionKey } from '#game/data/GameFunNumber';
import { hasTrait, isKind } from '#game/map/mapKindTable';
import { restsAt } from '#game/map/nightRest';
import { bigDrop, BossAct, bossNumbers, bossOwner, bossRefresh } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { rewardsOf } from '#game/items/rewards';
import { mainCity } from '../maps';
import type { BossRow } from '../tables/configboss';
import type { MonsterRow } from '../tables/monstertype';
import { isMet } from './conditions';
import type { Fighter } from './Fighter';
import { closedReason } from './functions';
import type { MapRoom } from './MapRoom';
import type { Monster } from './Monster';
import { Plant } from './Plant';
import { Player } from './Player';
import { riseFirst } from './refusals';
import { longDate } from './roleOf';
import { stayRefusal } from './travel';
import type { World } from './World';

/** What a family of bosses has besides the common rules; a feature gives it by the sort of their monsters. */
export interface BossRules {
  /** Whether one who comes and goes is there now. */
  isHere?(world: World, row: BossRow): boolean;
  /** The function whose window shows them and leads out, where it is not the first of its feature: nobody is let in before that is open to him. */
  window?: FunctionKey;
  /** Why a player may not fight this one now: he reads it. Who may fight none of a map's bosses is taken out after a while. */
  refusal?(player: Player, row: BossRow): string | undefined;
  /** Why he has nothing left to pay a fight with, no try and no ticket: he may not fight then, nor does he win any spoils. Whoever has wounded several at once wins as many as he can pay for. */
  spent?(player: Player, row: BossRow): string | undefined;
  /** Whether the boss leaves nothing to the one who would own it, of any kind. */
  withholds?(owner: Player, row: BossRow): boolean;
  /** The owner of the spoils has won them: the place to count a try, or to take a price. */
  won?(owner: Player, row: BossRow): void;
  /** A player asks for the family: he has only now loaded it. */
  asked?(player: Player): void;
}

/** Bosses of the open field. */
export const fieldSort = 3;
const tombstone = 9999;
/** Clients leave by themselves before. */
const staysMs = 45_000;
const seasons = ['isFourseasonComBossMap', 'isFourseasonSpeBossMap', 'isFourseasonBloodBossMap'] as const;
/** Besides something of his own, the greatest boss of a map leaves this in a chest. */
const inChest = rewardsOf('980000715*15,960000010*5,970011901*1');
const largestInt = 0x7f_ff_ff_ff;
/** So many bosses of a list have room in a packet. */
const perPacket = 11;

/** Who owns a boss's spoils, and his tombstone. */
interface Hunt {
  owner: number;
  /** To whom he has fallen; null for nobody. It stands from the first question on: his fall itself may use up a try. */
  winner?: Fighter | null;
  stone?: Plant;
  /** Who was there when the boss fell. */
  witnesses?: readonly Player[];
}

/** The bosses of all families and tables: where they stand, their return, their spoils, and the way there and back. */
class Bosses {
  readonly rows: readonly BossRow[];
  private readonly byMap = new Map<number, BossRow[]>();
  private readonly rules: Readonly<Record<number, BossRules | undefined>>;
  /** The function that shows each sort. */
  private readonly windows = new Map<number, number>();
  private readonly hunts = new WeakMap<Monster, Hunt>();
  /** Where players were before they flew to a boss, and to which map, by their ids: also who has lost his line there finds back. */
  private readonly origins = new Map<number, { map: number; column: number; row: number; to: number }>();
  /** Since when players have nobody to fight on their map. */
  private readonly idle = new WeakMap<Player, { map: number; sinceMs: number }>();

  constructor(private readonly world: World) {
    const { features } = world;
    this.rows = [...Object.values(world.rows<BossRow>('configboss')), ...features.flatMap(({ bossRows }) => bossRows?.(world) ?? [])];
    for (const row of this.rows) this.byMap.set(row.refreshmap!, [...this.on(row.refreshmap!), row]);
    this.rules = Object.assign({}, ...features.map(({ bosses }) => bosses)) as Record<number, BossRules>;
    for (const { bosses = {}, functions = {} } of features) {
      const [first] = Object.keys(functions) as FunctionKey[];
      for (const [sort, { window = first }] of Object.entries(bosses)) if (window) this.windows.set(Number(sort), functionId(window));
    }
  }

  on(map: number): readonly BossRow[] {
    return this.byMap.get(map) ?? [];
  }

  sortOf({ monsterid }: BossRow): number {
    return this.world.rows<MonsterRow>('monstertype')[monsterid].sort;
  }

  /** A monster's row, if he is a boss. */
  rowOf({ home, table }: Monster): BossRow | undefined {
    return home.copy ? undefined : this.on(home.id).find(({ monsterid }) => monsterid === table.id);
  }

  rulesOf(sort: number): BossRules | undefined {
    return this.rules[sort];
  }

  /** When the boss comes back; 0 while he lives. */
  returnsAtMs({ refreshmap, monsterid }: BossRow): number {
    const returns = this.world.openRoom(refreshmap!)?.monsters.find(({ table }) => table.id === monsterid)?.returnsAtMs ?? 0;
    // Where nobody is, he stands up only when somebody comes.
    return returns > this.world.nowMs ? returns : 0;
  }

  /** Whether anybody can find him: he is not one who has gone for now. */
  isHere(row: BossRow): boolean {
    return this.rulesOf(this.sortOf(row))?.isHere?.(this.world, row) ?? true;
  }

  // ---- the boss's spoils

  ownerOf(boss: Monster): Player | undefined {
    return this.world.players.get(this.hunts.get(boss)?.owner ?? 0);
  }

  /** Whether somebody may own a boss's spoils: to whom he leaves nothing takes them from nobody. */
  mayOwn(player: Player, row: BossRow): boolean {
    const rules = this.rulesOf(this.sortOf(row));
    return !rules?.withholds?.(player, row) && !rules?.spent?.(player, row);
  }

  /** To whom a fallen monster leaves its spoils, if to anybody: of a boss that is not whoever struck last. */
  winnerOf(victim: Monster, killer: Fighter): Fighter | undefined {
    const row = this.rowOf(victim);
    if (!row) return killer;
    const hunt = this.hunts.get(victim) ?? { owner: 0 };
    if (hunt.winner === undefined) {
      const owner = this.ownerOf(victim) ?? killer;
      hunt.winner = owner instanceof Player && !this.mayOwn(owner, row) ? null : owner;
      this.hunts.set(victim, hunt);
    }
    return hunt.winner ?? undefined;
  }

  stoneOf(boss: Monster): Plant | undefined {
    return this.hunts.get(boss)?.stone;
  }

  /** From now on his spoils are somebody's, or nobody's; all on the map hear of it. */
  own(boss: Monster, owner: Player | undefined): void {
    this.hunts.set(boss, { ...this.hunts.get(boss), owner: owner?.id ?? 0 });
    this.tellOwner(boss, boss.home.players);
  }

  /** Of a fallen one nothing is left to be taken from anybody: his owner wears the crown no longer. */
  tellOwner(boss: Monster, players: Iterable<Player>): void {
    const owner = boss.isAlive ? this.ownerOf(boss) : undefined;
    const told = { mapId: boss.home.id, monsterType: boss.table.id, playerId: owner?.id ?? 0, name: owner?.name ?? '' };
    for (const player of players) player.send(Commands.MSG_FIGHTBOSS, bossOwner, told, BossAct.extraName);
  }

  /** He has fallen: his spoils go to their owner, and his stone stands there until he returns. */
  fall(boss: Monster, row: BossRow, killer: Fighter): void {
    const { world, home, table } = boss;
    const winner = this.winnerOf(boss, killer);
    const owner = winner instanceof Player ? winner : undefined;
    const spoils = table.leavesNothing && winner ? rewardsOf(row.items ?? '') : [];
    for (const { item, num } of spoils) home.drop(boss, item, num, owner?.id);
    const others = this.on(home.id);
    if (spoils.length && others.length > 1 && row === others.at(-1)) home.drop(boss, 0, 1, owner?.id, [spoils[0], ...inChest]);
    if (owner) {
      if (table.sort === fieldSort && spoils.length) {
        const drop = { monsterType: table.id, mapId: home.id, item: spoils[0].item, name: owner.name };
        for (const player of world.players.values()) if (player !== owner) player.send(Commands.MSG_FIGHTBOSS, bigDrop, drop, BossAct.bigDrop);
      }
      const kills = killsOf(owner);
      kills[table.sort] = (kills[table.sort] ?? 0) + 1;
      owner.changed();
      this.rules[table.sort]?.won?.(owner, row);
    }
    const stone = new Plant(world.newActorId(), tombstone, boss.column, boss.row, table.id);
    home.add(stone);
    this.hunts.set(boss, { owner: owner?.id ?? 0, winner: winner ?? null, stone, witnesses: [...home.players] });
    this.tellOwner(boss, home.players);
    world.after(boss.returnsAtMs - world.nowMs + 200, () => this.back(boss, row, stone));
    this.killers[row.id] = { killerId: killer.id, killerName: killer.name };
    world.changed();
    this.tellWatchers(boss, row);
  }

  /** He is back, and nobody's. */
  back(boss: Monster, row: BossRow, stone: Plant): void {
    // A ticket may have brought the boss back before.
    if (this.stoneOf(boss) !== stone) return;
    stone.room?.remove(stone);
    this.tellWatchers(boss, row);
    this.hunts.delete(boss);
    this.tellOwner(boss, boss.home.players);
  }

  // ---- what players are told

  /** Who has felled each boss last. */
  private get killers() {
    return this.world.memory('bossKillers', () => ({ byRow: {} as Record<number, { killerId: number; killerName: string }> })).byRow;
  }

  /** Tells players when bosses come back, and who has felled each of them last. */
  tell(players: Iterable<Player>, rows: readonly BossRow[]): void {
    if (!rows.length) return;
    const list = rows.map((row) => {
      const returns = this.returnsAtMs(row);
      // The same boss may stand on several maps, or a stronger one in his place.
      return {
        monsterId: row.id > largestInt || this.world.rows('levupbossid')[row.monsterid] ? row.monsterid : row.id,
        refreshTime: returns && longDate(returns),
        ...(this.killers[row.id] ?? { killerId: 0, killerName: '' }),
      };
    });
    const packets = Array.from({ length: Math.ceil(list.length / perPacket) }, (_, i) => list.slice(perPacket * i, perPacket * (i + 1)));
    for (const player of players) for (const packet of packets) player.send(Commands.MSG_FIGHTBOSS, bossRefresh, packet, BossAct.monsterInfo);
  }

  /** How many bosses of a sort live on a map. */
  tellCount(players: Iterable<Player>, sort: number, map: number): void {
    const living = this.on(map).filter((row) => !this.returnsAtMs(row)).length;
    for (const player of players) player.send(Commands.MSG_FIGHTBOSS, bossNumbers, bossNumbers.make({ sort, value1: map, value2: living }), BossAct.bossNum);
  }

  /** Everybody hears of the boss, wherever he is; of those in the field only how many live, unless he was there. */
  private tellWatchers(boss: Monster, row: BossRow): void {
    const { players } = this.world;
    const isField = boss.table.sort === fieldSort;
    const witnesses = [...boss.home.players, ...(this.hunts.get(boss)?.witnesses ?? [])].filter((player) => players.get(player.id) === player);
    this.tell(isField ? new Set(witnesses) : players.values(), [row]);
    if (isField) this.tellCount(players.values(), fieldSort, row.refreshmap!);
  }

  // ---- the way there and back

  /** Why a player may not go to a boss. */
  refusal(player: Player, row: BossRow): string | undefined {
    const { conditiontype, conditionparam = 0, unlockid, unlockid1, unlockid2 } = row;
    const conditions = [conditiontype === 11 ? conditionparam : 0, unlockid, unlockid1, unlockid2];
    if ((conditiontype === 17 && player.level < conditionparam) || conditions.some((id) => id && !isMet(player, id))) return 'Tầng này chưa mở';
    const window = this.windows.get(this.sortOf(row)) ?? 0;
    const closed = closedReason(player, window);
    // Somebody else may call him there.
    return closed ? `${this.world.rows<{ name: string }>('distribute')[window].name}: ${closed}` : this.familyRefusal(player, row);
  }

  private rests(map: number): boolean {
    return restsAt(this.world.hour) && hasTrait('closesAtNight', map) && !seasons.some((kind) => isKind(kind, map));
  }

  private familyRefusal(player: Player, row: BossRow): string | undefined {
    const rules = this.rulesOf(this.sortOf(row));
    return rules?.refusal?.(player, row) ?? (this.rests(row.refreshmap ?? 0) ? 'Nơi này nghỉ từ 1:00 đến 8:00' : undefined) ?? rules?.spent?.(player, row);
  }

  /** Brings a player a few steps before a boss, or beside somebody who fights him; tells him why not, and answers whether he is there. */
  fly(player: Player, id: number, fighter?: { column: number; row: number }): boolean {
    const { world, room } = player;
    const row = this.rows.find((one) => one.id === id);
    const reason = !row ? 'Không tìm thấy BOSS' : !player.isAlive ? riseFirst : stayRefusal(player) ?? this.refusal(player, row);
    if (reason) {
      player.tip(reason);
      return false;
    }
    const { refreshmap } = row!;
    const { column: posx, row: posy } = fighter ?? { column: row!.posx, row: row!.posy };
    const target = world.room(refreshmap!);
    const last = this.origins.get(player.id);
    // From one boss to the next he does not forget where he has come from.
    const isAtHome = room && !room.copy && room !== target && room.id !== last?.to && this.on(room.id).every((one) => this.sortOf(one) === fieldSort);
    if (isAtHome) {
      this.origins.set(player.id, { map: room.id, column: player.column, row: player.row, to: refreshmap! });
      // Nobody sets out for a boss with half his life.
      player.setLife(player.strength.life);
    } else if (last) last.to = refreshmap!;
    bringBefore(player, target, { column: posx, row: posy });
    return true;
  }

  /** Brings a player from a boss's map to where he was before. */
  leave(player: Player): void {
    const { world, room } = player;
    if (!room || !this.on(room.id).length) return;
    const { map, column, row } = this.origins.get(player.id) ?? { map: mainCity, column: 0, row: 0 };
    this.origins.delete(player.id);
    if (!world.move(player, map, column, row)) world.bring(player, world.room(mainCity));
  }

  /** Takes out who has had nobody to fight for a while: no tries, a land that has closed. */
  sendIdleOut(): void {
    const { nowMs, players } = this.world;
    for (const player of players.values()) {
      const map = player.room?.id ?? 0;
      const rows = this.on(map);
      const since = this.idle.get(player);
      if (!rows.length || rows.some((row) => !this.familyRefusal(player, row))) this.idle.delete(player);
      else if (since?.map !== map) this.idle.set(player, { map, sinceMs: nowMs });
      else if (nowMs - since.sinceMs >= staysMs) this.leave(player);
    }
  }
}

/** Brings a player a few steps before somebody. */
export function bringBefore(player: Player, room: MapRoom, { column, row }: { column: number; row: number }): void {
  const near = [
    [0, 6],
    [6, 0],
    [-6, 0],
    [0, -6],
    [0, 0],
  ]
    .map(([x, y]) => ({ column: column + x, row: row + y }))
    .find((at) => room.isClear(column, row, at.column, at.row));
  player.world.bring(player, room, near?.column, near?.row);
}

export const bossesOf = (world: World): Bosses => world.shared('bosses', () => new Bosses(world));

export const winnerOf = (victim: Monster, killer: Fighter): Fighter | undefined => bossesOf(victim.world).winnerOf(victim, killer);

/** Kills of the day whose spoils were the player's, by sort. */
export const killsOf = (player: Player): Record<number, number | undefined> => player.daily('bosses', () => ({ kills: {} as Record<number, number> })).kills;
