import { assign } from '#engine/assign';
import { type Reward, summed } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { ServerPeer } from '#game/net/ServerPeer';
import { ferry, groundOf, mainCity } from '../maps';
import type { PlayerFile, SavedPlayer } from '../players/PlayerFile';
import type { Rows, Tables } from '../tables/Tables';
import type { Feature, Happenings } from './Feature';
import type { Fighter } from './Fighter';
import { MapRoom, type Ground } from './MapRoom';
import { Player } from './Player';
import { isOnSale, payWithMoney } from './purchases';
import { serverZoneMinutes } from './roleOf';
import { Schedule } from './Schedule';
import { settle } from './stakes';
import { isCopyMap, roomRefusal, stayRefusal } from './travel';

const tickMs = 100;
/** So long nobody turns on a player who has come to a map and not stirred yet: it may still be loading. */
const comesMs = 15_000;
/** How often clients hear the time. */
const clockMs = 5000;
const hourMs = 3_600_000;
const dayMs = 24 * hourMs;

const dayOf = (ms: number): number => Math.floor((ms + serverZoneMinutes * 60_000) / dayMs);

/** All maps, monsters and players. Where nobody is, time stands still. */
export class World {
  readonly players = new Map<number, Player>();
  private readonly rooms = new Map<string, MapRoom>();
  readonly grounds: ReadonlyMap<number, Ground>;
  private readonly schedule = new Schedule(this);
  private readonly kept = new Map<string, unknown>();
  private readonly broken = new Set<Feature>();
  private timer: NodeJS.Timeout | undefined;
  private nextActorId = 1_000_000_000;
  private toldTimeAtMs = 0;
  /** How far the server's clock is before the machine's. It never goes back: whoever has left would come home before that. */
  private aheadMs = 0;
  private tickedMs = 0;
  private day: number;

  constructor(
    readonly tables: Tables,
    grounds: readonly Ground[],
    readonly features: readonly Feature[],
    readonly file: PlayerFile,
    /** The host's own address. */
    readonly url: string,
    /** Where cross-server play is at home. */
    readonly crossUrl = url,
    /** New roles come by the ferry, where the story begins. Else they have it behind them and begin in the city. */
    readonly hasStory = false,
  ) {
    this.grounds = new Map(grounds.map((ground) => [ground.facts.id, ground]));
    this.endLastRun();
    this.day = this.today;
    for (const feature of features) feature.start?.(this);
  }

  /** All copies of maps have ended with the last host: who was in one stands where he came from. Who was still playing, because it was killed, has left at that moment. */
  private endLastRun(): void {
    const { file } = this;
    this.aheadMs = file.savedMs - Date.now();
    file.clock = () => this.nowMs;
    for (const saved of file.all()) {
      if (saved.copy) {
        assign(saved, saved.back ?? { map: mainCity, column: 0, row: 0 }, { copy: 0 });
        file.changed(saved);
      }
      if (saved.isPlaying) this.gone(this.personOf(saved));
    }
    this.aheadMs = Math.max(0, file.savedMs - Date.now());
  }

  /** When the server opened for the first time. */
  get openedMs(): number {
    return this.file.openedMs;
  }

  /** Day of the server's life, 1 on its opening day. */
  get serverDay(): number {
    return this.today - dayOf(this.openedMs) + 1;
  }

  /** The midnight that began a day of the server's life. */
  midnightOf(serverDay: number): number {
    return (dayOf(this.openedMs) + serverDay - 1) * dayMs - serverZoneMinutes * 60_000;
  }

  /** The next midnight comes at once, and begins this day of the server's life. */
  beginServerDay(day: number): void {
    this.file.openedMs = this.midnightMs - (day - 1) * dayMs;
    this.file.saveSoon();
    this.skip(this.midnightMs - this.nowMs);
  }

  /** The server's clock. All rules of the game go by it. */
  get nowMs(): number {
    return Date.now() + this.aheadMs;
  }

  /** The day of a moment, counted like `today`. */
  dayAt(ms: number): number {
    return dayOf(ms);
  }

  /** Days since the epoch; a new one begins at the server's midnight. */
  get today(): number {
    return dayOf(this.nowMs);
  }

  /** Since the server's last midnight. */
  get dayTimeMs(): number {
    return (this.nowMs + serverZoneMinutes * 60_000) % dayMs;
  }

  get hour(): number {
    return Math.floor(this.dayTimeMs / hourMs);
  }

  get midnightMs(): number {
    return (this.today + 1) * dayMs - serverZoneMinutes * 60_000;
  }

  /** Puts the clock forward; what is due by then happens at once, and clients learn the time. */
  skip(ms: number): void {
    this.aheadMs += ms;
    this.toldTimeAtMs = 0;
    this.tick();
  }

  /** Runs something later. Answers what calls it off. */
  after(ms: number, run: () => void): () => void {
    return this.schedule.after(ms, run);
  }

