import { prizeAfter } from '#game/eventmap/pointPrizes';
import type { Reward } from '#game/items/rewards';
import { rankRow } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { record, uint8 } from '#game/net/record';
import { powerOf } from '../features/others';
import { activities } from './activities';
import { award } from './dungeons';
import type { Fighter } from './Fighter';
import { pkMode, setPkMode } from './fighting';
import type { MapRoom } from './MapRoom';
import type { Player } from './Player';
import { packIsFull } from './refusals';
import { rivalsNear } from './rivals';
import type { World } from './World';

/** All who take part share one copy of the map: it ends with the event, and waits for lost lines. */
const copy = 'event';
const mostPlaces = 5;
const minuteMs = 60_000;
/** Who has not left by then is brought back. */
const clearsMs = 30_000;
const rivalReturnsMs = 15_000;
const RowAct = { own: 1, best: 2 } as const;
const rowNews = record({ act: uint8, row: rankRow });

/** How somebody has done in an event: a player, or whoever fights there. */
export interface Score {
  id: number;
  name: string;
  points: number;
  /** Prizes for points that he has taken. */
  taken: number;
}

/**
 * What a feature says of its event map, under its function; hours, phases, scores, rankings and prizes are the same for all:
 *
 *   events: { [F.ABATTOIR]: { map: MapIdConst.ABATTOIR_MAP, opens: (room) => …, worth: (killer, victim) => 1, told: (player, event) => player.send(…) } }
 */
export interface EventRules {
  map: number;
  /** Its phases: a state, and the minutes from the beginning after which it begins. Left out, one of state 2. */
  phases?: readonly (readonly [state: number, afterMinutes: number])[];
  /** The state when it is over for today; 4 if not said. Before, it is 0. */
  over?: number;
  /** Puts there what is fought. */
  opens?(room: MapRoom): void;
  /** So many players whom the server makes up take part: they fight whoever comes near, and score like others. */
  rivals?: number;
  /** The PK mode that players have there; they get their own one back. */
  pk?: number;
  /** Why a player may not take part, besides the hour. */
  refusal?(player: Player): string | undefined;
  /** The points of a kill. Others are given by `eventOf(world, fun).score(…)`. */
  worth?(killer: Fighter, victim: Fighter): number;
  /** The kind under which clients hear of its ranking; left out, there is none. */
  ranking?: number;
  /** The table of its prizes for points. What was reached and not taken comes by mail. */
  prizes?: string;
  /** Something has changed for a player: the feature sends its own answers. */
  told(player: Player, event: EventRun): void;
  /** It is over: what a place brings, if he took part. */
  ends?(event: EventRun, score: Score, rank: number): readonly Reward[];
}

interface Kept {
  day: number;
  scores: Record<number, Score>;
}

/** One event of the day, as it goes on. */
export class EventRun {
  state = 0;
  endsAtMs = 0;
  /** A cheat has set its phase until then. */
  private forced: { state: number; untilMs: number } | undefined;
  private isRanked = true;
  /** The PK modes that players had before. */
  private readonly modes = new Map<Player, number>();

  constructor(private readonly world: World, readonly fun: number, readonly rules: EventRules) {
    this.follow();
  }

  get isOpen(): boolean {
    return this.phases.some(([state]) => state === this.state);
  }

  /** Scores of the day outlast a lost line and a restart of the host. */
  private get kept(): Kept {
    const kept = this.world.memory<Kept>(`event${this.fun}`, () => ({ day: 0, scores: {} }));
    if (kept.day !== this.world.today) Object.assign(kept, { day: this.world.today, scores: {} });
    return kept;
  }

  private get phases() {
    return this.rules.phases ?? [[2, 0] as const];
  }

  /** Its map, while somebody is there. */
  get room(): MapRoom | undefined {
    return this.world.openRoom(this.rules.map, copy);
  }

  scoreOf({ id, name }: { id: number; name: string }): Score {
    return (this.kept.scores[id] ??= { id, name, points: 0, taken: 0 });
  }

  /** Whoever has points, the best first. */
  get ranking(): Score[] {
    return Object.values(this.kept.scores).filter(({ points }) => points > 0).sort((a, b) => b.points - a.points || a.id - b.id);
  }

  // ---- what players ask

  /** Brings a player there, or tells him why not. */
  enter(player: Player): void {
    const reason = !this.isOpen ? 'Sự kiện chưa mở' : !player.isAlive ? 'Bạn đang trong trạng thái tử vong' : this.rules.refusal?.(player);
    if (reason) return player.tip(reason);
    const isNew = !this.room;
    const room = this.world.room(this.rules.map, copy);
    if (isNew) {
      this.rules.opens?.(room);
      this.bringRivals(room, player);
    }
    this.world.bring(player, room);
  }

  /** Those of about the strength of whoever comes first, all over the map. */
  private bringRivals(room: MapRoom, { saved }: Player): void {
    const { camps, world } = room;
    for (const [i, rival] of rivalsNear(world, powerOf(saved, world), this.rules.rivals ?? 0).entries()) {
      const { column, row } = camps[i % camps.length];
      room.addRival(rival, { column, row, radius: 8, sight: 12, respawnMs: rivalReturnsMs });
    }
  }

