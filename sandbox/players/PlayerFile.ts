import { readFileSync, renameSync } from 'node:fs';
import { assign } from '#engine/assign';
import { writeWhole } from '../../tools/writeWhole';
import { freshRole } from './freshRole';
import { freshRivals, IDS_PER_SERVER } from './rivals';

/** What the host remembers of one player. Features keep theirs under their own name in `features`. */
export interface SavedPlayer {
  id: number;
  /** Empty for who is made up. */
  account: string;
  /** Only who is made up has one: 1 is this server. */
  server?: number;
  name: string;
  /** 1 man, 2 woman. */
  sex: number;
  createdMs: number;
  map: number;
  /** Where there are copies of the map, the one he is in. */
  copy?: number | string;
  column: number;
  row: number;
  /** Where he was before he entered a copy. */
  back?: { map: number; column: number; row: number };
  /** Role attributes by key number. */
  attributes: Record<number, number>;
  features: Record<string, unknown>;
  /** Money that came in while the player was away. */
  payments: { money: number; product: number; isLate?: boolean }[];
  /** He is connected; where the file says so at a start, the last host was killed. */
  isPlaying?: true;
}

/** What a feature remembers of a player, connected or away, with all fields that an older file lacks. After a change: `world.file.changed(player)`. */
export function memoryOf<T extends object>({ features }: SavedPlayer, feature: string, fresh: () => T): T {
  return complete(features, feature, fresh());
}

/** What was remembered for a day, and for the last one before it that he was there for. */
export interface Days {
  day: number;
  features: Record<string, unknown>;
  last?: { day: number; features: Record<string, unknown> };
}

function daysOf(player: SavedPlayer, today: number): Days {
  const kept = memoryOf(player, 'daily', (): Days => ({ day: today, features: {} }));
  if (kept.day === today) return kept;
  // Where he was away nothing is remembered, and what he did before that still is.
  if (Object.keys(kept.features).length) kept.last = { day: kept.day, features: kept.features };
  assign(kept, { day: today, features: {} });
  return kept;
}

/** The same for one day, which `World.today` counts. */
export function dailyOf<T extends object>(player: SavedPlayer, today: number, feature: string, fresh: () => T): T {
  return complete(daysOf(player, today).features, feature, fresh());
}

/** What a feature remembered on the last day before this one that he was there for; nothing where there was none. */
export function lastDayOf<T>(player: SavedPlayer, today: number, feature: string): T | undefined {
  return player.features.daily ? (daysOf(player, today).last?.features[feature] as T | undefined) : undefined;
}

/** What it remembered of that very day, today or the last one that he was there for. */
export function dayOf<T>({ features }: SavedPlayer, day: number, feature: string): T | undefined {
  const kept = features.daily as Days | undefined;
  return [kept, kept?.last].find((one) => one?.day === day)?.features[feature] as T | undefined;
}

/** Answers the record under a name, which takes from the fresh one what it lacks. */
export function complete<T extends object>(records: Record<string, unknown>, name: string, fresh: T): T {
  const kept = (records[name] ??= fresh) as T;
  for (const key in fresh) if (!(key in kept)) kept[key] = fresh[key];
  return kept;
}

interface Saved {
  openedMs: number;
  /** When it was written. */
  savedMs?: number;
  nextId: number;
  /** What features remember of the world, by their names; an older file has none. */
  world?: Record<string, unknown>;
  players: SavedPlayer[];
}

const delayMs = 1000;
const FIRST_ID = 10_001;
/** The name under which a player's line of the file is known. */
const LINE = 'line';
const [BEFORE, BETWEEN] = ['\n', ',\n'].map((text) => Buffer.from(text));

/** All players and what the world remembers, in one file. A change is written a second later; whenever the host ends, the file is whole. */
export class PlayerFile {
  private readonly byAccount = new Map<string, SavedPlayer>();
  private readonly byName = new Map<string, SavedPlayer>();
  private readonly byId = new Map<number, SavedPlayer>();
  /** When there was a server for the first time. */
  openedMs: number;
  /** When the last host wrote for the last time; now, where nothing tells it. */
  readonly savedMs: number;
  /** The clock of the world whose players these are. */
  clock: () => number = Date.now;
  private nextId: number;
  private readonly world: Record<string, unknown>;
  /** What was worked out of each record: most have not changed since. */
  private readonly known = new Map<SavedPlayer, Map<string, unknown>>();
  private timer: NodeJS.Timeout | undefined;
  /** The last save has failed, and that has been told. */
  private isStuck = false;

  constructor(private readonly file: string, server = 1) {
    const { saved, isDamaged } = read(file, IDS_PER_SERVER * server + FIRST_ID);
    this.openedMs = saved.openedMs;
    this.savedMs = saved.savedMs ?? Date.now();
    this.nextId = saved.nextId;
    this.world = saved.world ?? {};
    for (const player of saved.players) this.add(player);
    // In an older file they have other ids.
    const known = new Set(saved.players.filter(({ account }) => !account).map(({ name }) => name));
    for (const rival of freshRivals(server)) if (!known.has(rival.name)) this.add(rival);
    if (isDamaged) this.setAside();
  }

  find(account: string): SavedPlayer | undefined {
    return this.byAccount.get(account);
  }

  /** Everybody, also who is made up. */
  all(): SavedPlayer[] {
    return [...this.byId.values()];
  }

  withId(id: number): SavedPlayer | undefined {
    return this.byId.get(id);
  }

  withName(name: string): SavedPlayer | undefined {
    return this.byName.get(name.toLowerCase());
  }

  isNameTaken(name: string): boolean {
    return this.byName.has(name.toLowerCase());
  }

