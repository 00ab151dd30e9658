import { fightRefusal } from './battles';
import type { Player } from './Player';
import { longDate } from './roleOf';
import type { World } from './World';

/** Whose line was lost keeps his place for so long. */
const keptMs = 120_000;
const looksEveryMs = 1000;

interface WaitingForm {
  /** So many make a fight. */
  size: number;
  /** How far two are from being equals. Who is more than 1 away is no match; the nearest are called first. Left out, all are equals. */
  apart?(one: Player, other: Player): number;
  /** Who has waited so long fights with whoever is there. */
  longestMs: number;
  /** Closed, nobody is called any more. */
  isOpen(player: Player): boolean;
  /** Companions are still on their way to him: nobody calls him before they have come. */
  awaits?(player: Player): boolean;
  begin(players: readonly Player[]): void;
}

/** Players who wait for a fight: those who came first meet first, each his equals. */
export class Waiting {
  private readonly since = new Map<number, { sinceMs: number; seenMs: number }>();

  constructor(private readonly world: World, private readonly form: WaitingForm) {
    const look = (): void => {
      world.after(looksEveryMs, look);
      this.look();
    };
    look();
  }

  join(player: Player): void {
    const { nowMs } = this.world;
    if (!this.since.has(player.id)) this.since.set(player.id, { sinceMs: nowMs, seenMs: nowMs });
  }

  leave(player: Player): void {
    this.since.delete(player.id);
  }

  /** Since when he waits, YYYYMMDDhhmmss; 0: he does not. */
  start(player: Player): number {
    const entry = this.since.get(player.id);
    return entry ? longDate(entry.sinceMs) : 0;
  }

  private look(): void {
    const { nowMs, players } = this.world;
    const ready: Player[] = [];
    for (const [id, entry] of this.since) {
      const player = players.get(id);
      if (player) entry.seenMs = nowMs;
      else if (nowMs - entry.seenMs > keptMs) this.since.delete(id);
      if (player?.room && !fightRefusal(player) && this.form.isOpen(player) && !this.form.awaits?.(player)) ready.push(player);
    }
    const { size, longestMs, begin } = this.form;
    for (const player of ready) {
      const called = [player, ...this.matchesOf(player, ready)].slice(0, size);
      if (called.length < size && nowMs - this.since.get(player.id)!.sinceMs < longestMs) continue;
      for (const { id } of called) this.since.delete(id);
      return begin(called);
    }
  }

  private matchesOf(player: Player, ready: readonly Player[]): Player[] {
    const { apart = () => 0 } = this.form;
    const others = ready.filter((one) => one !== player).map((one) => ({ one, away: apart(player, one) }));
    return others.filter(({ away }) => away <= 1).sort((a, b) => a.away - b.away).map(({ one }) => one);
  }
}
