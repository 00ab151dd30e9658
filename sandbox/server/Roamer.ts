import { Fighter } from './Fighter';
import { damageOf, isWithin, mayHurt, stunned } from './fighting';
import type { MapRoom } from './MapRoom';

/** Where somebody lives, in nodes, and how far he strays from there. */
export interface Home {
  column: number;
  row: number;
  radius?: number;
}

const nodesPerSecond = 4;
const strikeEveryMs = 1500;
/** How far from home it follows whoever hurt it. */
const leash = 25;
const looksEveryMs = 500;

/** A fighter whom nobody steers: strays about its home and strikes back. */
export abstract class Roamer extends Fighter {
  column: number;
  row: number;
  target: { column: number; row: number } | undefined;
  /** Whom it fights. Hurt by another, it turns to him. */
  foe: Fighter | undefined;
  protected restsUntilMs = 0;
  private strikesAtMs = 0;
  private looksAtMs = 0;
  private from = { column: 0, row: 0, atMs: 0 };

  constructor(
    readonly id: number,
    readonly home: MapRoom,
    readonly facts: Home,
  ) {
    super(home.world);
    ({ column: this.column, row: this.row } = this.somewhere());
  }

  /** Shows a blow to whoever sees it; the damage is done then. */
  protected abstract showBlow(foe: Fighter, damage: number): void;

  override hurt(damage: number, by: Fighter): void {
    if (!this.foe) this.strikesAtMs = this.world.nowMs + strikeEveryMs;
    this.foe = by;
    super.hurt(damage, by);
  }

  live(nowMs: number): void {
    this.endStatuses();
    if (!this.isAlive || this.hasStatus(stunned)) return;
    if (this.target) this.goOn(this.target, nowMs);
    if (!this.foe && this.sight && nowMs >= this.looksAtMs) this.lookOut(nowMs);
    if (this.foe) this.pursue(this.foe, nowMs);
    else if (!this.target && nowMs >= this.restsUntilMs) this.stray(nowMs);
  }

  /** Somebody else moves it: its own way is over. */
  place(column: number, row: number): void {
    this.target = undefined;
    Object.assign(this, { column, row });
  }

  /** It attacks players who come within so many nodes; 0: only who has hurt it. */
  protected get sight(): number {
    return 0;
  }

  /** From so many nodes its blows land. */
  protected get reach(): number {
    return 3;
  }

  private lookOut(nowMs: number): void {
    this.looksAtMs = nowMs + looksEveryMs;
    for (const player of this.home.players) {
      if (!isWithin(this, player, this.sight) || !mayHurt(this, player) || !this.home.isClear(this.column, this.row, player.column, player.row)) continue;
      this.foe = player;
      return;
    }
  }

  /** Keeps it from straying for a while. */
  stay(untilMs: number): void {
    this.restsUntilMs = Math.max(this.restsUntilMs, untilMs);
  }

  /** Takes it out of the world for good. */
  remove(): void {
    this.home.roamers.delete(this);
    this.room?.remove(this);
  }

  /** Of a few nodes that can be reached from home, the one with the most room. */
  protected somewhere(): { column: number; row: number } {
    const { column, row, radius = 0 } = this.facts;
    const best = { column, row };
    let most = -1;
    for (let i = 0; radius && i < 5; i++) {
      const angle = Math.random() * 2 * Math.PI;
      const distance = Math.sqrt(Math.random()) * radius;
      const x = Math.round(column + Math.cos(angle) * distance);
      const y = Math.round(row + Math.sin(angle) * distance);
      const space = this.home.isClear(column, row, x, y) ? this.home.space(x, y, this) : -1;
      if (space <= most) continue;
      most = space;
      Object.assign(best, { column: x, row: y });
    }
    return best;
  }

  private pursue(foe: Fighter, nowMs: number): void {
    const { facts } = this;
    if (foe.room !== this.room || !mayHurt(this, foe) || !isWithin(this, facts, (facts.radius ?? 0) + leash)) {
      this.foe = undefined;
      return;
    }
    this.stay(nowMs + strikeEveryMs);
    if (nowMs < this.strikesAtMs) return;
    this.strikesAtMs = nowMs + strikeEveryMs;
    if (!isWithin(this, foe, this.reach)) return this.approach(foe, nowMs);
    const damage = damageOf(this, foe);
    this.showBlow(foe, damage);
    foe.hurt(damage, this);
  }

  /** Walks towards somebody as far as the way is clear, and stops before him. */
  private approach({ column, row }: Fighter, nowMs: number): void {
    const whole = 1 - (this.reach - 1) / Math.hypot(column - this.column, row - this.row);
    for (const part of [whole, 0.6 * whole, 0.3 * whole]) {
      const to = { column: Math.round(this.column + (column - this.column) * part), row: Math.round(this.row + (row - this.row) * part) };
      if (this.go(to, nowMs)) return;
    }
  }

  private stray(nowMs: number): void {
    this.restsUntilMs = nowMs + 3000 + Math.random() * 6000;
    this.go(this.somewhere(), nowMs);
  }

  private go(to: { column: number; row: number }, nowMs: number): boolean {
    if ((to.column === this.column && to.row === this.row) || !this.home.isClear(this.column, this.row, to.column, to.row)) return false;
    this.from = { column: this.column, row: this.row, atMs: nowMs };
    this.target = to;
    this.home.walk(this, to.column, to.row);
    return true;
  }

  private goOn(to: { column: number; row: number }, nowMs: number): void {
    const { from } = this;
    const whole = Math.hypot(to.column - from.column, to.row - from.row);
    const part = Math.min(1, (((nowMs - from.atMs) / 1000) * nodesPerSecond) / whole);
    this.column = Math.round(from.column + (to.column - from.column) * part);
    this.row = Math.round(from.row + (to.row - from.row) * part);
    if (part === 1) this.target = undefined;
  }
}
