import { assign } from '#engine/assign';
import type { Reward } from '#game/items/rewards';
import { rankRow } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { record, uint8 } from '#game/net/record';
import { activities } from './activities';
import { award } from './dungeons';
import type { Fighter } from './Fighter';
import { isAtPeace, isPlayer } from './fighting';
import { guildOf } from './guilds';
import type { MapRoom } from './MapRoom';
import type { SavedPlayer } from '../players/PlayerFile';
import type { Player } from './Player';
import { packIsFull, riseFirst } from './refusals';
import { Rival } from './Rival';
import { rivalsNear } from './rivals';
import { powerOf } from './strengthOf';
import { stayRefusal } from './travel';
import type { World } from './World';
import { nextForPoints } from './yields';

/** All who take part share one copy of its maps: it ends with the event, and waits for lost lines. */
const COPY = 'event';
const mostPlaces = 5;
const minuteMs = 60_000;
/** Who has not left by then is brought back. */
const clearsMs = 30_000;
const rivalReturnsMs = 15_000;
const RowAct = { own: 1, best: 2 } as const;
const rowNews = record({ act: uint8, row: rankRow });

/** How somebody has done in an event: a player, or whoever fights there. */
interface Score {
  id: number;
  name: string;
  points: number;
  /** Prizes for points that he has taken. */
  taken: number;
}

export type Ranked = Pick<Score, 'id' | 'name' | 'points'>;

/**
 * What a feature says of its event map, under its function; hours, phases, scores, rankings and prizes are the same for all:
 *
 *   events: { [F.ABATTOIR]: { map: MapIdConst.ABATTOIR_MAP, opens: (room) => …, worth: (killer, victim) => 1, told: (player, event) => player.send(…) } }
 */
export interface EventRules {
  /** Its map; where there are several, the first is the one that players enter. */
  map: number | readonly number[];
  /** Its phases: a state, and the minutes from the beginning after which it begins. Left out, one of state 2. */
  phases?: readonly (readonly [state: number, afterMinutes: number])[];
  /** The state when it is over for today; 4 if not said. Before, it is 0. */
  over?: number;
  /** Puts there what is fought. */
  opens?(room: MapRoom): void;
  /** So many players whom the server makes up take part: they fight whoever comes near, and score like others. */
  rivals?: number;
  /** They came for the boss: players are left alone, unless they strike first. */
  hunts?: boolean;
  /** Where they stand, if not in all camps; and who of them may come. */
  rivalsAt?(room: MapRoom): readonly { column: number; row: number }[];
  suits?(rival: SavedPlayer, world: World): boolean;
  /** Who fights on which side: those of one spare each other. Left out, all fight all. */
  side?(id: number, world: World): number;
  /** Where a player comes to stand, if not at the entrance; also when he has fallen. */
  arrives?(player: Player, room: MapRoom): { column: number; row: number } | undefined;
  /** Why a player may not take part, besides the hour. */
  refusal?(player: Player): string | undefined;
  /** The points of a kill. Others are given by `eventOf(world, fun).score(…)`. */
  worth?(killer: Fighter, victim: Fighter): number;
  /** The points of a blow. */
  harm?(attacker: Fighter, victim: Fighter, damage: number): number;
  /** The boss whom the rows of its ranking name. */
  about?: number;
  /** What rankings show for a point; 1 if not said. */
  perPoint?: number;
  /** Further rankings, by their kind: the best first, and whose row is a player's own. */
  alsoRanks?: Readonly<Record<number, { rows(event: EventRun): readonly Ranked[]; own(player: Player): number }>>;
  /** The kind under which clients hear of its ranking; left out, there is none. */
  ranking?: number;
  /** The table of its prizes for points. What was reached and not taken comes by mail. */
  prizes?: string;
  /** Something has changed for a player: the feature sends its own answers. */
  told(player: Player, event: EventRun): void;
  /** His points are another number: where he cannot ask for them. */
  scored?(player: Player): void;
  /** It is over; scores still stand, and players are still there. */
  closes?(event: EventRun): void;
  /** It is over: what a place brings, if he took part. */
  ends?(event: EventRun, score: Score, rank: number): readonly Reward[];
}

