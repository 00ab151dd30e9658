import { readFileSync } from 'node:fs';
import { writeWhole } from '../writeWhole';
import { freshRole } from './freshRole';
import { legends } from './legends';

/** What the host remembers of one player. Features keep theirs under their own name in `features`. */
export interface SavedPlayer {
  id: number;
  account: string;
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
  payments: { money: number; product: number }[];
}

/** What a feature remembers of a player, connected or away, with all fields that an older file lacks. After a change: `world.file.changed()`. */
export function memoryOf<T extends object>({ features }: SavedPlayer, feature: string, fresh: () => T): T {
  return complete(features, feature, fresh());
}

/** Answers the record under a name, which takes from the fresh one what it lacks. */
export function complete<T extends object>(records: Record<string, unknown>, name: string, fresh: T): T {
  const kept = (records[name] ??= fresh) as T;
  for (const key in fresh) if (!(key in kept)) kept[key] = fresh[key];
  return kept;
}

interface Saved {
  openedMs: number;
  nextId: number;
  players: SavedPlayer[];
}

const delayMs = 1000;

/** All players in one file. A change is written a second later; whenever the host ends, the file is whole. */
export class PlayerFile {
  private readonly byAccount = new Map<string, SavedPlayer>();
  private readonly byName = new Map<string, SavedPlayer>();
  /** When there was a server for the first time. */
  readonly openedMs: number;
  private nextId: number;
  private timer: NodeJS.Timeout | undefined;

  constructor(private readonly file: string) {
    const saved = read(file);
    this.openedMs = saved.openedMs;
    this.nextId = saved.nextId;
    for (const player of saved.players) this.add(player);
  }

  find(account: string): SavedPlayer | undefined {
    return this.byAccount.get(account);
  }

  all(): SavedPlayer[] {
    return [...this.byAccount.values()];
  }

  withId(id: number): SavedPlayer | undefined {
    return this.all().find((player) => player.id === id) ?? legends.find((legend) => legend.id === id);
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
    const player: SavedPlayer = { id: this.nextId++, account, name, sex, createdMs: Date.now(), map: 0, column: 0, row: 0, attributes: { ...freshRole }, features: {}, payments: [] };
    this.add(player);
    this.changed();
    return player;
  }

  rename(player: SavedPlayer, name: string): void {
    if (this.isNameTaken(name)) throw new Error(`the name "${name}" is taken`);
    this.byName.delete(player.name.toLowerCase());
    player.name = name;
    this.byName.set(name.toLowerCase(), player);
    this.changed();
  }

  /** Tells that a player's record was changed; it is saved soon. */
  changed(): void {
    this.timer ??= setTimeout(() => {
      try {
        this.save();
      } catch (error) {
        console.error(`The players could not be saved, which is tried again: ${(error as Error).message}`);
        this.changed();
      }
    }, delayMs);
  }

  save(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    const saved: Saved = { openedMs: this.openedMs, nextId: this.nextId, players: this.all() };
    writeWhole(this.file, JSON.stringify(saved, null, 1), { flush: true });
  }

  /** Saves what is still unsaved and ends. */
  close(): void {
    if (this.timer) this.save();
  }

  private add(player: SavedPlayer): void {
    this.byAccount.set(player.account, player);
    this.byName.set(player.name.toLowerCase(), player);
  }
}

function read(file: string): Saved {
  let text: string;
  try {
    text = readFileSync(file, 'utf8');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return { openedMs: Date.now(), nextId: 10_001, players: [] };
    throw error;
  }
  try {
    const saved = JSON.parse(text) as Saved;
    if (!Array.isArray(saved.players) || !(saved.nextId > 0)) throw new Error('it holds no list of players');
    return saved;
  } catch (error) {
    throw new Error(`The players' file ${file} cannot be read: ${(error as Error).message}. Mend it, or move it away to start without players.`);
  }
}