  leave(player: Player): void {
    if (player.room && player.room === this.room) this.world.bringBack(player);
  }

  /** Gives the next prize for points. */
  claim(player: Player): void {
    const score = this.scoreOf(player);
    const prize = this.nextPrize(score);
    if (!prize?.isReached || prize.isTaken) return player.tip('Chưa đạt điều kiện nhận');
    if (!player.bag.fits(...prize.rewards.map(({ item, num }): [number, number] => [item, num]))) return player.tip(packIsFull);
    score.taken += 1;
    this.world.changed();
    award(player, prize.rewards);
    this.rules.told(player, this);
  }

  private nextPrize({ points, taken }: Score) {
    return this.rules.prizes === undefined ? undefined : prizeAfter(this.rules.prizes, taken, points);
  }

  // ---- what happens there

  /** Somebody has won points. */
  score(who: Fighter, points: number): void {
    if (!this.isOpen || !points) return;
    this.scoreOf(who).points += points;
    this.isRanked = false;
    this.world.changed();
    const player = this.world.players.get(who.id);
    if (player) this.rules.told(player, this);
  }

  /** Sets a phase for some minutes, whatever the hour; 0 minutes end it. */
  force(state: number, minutes: number): void {
    this.forced = { state, untilMs: this.world.nowMs + minutes * minuteMs };
  }

  /** Goes by the clock; all players hear of a new phase. */
  live(): void {
    const was = this.isOpen;
    const before = this.state;
    this.follow();
    if (this.state !== before) for (const player of this.world.players.values()) this.rules.told(player, this);
    if (was && !this.isOpen) this.finish();
    if (!this.isRanked) this.tellRanking();
  }

  private follow(): void {
    const { nowMs } = this.world;
    if (this.forced && nowMs < this.forced.untilMs) {
      Object.assign(this, { state: this.forced.state, endsAtMs: this.forced.untilMs });
      return;
    }
    const hours = activities.hours(this.world, this.fun);
    const open = hours.find(({ from, to }) => from <= nowMs && nowMs < to);
    // What a cheat has begun ends like any other.
    const isOver = this.forced !== undefined || (hours.length > 0 && hours.every(({ to }) => to <= nowMs));
    this.forced = undefined;
    if (!open) {
      Object.assign(this, { state: isOver ? (this.rules.over ?? 4) : 0, endsAtMs: 0 });
      return;
    }
    const starts = this.phases.map(([state, minutes]) => ({ state, atMs: open.from + minutes * minuteMs }));
    const at = starts.findLastIndex(({ atMs }) => atMs <= nowMs);
    Object.assign(this, { state: starts[at].state, endsAtMs: starts[at + 1]?.atMs ?? open.to });
  }

  /** Everybody gets what his place brings, and by mail what he has not taken himself. */
  private finish(): void {
    for (const [i, score] of this.ranking.entries()) {
      const saved = this.world.file.withId(score.id);
      if (!saved?.account) continue;
      const rewards = [...(this.rules.ends?.(this, score, i + 1) ?? [])];
      for (let prize = this.nextPrize(score); prize?.isReached && !prize.isTaken; prize = this.nextPrize(score)) {
        rewards.push(...prize.rewards);
        score.taken += 1;
      }
      if (rewards.length) this.world.happens('earned', this.world, saved, rewards, 'Quà sự kiện');
    }
    this.kept.scores = {};
    this.world.changed();
    const { room } = this;
    room?.after(clearsMs, () => this.world.close(room));
  }

  /** The best, and to each his own place. */
  private tellRanking(): void {
    this.isRanked = true;
    const { ranking: kind } = this.rules;
    if (kind === undefined) return;
    const { ranking } = this;
    const rows = ranking.map(({ id, name, points }, i) => rankRow.make({ playerId: id, name, score: points, rank: i + 1 }));
    for (const player of this.room?.players ?? []) {
      for (const row of rows.slice(0, mostPlaces)) player.send(Commands.MSG_DAMAGEPULL, rowNews, { act: RowAct.best, row }, kind);
      const own = rows.find(({ playerId }) => playerId === player.id);
      if (own) player.send(Commands.MSG_DAMAGEPULL, rowNews, { act: RowAct.own, row: own }, kind);
    }
  }

  /** He has just come, or come back: he learns how it stands. */
  arrived(player: Player): void {
    this.isRanked = false;
    this.rules.told(player, this);
    if (this.rules.pk === undefined) return;
    this.modes.set(player, pkMode(player).mode);
    setPkMode(player, this.rules.pk);
  }

  left(player: Player): void {
    const mode = this.modes.get(player);
    if (mode !== undefined) setPkMode(player, mode);
    this.modes.delete(player);
  }
}

/** The events of all features, by function. */
export const eventsOf = (world: World): ReadonlyMap<number, EventRun> => world.shared('events', () => new Map(
  world.features.flatMap(({ events = {} }) => Object.entries(events)).map(([fun, rules]) => [Number(fun), new EventRun(world, Number(fun), rules)]),
));

export const eventOf = (world: World, fun: number): EventRun => eventsOf(world).get(fun)!;