interface Kept {
  /** When the event ends, or ended, that the scores are of. */
  endsMs: number;
  /** It was decided before its time, and is over until then. */
  overUntilMs: number;
  scores: Record<number, Score>;
}

/** One event of the day, as it goes on. */
export class EventRun {
  state = 0;
  endsAtMs = 0;
  /** A cheat has set its phase until then. */
  private forced: { state: number; untilMs: number } | undefined;
  private isRanked = true;
  private isNew = true;
  /** Of those whom the server makes up, once somebody has come. */
  private power: number | undefined;

  constructor(readonly world: World, readonly fun: number, readonly rules: EventRules) {
    this.follow();
  }

  get isOpen(): boolean {
    return this.phases.some(([state]) => state === this.state);
  }

  /** Scores outlast a lost line and a restart of the host; who has won something is paid even where the server was off at the end. */
  private get kept(): Kept {
    return this.world.memory<Kept>(`event${this.fun}`, () => ({ endsMs: 0, overUntilMs: 0, scores: {} }));
  }

  private get phases() {
    return this.rules.phases ?? [[2, 0] as const];
  }

  get maps(): readonly number[] {
    return [this.rules.map].flat();
  }

  /** Its map, while somebody is there. */
  get room(): MapRoom | undefined {
    return this.world.openRoom(this.maps[0], COPY);
  }

  get rooms(): MapRoom[] {
    return this.maps.flatMap((map) => this.world.openRoom(map, COPY) ?? []);
  }

  get players(): Player[] {
    return this.rooms.flatMap((room) => [...room.players]);
  }

  scoreOf({ id, name }: { id: number; name: string }): Score {
    // Under the name that he has now.
    return assign((this.kept.scores[id] ??= { id, name, points: 0, taken: 0 }), { name });
  }

  /** Whoever has points, the best first. */
  get ranking(): Score[] {
    return Object.values(this.kept.scores).filter(({ points }) => points > 0).sort((a, b) => b.points - a.points || a.id - b.id);
  }

  /** A player's place, 0 for none. */
  rankOf({ id }: { id: number }): number {
    return 1 + this.ranking.findIndex((score) => score.id === id);
  }

  // ---- what players ask

  /** Brings a player there, or tells him why not. */
  enter(player: Player, map = this.maps[0]): void {
    const isInside = player.room !== undefined && this.rooms.includes(player.room);
    if (!this.isOpen) return player.tip('Sự kiện chưa mở');
    if (!player.isAlive) return player.tip(riseFirst);
    const refusal = (isInside ? undefined : stayRefusal(player)) ?? this.rules.refusal?.(player);
    if (refusal) return player.tip(refusal);
    const isNew = !this.world.openRoom(map, COPY);
    const room = this.world.room(map, COPY);
    if (isNew) {
      room.isKept = true;
      room.goesOn = () => this.isOpen;
      // Who is at peace strikes none of those beside him who came for the boss.
      if (this.rules.hunts) room.spares = (attacker, victim) => victim instanceof Rival && isPlayer(attacker) && isAtPeace(attacker);
      this.rules.opens?.(room);
    }
    const power = powerOf(player.saved, this.world);
    // Whoever comes behind a strong friend would be struck down at every step: he meets his like, too.
    const isWeak = !this.rules.hunts && power < (this.power ?? Infinity) / 2;
    this.power = isWeak ? power : (this.power ?? power);
    for (const one of isWeak ? this.rooms : isNew ? [room] : []) this.bringRivals(one, this.power);
    this.place(player, room);
  }

  /** To where he begins, at first and after each fall. */
  place(player: Player, room: MapRoom): void {
    const { column, row } = this.rules.arrives?.(player, room) ?? room.facts.spawn;
    this.world.bring(player, room, column, row, true);
  }

  /** Those of about this strength, in place of others, all over its maps. */
  private bringRivals(room: MapRoom, power: number): void {
    const { hunts, rivals = 0, rivalsAt, side, suits } = this.rules;
    const { world } = room;
    const places = rivalsAt?.(room) ?? room.camps;
    const all = rivalsNear(world, power, rivals, (rival) => suits?.(rival, world) ?? true);
    for (const one of room.roamers) if (one instanceof Rival) one.remove();
    const here = all.filter((_, i) => i % this.maps.length === this.maps.indexOf(room.id));
    for (const [i, rival] of here.entries()) {
      const { column, row } = places[i % places.length];
      room.addRival(rival, { column, row, radius: 8, sight: 12, hunts, respawnMs: rivalReturnsMs, team: side?.(rival.id, world) });
    }
  }