  create(account: string, name: string, sex: number): SavedPlayer {
    if (this.find(account)) throw new Error(`the account "${account}" has a player already`);
    if (this.isNameTaken(name)) throw new Error(`the name "${name}" is taken`);
    const player: SavedPlayer = {
      id: this.nextId++,
      account,
      name,
      sex,
      createdMs: Date.now(),
      map: 0,
      column: 0,
      row: 0,
      attributes: { ...freshRole },
      features: {},
      payments: [],
    };
    this.add(player);
    this.saveSoon();
    return player;
  }

  rename(player: SavedPlayer, name: string): void {
    if (this.isNameTaken(name)) throw new Error(`the name "${name}" is taken`);
    this.byName.delete(player.name.toLowerCase());
    player.name = name;
    this.byName.set(name.toLowerCase(), player);
    this.changed(player);
  }

  /** What a feature remembers of the world, with all fields that an older file lacks. After a change: `saveSoon()`. */
  memory<T extends object>(feature: string, fresh: () => T): T {
    return complete(this.world, feature, fresh());
  }

  /** Tells that the record of a player was changed; it is saved soon. */
  changed(player: SavedPlayer): void {
    this.known.delete(player);
    this.saveSoon();
  }

  /** He has only walked, been hurt or come further in a race: his record is saved soon, and what was worked out of it stands. */
  moved(player: SavedPlayer): void {
    this.known.get(player)?.delete(LINE);
    this.saveSoon();
  }

  /** Works something out of a player's record, once until that changes. */
  derived<T>(player: SavedPlayer, name: string, make: () => T): T {
    let known = this.known.get(player);
    if (!known) this.known.set(player, (known = new Map()));
    if (!known.has(name)) known.set(name, make());
    return known.get(name) as T;
  }

  saveSoon(): void {
    this.timer ??= setTimeout(() => {
      this.timer = undefined;
      try {
        this.save();
        if (this.isStuck) console.log('The players are saved again.');
        this.isStuck = false;
      } catch (error) {
        if (!this.isStuck) console.error(`${this.file} cannot be written, which is tried each second: ${(error as Error).message}`);
        this.isStuck = true;
        this.saveSoon();
      }
    }, delayMs);
  }

  /** Where it fails, what waits to be saved still does. */
  save(): void {
    writeWhole(this.file, this.bytes(), { flush: true });
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  /** Saves what is still unsaved and ends. */
  close(): void {
    if (!this.timer) return;
    this.known.clear();
    this.save();
  }

  /** Each player and each memory of the world has a line: where somebody mends the file by hand, a slip costs that line alone. */
  private bytes(): Buffer {
    const { openedMs, nextId } = this;
    const world = Object.entries(this.world).map(([name, memory]) => `${JSON.stringify(name)}:${JSON.stringify(memory)}`);
    const all = [Buffer.from(`{"openedMs":${openedMs},"savedMs":${this.clock()},"nextId":${nextId},"world":{\n${world.join(',\n')}\n},"players":[`)];
    // Most lines have been written before.
    for (const player of this.byId.values()) all.push(all.length > 1 ? BETWEEN : BEFORE, this.derived(player, LINE, () => Buffer.from(JSON.stringify(player))));
    return Buffer.concat([...all, Buffer.from('\n]}\n')]);
  }

  /** Keeps a damaged file beside the one that goes on with what could be read. */
  private setAside(): void {
    const aside = `${this.file}.${Date.now()}.damaged`;
    renameSync(this.file, aside);
    this.save();
    console.error(`The players' file was damaged: it lies in ${aside}. ${this.byAccount.size} players could be read and go on.`);
  }

  private add(player: SavedPlayer): void {
    if (player.account) this.byAccount.set(player.account, player);
    // A player has taken the name before somebody was made up who has it too.
    if (player.account || !this.isNameTaken(player.name)) this.byName.set(player.name.toLowerCase(), player);
    this.byId.set(player.id, player);
  }
}

function read(file: string, firstId: number): { saved: Saved; isDamaged: boolean } {
  const fresh: Saved = { openedMs: Date.now(), nextId: firstId, players: [] };
  let text: string;
  try {
    text = readFileSync(file, 'utf8');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return { saved: fresh, isDamaged: false };
    throw error;
  }
  const whole = parsed(text);
  const saved = { ...fresh, ...(whole ?? byLines(text)) } as Saved;
  const players = Array.isArray(saved.players) ? saved.players.filter(isPlayer) : [];
  const isDamaged = !whole?.players || players.length !== saved.players.length || !(saved.nextId > 0);
  // No new player may get the id of an old one.
  const nextId = Math.max(fresh.nextId, Number(saved.nextId) || 0, ...players.filter(({ account }) => account).map(({ id }) => id + 1));
  return { saved: { ...saved, nextId, players }, isDamaged };
}

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null && !Array.isArray(value);

function isPlayer(value: unknown): value is SavedPlayer {
  return (
    isRecord(value) &&
    Number(value.id) > 0 &&
    typeof value.account === 'string' &&
    typeof value.name === 'string' &&
    isRecord(value.attributes) &&
    isRecord(value.features) &&
    Array.isArray(value.payments)
  );
}

function parsed(text: string): Record<string, unknown> | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return isRecord(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

/** What can still be read of a damaged file. */
function byLines(text: string): Partial<Saved> {
  const lines = text.split('\n').map((line) => line.replace(/,$/, ''));
  const openedMs = Number(/"openedMs":\s*(\d+)/.exec(text)?.[1]);
  const memories = lines.flatMap((line) => Object.entries(parsed(`{${line}}`) ?? {}));
  return {
    ...(openedMs && { openedMs }),
    world: Object.fromEntries(memories.filter(([, memory]) => isRecord(memory))),
    players: lines.flatMap((line) => parsed(line) ?? []) as unknown as SavedPlayer[],
  };
}