  start(): void {
    this.timer ??= setInterval(() => this.tick(), tickMs);
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  tick(): void {
    this.aheadMs += Math.max(0, this.tickedMs - this.nowMs);
    const { nowMs } = this;
    this.tickedMs = nowMs;
    if (this.today !== this.day) {
      this.day = this.today;
      this.happens('midnight', this);
      for (const player of this.players.values()) this.happens('newDay', player);
    }
    this.schedule.live(nowMs);
    for (const room of this.rooms.values()) {
      if (room.players.size || room.copy) room.live(nowMs);
      if (room.copy && room.isDeserted(nowMs)) this.close(room);
    }
    for (const feature of this.features) if (!this.broken.has(feature)) this.tickFeature(feature, nowMs);
    if (Math.abs(nowMs - this.toldTimeAtMs) < clockMs) return;
    this.toldTimeAtMs = nowMs;
    for (const player of this.players.values()) player.peer.tick(nowMs);
  }

  /** Tells all features what has happened. One that fails keeps it from nobody. */
  happens<Name extends keyof Happenings>(name: Name, ...what: Parameters<Happenings[Name]>): void {
    this.tell(this.features, name, ...what);
  }

  /** The same for some of them. */
  tell<Name extends keyof Happenings>(features: readonly Feature[], name: Name, ...what: Parameters<Happenings[Name]>): void {
    for (const feature of features) {
      try {
        (feature[name] as ((...what: unknown[]) => void) | undefined)?.(...what);
      } catch (error) {
        console.error(`A feature of the game server failed at "${name}":`, error);
      }
    }
  }

  /** The same for a blow: there are many, so nothing is made for it. */
  struck(attacker: Fighter, victim: Fighter, damage: number): void {
    for (const feature of this.features) {
      if (!feature.struck) continue;
      try {
        feature.struck(attacker, victim, damage);
      } catch (error) {
        console.error('A feature of the game server failed at "struck":', error);
      }
    }
  }

  /** A feature that fails stands still from then on; the world goes on. */
  private tickFeature(feature: Feature, nowMs: number): void {
    try {
      feature.tick?.(this, nowMs);
    } catch (error) {
      console.error('A feature of the game server stands still:', error);
      this.broken.add(feature);
    }
  }

  /** An id for anything that stands on a map. */
  newActorId(): number {
    return this.nextActorId++;
  }

  /**
   * A map, or a copy of it for a player, a team or a guild, named by their id. A copy closes when the last player has left
   * it, and waits a while for those whose line was lost.
   */
  room(map: number, copy: number | string = 0): MapRoom {
    const key = `${map}/${copy}`;
    let room = this.rooms.get(key);
    if (!room) {
      if (!this.hasMap(map)) throw new RangeError(`there is no map ${map}: a feature names its maps in sandbox/tables/map.NAME.ts`);
      this.rooms.set(key, (room = new MapRoom(this, map, copy, this.grounds.get(groundOf(map))!)));
      this.happens('opened', room);
    }
    return room;
  }

  /** The map that all share, or a copy of it, if somebody has opened it. */
  openRoom(map: number, copy: number | string = 0): MapRoom | undefined {
    return this.rooms.get(`${map}/${copy}`);
  }

  hasMap(map: number): boolean {
    return map in this.rows('map');
  }

  /** Ends a copy. Whoever is in it comes back to where he was before. */
  close(room: MapRoom): void {
    for (const player of room.players) this.bringBack(player);
    settle(room);
    room.clear();
    this.rooms.delete(`${room.id}/${room.copy}`);
  }

  /** A player; who is away as if he were there, but nobody sees or hears him. */
  personOf(saved: SavedPlayer): Player {
    return this.players.get(saved.id) ?? new Player(saved, new ServerPeer(() => {}, () => {}), this, this.file, () => {});
  }

  join(player: Player): void {
    this.players.set(player.id, player);
    player.saved.isPlaying = true;
    player.changed();
  }

  /** His role is known, and his client has been told. */
  greet(player: Player, isFirst: boolean): void {
    this.happens('login', player, isFirst);
    this.happens('newDay', player);
  }

  /** What somebody, who may be away, has earned and not taken himself comes by letter; where nothing is left, none comes. */
  mail(to: SavedPlayer, rewards: readonly Reward[], title: string): void {
    const all = summed(rewards);
    if (all.length) this.happens('earned', this, to, all, title);
  }

  /** What was paid for a player while he was away. */
  settle(player: Player): void {
    for (const { money, product, isLate } of player.saved.payments.splice(0)) payWithMoney(player, money, product, !isLate);
  }

  leave(player: Player): void {
    if (this.players.get(player.id) !== player) return;
    this.players.delete(player.id);
    this.takeOut(player, true);
    this.gone(player);
  }

  private gone(player: Player): void {
    delete player.saved.isPlaying;
    player.changed();
    this.happens('leave', player);
  }

  /** The first entry after a login, to where the player stood. */
  enter(player: Player): void {
    const { map, copy = 0, column, row } = player.saved;
    if (!map && this.hasStory) this.move(player, ferry.map, ferry.column, ferry.row);
    // What went on there is over, or never was.
    else if (copy ? !this.rooms.has(`${map}/${copy}`) : isCopyMap(map)) this.bringBack(player);
    else if (!this.hasMap(map) || !this.room(map, copy).region(column, row)) this.bring(player, this.room(mainCity));
    else this.bring(player, this.room(map, copy), column, row);
  }

  /** Brings a player to a node of a map, in a copy within that copy; false when nobody can stand there. */
  move(player: Player, map: number, column: number, row: number): boolean {
    const room = player.room?.id === map ? player.room : this.room(map);
    if (!room.region(column, row)) return false;
    return this.bring(player, room, column, row);
  }

  /**
   * Brings a player into a room, to its entrance if no node is named. Who is in a fight that would go on without him stays there
   * and reads why, whoever has called him, and nobody comes to where only copies are: the place itself alone moves him then (`isOwn`).
   */
  bring(player: Player, room: MapRoom, column = room.facts.spawn.column, row = room.facts.spawn.row, isOwn = false): boolean {
    const { saved, room: last } = player;
    const refusal = isOwn || room === last ? undefined : stayRefusal(player) ?? roomRefusal(room);
    if (refusal) {
      player.tip(refusal);
      return false;
    }
    const isNew = room !== last;
    const { life } = player.strength;
    if (isNew && room.copy && last && !last.copy) saved.back = { map: last.id, column: saved.column, row: saved.row };
    if (isNew) this.takeOut(player);
    else room.removePlayer(player);
    saved.map = room.id;
    saved.copy = room.copy;
    player.place(column, row);
    if (isNew) player.comesUntilMs = this.nowMs + comesMs;
    room.addPlayer(player);
    // He is as badly hurt as he was, whatever his strength is worth here: his client never sees him fall between the two.
    const now = player.strength.life;
    const keepHurt = (): void => player.setLife(Math.ceil((player.life / life) * now));
    if (now > life) keepHurt();
    // On later maps the fifth value tells where the player comes from.
    player.answer(ActionId.enterMap, [room.id, room.facts.id, column, row, last?.id ?? 0, room.id]);
    if (now < life) keepHurt();
    if (isNew) this.happens('entered', player, room);
    return true;
  }

  /** Brings a player out of a copy, to where he was before. */
  bringBack(player: Player): void {
    const { back, copy, map: here } = player.saved;
    if (!copy && !isCopyMap(here)) return;
    const { map, column, row } = back ?? { map: 0, column: 0, row: 0 };
    const room = this.room(this.hasMap(map) && !isCopyMap(map) ? map : mainCity);
    const { spawn } = room.facts;
    const at = room.region(column, row) ? { column, row } : spawn;
    this.bring(player, room, at.column, at.row, true);
  }

  private takeOut(player: Player, isLost = false): void {
    const { room } = player;
    if (!room) return;
    room.removePlayer(player, isLost);
    room.bringAfter(player);
    this.happens('left', player, room);
  }

  /** Money came in for an account; who is away gets it at the next login. */
  pay(account: string, money: number, product: number): void {
    const saved = this.file.find(account);
    if (!saved) throw new Error(`the account "${account}" has no player to pay for`);
    const player = this.players.get(saved.id);
    if (player) payWithMoney(player, money, product);
    else saved.payments.push({ money, product, isLate: !isOnSale(this, product) });
    this.file.changed(saved);
    // It was paid for once only: it must not be lost with the host's last second.
    this.file.save();
  }

  /** Runs "name value value"; false when there is no such cheat. Whoever names something that does not exist reads so. */
  cheat(player: Player, text: string): boolean {
    const [name, ...words] = text.trim().split(/\s+/);
    const cheat = this.features.map(({ cheats }) => cheats?.[name]).find(Boolean);
    try {
      cheat?.run(player, words.map(Number), words);
    } catch (error) {
      if (!(error instanceof RangeError)) throw error;
      player.tip(error.message);
    }
    return !!cheat;
  }

  /** What a feature remembers of the world for good, with all fields that an older file lacks. Change it freely and call `changed`. */
  memory<T extends object>(feature: string, fresh: () => T): T {
    return this.file.memory(feature, fresh);
  }

  /** Tells that a memory of the world was changed. */
  changed(): void {
    this.file.saveSoon();
  }

  /** What a feature keeps for the whole world while the host runs. */
  shared<T>(feature: string, fresh: () => T): T {
    if (!this.kept.has(feature)) this.kept.set(feature, fresh());
    return this.kept.get(feature) as T;
  }

  /** Rows of a table, or none. */
  rows<Row extends object>(table: string): Rows<Row> {
    return this.tables.get<Row>(table) ?? {};
  }
}