  leave(player: Player): void {
    if (player.room && this.rooms.includes(player.room)) this.world.bringBack(player);
  }

  /** Gives the next prize for points. */
  claim(player: Player): void {
    const score = this.scoreOf(player);
    const prize = this.nextPrize(score);
    if (!prize || prize.points > score.points) return player.tip('Chưa đạt điều kiện nhận');
    if (!player.bag.fits(...prize.rewards.map(({ item, num }): [number, number] => [item, num]))) return player.tip(packIsFull);
    score.taken += 1;
    this.world.changed();
    award(player, prize.rewards);
  }

  private nextPrize({ taken }: Score) {
    return this.rules.prizes === undefined ? undefined : nextForPoints(this.world, this.rules.prizes, taken);
  }

  // ---- what happens there

  /** Somebody has won points. */
  score(who: Fighter, points: number): void {
    if (!this.isOpen || !points) return;
    const score = this.scoreOf(who);
    score.points = wholeWhere(score.points + points);
    this.kept.endsMs = this.forced?.untilMs ?? this.endOfHours;
    this.isRanked = false;
    this.world.changed();
    const player = this.world.players.get(who.id);
    if (player) this.rules.scored?.(player);
  }

  /** It is decided before its time. */
  end(): void {
    this.kept.overUntilMs = this.forced?.untilMs ?? this.endOfHours;
    this.forced = undefined;
    this.world.changed();
    this.live();
  }

  private get endOfHours(): number {
    return activities.running(this.world, this.fun)?.to ?? 0;
  }

  /** Sets a phase for some minutes, whatever the hour; 0 minutes end it. */
  force(state: number, minutes: number): void {
    this.kept.overUntilMs = 0;
    this.forced = { state, untilMs: this.world.nowMs + minutes * minuteMs };
  }

  /** Goes by the clock; all players hear of a new phase. */
  live(): void {
    const was = this.isOpen;
    const before = this.state;
    // The last blow counts for the place that is told at the end.
    if (!this.isRanked) {
      this.isRanked = true;
      this.tellRanking(this.players);
    }
    this.follow();
    // Who still lingers where it was fought last is led out; this time it has a map and a boss of its own.
    if (!was && this.isOpen) {
      for (const room of this.rooms) this.world.close(room);
      this.power = undefined;
    }
    if (this.state !== before) for (const player of this.world.players.values()) this.rules.told(player, this);
    if (was && !this.isOpen) this.finish();
    // It ended while the server was off.
    else if (this.isNew && this.ranking.length && (!this.isOpen || this.kept.endsMs <= this.world.nowMs)) this.pay();
    this.isNew = false;
    // Who has left his guild or joined another one fights for that from now on.
    const { side } = this.rules;
    if (side) for (const player of this.players) player.team = side(player.id, this.world);
  }

  private follow(): void {
    const { nowMs } = this.world;
    if (this.forced && nowMs < this.forced.untilMs) {
      this.state = this.forced.state;
      this.endsAtMs = this.forced.untilMs;
      return;
    }
    const hours = activities.hours(this.world, this.fun);
    const open = activities.running(this.world, this.fun);
    // What a cheat has begun ends like any other.
    const isDecided = nowMs < this.kept.overUntilMs;
    const isOver = this.forced !== undefined || isDecided || (hours.length > 0 && hours.every(({ to }) => to <= nowMs));
    this.forced = undefined;
    if (!open || isDecided) {
      this.state = isOver ? (this.rules.over ?? 4) : 0;
      this.endsAtMs = 0;
      return;
    }
    const starts = this.phases.map(([state, minutes]) => ({ state, atMs: open.from + minutes * minuteMs }));
    const at = starts.findLastIndex(({ atMs }) => atMs <= nowMs);
    this.state = starts[at].state;
    this.endsAtMs = starts[at + 1]?.atMs ?? open.to;
  }

