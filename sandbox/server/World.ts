import { ActionId } from '#game/net/ActionId';
import type { MapFacts } from '../art/maps/makeMap';
import { mainCity } from '../maps';
import type { PlayerFile } from '../players/PlayerFile';
import type { Rows, Tables } from '../tables/Tables';
import type { Feature, Happenings } from './Feature';
import { MapRoom } from './MapRoom';
import type { Player } from './Player';
import { serverZoneMinutes } from './roleOf';

export interface LoadedMap {
  facts: MapFacts;
  mask: Uint8Array;
}

const tickMs = 100;
/** How often clients hear the time. */
const clockMs = 5000;

/** All maps, monsters and players; it goes on whether anybody is there or not. */
export class World {
  readonly players = new Map<number, Player>();
  readonly rooms = new Map<number, MapRoom>();
  private readonly kept = new Map<string, unknown>();
  private readonly broken = new Set<Feature>();
  private timer: NodeJS.Timeout | undefined;
  private nextActorId = 1_000_000_000;
  private toldTimeAtMs = 0;
  /** How far the server's clock was put forward. */
  private aheadMs = 0;

  constructor(
    readonly tables: Tables,
    maps: LoadedMap[],
    readonly features: readonly Feature[],
    readonly file: PlayerFile,
    /** The host's own address. */
    readonly url: string,
    /** Where cross-server play is at home. */
    readonly crossUrl = url,
  ) {
    for (const { facts, mask } of maps) this.rooms.set(facts.id, new MapRoom(this, facts, mask));
    for (const feature of features) feature.start?.(this);
  }

  /** When the server opened for the first time. */
  get openedMs(): number {
    return this.file.openedMs;
  }

  /** The server's clock. All rules of the game go by it. */
  get nowMs(): number {
    return Date.now() + this.aheadMs;
  }

  /** Days since the epoch; a new one begins at the server's midnight. */
  get today(): number {
    return Math.floor((this.nowMs + serverZoneMinutes * 60_000) / 86_400_000);
  }

  /** Puts the clock forward; what is due by then happens at once. */
  skip(ms: number): void {
    this.aheadMs += ms;
    this.toldTimeAtMs = 0;
    this.tick();
  }

  start(): void {
    this.timer ??= setInterval(() => this.tick(), tickMs);
  }

  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  tick(): void {
    const { nowMs } = this;
    for (const room of this.rooms.values()) room.live(nowMs);
    for (const feature of this.features) if (!this.broken.has(feature)) this.tickFeature(feature, nowMs);
    if (nowMs - this.toldTimeAtMs < clockMs) return;
    this.toldTimeAtMs = nowMs;
    for (const player of this.players.values()) player.peer.tick(nowMs);
  }

  /** Tells all features what has happened. One that fails keeps it from nobody. */
  happens<Name extends keyof Happenings>(name: Name, ...what: Parameters<Happenings[Name]>): void {
    for (const feature of this.features) {
      try {
        (feature[name] as ((...what: unknown[]) => void) | undefined)?.(...what);
      } catch (error) {
        console.error(`A feature of the game server failed at "${name}":`, error);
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

  join(player: Player): void {
    this.players.set(player.id, player);
  }

  /** What was paid for a player while he was away. */
  settle(player: Player): void {
    for (const { money, product } of player.saved.payments.splice(0)) this.happens('paid', player, money, product);
  }

  leave(player: Player): void {
    if (this.players.get(player.id) !== player) return;
    this.players.delete(player.id);
    this.takeOut(player);
    this.happens('leave', player);
  }

  /** The first entry after a login, to where the player stood; a new one begins in the main city. */
  enter(player: Player): void {
    const { saved } = player;
    const room = this.rooms.get(saved.map);
    if (room?.region(saved.column, saved.row)) this.bring(player, room, saved.column, saved.row);
    else {
      const city = this.rooms.get(mainCity)!;
      this.bring(player, city, city.facts.spawn.column, city.facts.spawn.row);
    }
  }

  /** Brings a player to a node of a map; false when nobody can stand there. */
  move(player: Player, map: number, column: number, row: number): boolean {
    const room = this.rooms.get(map);
    if (!room?.region(column, row)) return false;
    this.bring(player, room, column, row);
    return true;
  }

  private bring(player: Player, room: MapRoom, column: number, row: number): void {
    const last = player.room?.id ?? 0;
    this.takeOut(player);
    player.saved.map = room.id;
    player.place(column, row);
    room.addPlayer(player);
    // On later maps the fifth value tells where the player comes from.
    player.answer(ActionId.enterMap, [room.id, room.id, column, row, last, room.id]);
    this.happens('entered', player, room);
  }

  private takeOut(player: Player): void {
    const { room } = player;
    if (!room) return;
    room.removePlayer(player);
    this.happens('left', player, room);
  }

  /** Money came in for an account; who is away gets it at the next login. */
  pay(account: string, money: number, product: number): void {
    const saved = this.file.find(account);
    if (!saved) throw new Error(`the account "${account}" has no player to pay for`);
    const player = this.players.get(saved.id);
    if (player) this.happens('paid', player, money, product);
    else saved.payments.push({ money, product });
    // It was paid for once only: it must not be lost with the host's last second.
    this.file.save();
  }

  /** Runs "name value value"; false when there is no such cheat. */
  cheat(player: Player, text: string): boolean {
    const [name, ...values] = text.trim().split(/\s+/);
    const cheat = this.features.map(({ cheats }) => cheats?.[name]).find(Boolean);
    cheat?.run(player, values.map(Number));
    return !!cheat;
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