  private finish(): void {
    this.pay();
    for (const room of this.rooms) {
      room.isKept = false;
      // Nobody falls while he reads how it has ended.
      room.spares = () => true;
      room.after(clearsMs, () => this.world.close(room));
    }
  }

  /** Everybody gets what his place brings, and by mail what he has not taken himself. */
  private pay(): void {
    this.rules.closes?.(this);
    for (const [i, score] of this.ranking.entries()) {
      const saved = this.world.file.withId(score.id);
      if (!saved?.account) continue;
      this.world.happens('placed', this.world, saved, this.fun, i + 1);
      const rewards = [...(this.rules.ends?.(this, score, i + 1) ?? [])];
      for (let prize = this.nextPrize(score); prize && prize.points <= score.points; prize = this.nextPrize(score)) {
        rewards.push(...prize.rewards);
        score.taken += 1;
      }
      this.world.mail(saved, rewards, `Quà ${this.world.rows<{ name: string }>('distribute')[this.fun]?.name ?? 'sự kiện'}`);
      // Nothing is left for him to take.
      const player = this.world.players.get(saved.id);
      if (player) this.rules.told(player, this);
    }
    this.kept.scores = {};
    this.world.changed();
  }

  /** The best, and to each his own place. */
  private tellRanking(players: readonly Player[]): void {
    const { alsoRanks = {}, ranking } = this.rules;
    if (ranking !== undefined) this.tellRows(players, ranking, this.ranking, ({ id }) => id);
    for (const [kind, { own, rows }] of Object.entries(alsoRanks)) this.tellRows(players, Number(kind), rows(this), own);
  }

  private tellRows(players: readonly Player[], kind: number, ranked: readonly Ranked[], ownOf: (player: Player) => number): void {
    const { about = 0, perPoint = 1 } = this.rules;
    const rows = ranked.map(({ id, name, points }, i) => rankRow.make({ playerId: id, name, score: Math.floor(perPoint * points), rank: i + 1, extra: about }));
    for (const player of players) {
      for (const row of rows.slice(0, mostPlaces)) player.send(Commands.MSG_DAMAGEPULL, rowNews, { act: RowAct.best, row }, kind);
      const own = rows.find(({ playerId }) => playerId === ownOf(player));
      if (own) player.send(Commands.MSG_DAMAGEPULL, rowNews, { act: RowAct.own, row: own }, kind);
    }
  }

  /** He has just come, or come back: he learns how it stands. */
  arrived(player: Player): void {
    player.team = this.rules.side?.(player.id, this.world) ?? 0;
    this.asked(player);
  }

  /** After a new start of the page he was told before the feature could hear it: it asks once it can. */
  asked(player: Player): void {
    this.rules.told(player, this);
    if (player.room && this.rooms.includes(player.room)) this.tellRanking([player]);
  }

  left(player: Player): void {
    player.team = 0;
  }
}

/** The events of all features, by function. */
export const eventsOf = (world: World): ReadonlyMap<number, EventRun> => world.shared('events', () => new Map(
  world.features.flatMap(({ events = {} }) => Object.entries(events)).map(([fun, rules]) => [Number(fun), new EventRun(world, Number(fun), rules)]),
));

export const eventOf = (world: World, fun: number): EventRun => eventsOf(world).get(fun)!;

/** What the members of each guild have won together, the best first. */
export function rankedGuilds({ ranking, world }: EventRun): Ranked[] {
  const sums = new Map<number, Ranked>();
  for (const { id, points } of ranking) {
    const guild = guildOf(world, id);
    if (!guild) continue;
    const sum = sums.get(guild.id) ?? { id: guild.id, name: guild.name, points: 0 };
    sums.set(guild.id, { ...sum, points: sum.points + points });
  }
  return [...sums.values()].sort((a, b) => b.points - a.points || a.id - b.id);
}

/** Many small shares may lack a breath to the whole point that they are. */
function wholeWhere(points: number): number {
  const whole = Math.round(points);
  return Math.abs(points - whole) < 1e-6 ? whole : points;
}

/** The event that a room belongs to. */
export const eventIn = (room: MapRoom | undefined): EventRun | undefined =>
  room?.copy === COPY ? [...eventsOf(room.world).values()].find(({ rooms }) => rooms.includes(room)) : undefined;
