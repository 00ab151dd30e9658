import { assign } from '#engine/assign';
import { Commands } from '#game/net/Commands';
import { roleAttributes } from '#game/net/WorldRecords';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { Fighter } from './Fighter';
import { damageOf, frozen, isWithin, mayHurt, stunned } from './fighting';
import type { MapRoom } from './MapRoom';

/** Where somebody lives, in nodes, and how far he strays from there. */
export interface Home {
  column: number;
  row: number;
  radius?: number;
  /** How long after its death it comes back; left out, it has one life. */
  respawnMs?: number;
  /** Who is of one team does not fight. */
  team?: number;
}

const nodesPerSecond = 4;
const strikeEveryMs = 1500;
/** How far from home it follows whoever hurt it. */
const leash = 25;
/** So far outside its ground it has to find home again. */
const strayed = 5;
const looksEveryMs = 500;
/** So many nodes apart two figures do not cover each other. */
const apart = 2;
/** So many nodes before somebody a figure hides him: all are seen from there, a little from above. */
const tall = 5;
const arm = 3.2;
/** Where they stand around whom they fight: beside and behind him, never before him. Then those who wait for a place. */
const sides = Array.from({ length: 7 }, (_, i) => ((25 - i * 38.4) * Math.PI) / 180);
const rings = [0, 3, 6];
/** How long the dead lie there. */
const lyingMs = 1500;

/** A fighter whom nobody steers: strays about its home and strikes back. */
export abstract class Roamer extends Fighter {
  column: number;
  row: number;
  /** Its life, once it has been hurt. */
  private left: number | undefined;
  /** Who has taken how much of its life, by their ids: the first has struck first. It begins anew with each of its lives. */
  readonly harm = new Map<number, number>();
  target: { column: number; row: number } | undefined;
  /** Whom it fights. Hurt by another, it turns to him. */
  foe: Fighter | undefined;
  protected restsUntilMs = 0;
  private strikesAtMs = 0;
  private looksAtMs = 0;
  private removedAtMs = 0;
  private from = { column: 0, row: 0, atMs: 0 };

  constructor(
    readonly id: number,
    readonly home: MapRoom,
    readonly facts: Home,
  ) {
    super(home.world);
    ({ column: this.column, row: this.row } = this.somewhere());
    this.team = facts.team ?? 0;
  }

  get life(): number {
    return this.left ?? this.strength.life;
  }

  set life(life: number) {
    this.left = life;
  }

  get isAlive(): boolean {
    return !!this.room && (this.left ?? 1) > 0;
  }

  /** When a dead one comes back; 0 while it lives, Infinity for one that had only one life. */
  get returnsAtMs(): number {
    return this.life > 0 ? 0 : this.restsUntilMs;
  }

  /** Brings a dead one back at once. */
  returnNow(): void {
    if (this.life === 0) this.restsUntilMs = 0;
  }

  setLife(life: number): void {
    this.life = life;
    if (life === 0) {
      const { nowMs } = this.world;
      this.foe = this.target = undefined;
      this.removedAtMs = nowMs + lyingMs;
      this.restsUntilMs = nowMs + (this.facts.respawnMs ?? Infinity);
    }
    this.tell(Commands.MSG_ROLEATTRIB, roleAttributes, { roleId: this.id, changes: [{ key: PlayerAttrib.ATTRIB_LIFE, value: life }] });
  }

  /** What its next blow takes from somebody. */
  protected blowOn(foe: Fighter): number {
    return damageOf(this, foe);
  }

  /** Shows a blow to whoever sees it; the damage is done then. */
  protected abstract showBlow(foe: Fighter, damage: number): void;

  override hurt(damage: number, by: Fighter): void {
    if (!this.foe) this.strikesAtMs = this.world.nowMs + strikeEveryMs;
    this.foe = by;
    super.hurt(damage, by);
  }

  live(nowMs: number): void {
    if (this.isAlive) this.act(nowMs);
    else if (nowMs >= this.restsUntilMs) this.respawn(nowMs);
    else if (this.room && nowMs >= this.removedAtMs) {
      if (this.facts.respawnMs === undefined) this.remove();
      else this.room.remove(this);
    }
  }

  private act(nowMs: number): void {
    this.endStatuses();
    if (!this.isLifted && (this.hasStatus(stunned) || this.hasStatus(frozen))) return;
    if (this.target) this.goOn(this.target, nowMs);
    if (!this.foe && this.sight && nowMs >= this.looksAtMs) this.lookOut(nowMs);
    if (this.foe) this.pursue(this.foe, nowMs);
    else if (!this.target && nowMs >= this.restsUntilMs) this.stray(nowMs);
  }

  /** Somebody else moves it: its own way is over. */
  place(column: number, row: number): void {
    this.target = undefined;
    this.column = column;
    this.row = row;
  }

  protected respawn(nowMs: number): void {
    this.life = this.strength.life;
    this.harm.clear();
    this.goHome(nowMs);
  }

  /** Puts it where it lives. */
  private goHome(nowMs: number): void {
    // A dead one may still lie there when the clock was put forward.
    this.room?.remove(this);
    ({ column: this.column, row: this.row } = this.somewhere());
    this.restsUntilMs = nowMs + 2000;
    this.home.add(this);
  }

  protected override struck(attacker: Fighter, damage: number): void {
    this.harm.set(attacker.id, (this.harm.get(attacker.id) ?? 0) + damage);
    super.struck(attacker, damage);
  }

  /** It attacks who comes within so many nodes; 0: only who has hurt it. */
  protected get sight(): number {
    return 0;
  }

  /** Whom it may attack unasked. */
  protected get prey(): Iterable<Fighter> {
    return this.home.players;
  }

  /** Whom of those it leaves alone. */
  protected spares(_one: Fighter): boolean {
    return false;
  }

  /** From so many nodes its blows land. */
  protected get reach(): number {
    return 4;
  }

  private lookOut(nowMs: number): void {
    this.looksAtMs = nowMs + looksEveryMs;
    for (const one of this.prey) {
      if (
        nowMs < one.comesUntilMs ||
        !isWithin(this, one, this.sight) ||
        this.spares(one) ||
        !mayHurt(this, one) ||
        !this.home.isClear(this.column, this.row, one.column, one.row)
      )
        continue;
      this.foe = one;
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
      assign(best, { column: x, row: y });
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
    if (!this.target && !this.isLifted && nowMs >= this.looksAtMs) {
      this.looksAtMs = nowMs + looksEveryMs;
      if (isWithin(this, foe, this.reach) && this.isInTheWay(foe)) this.stepAside(foe, nowMs);
    }
    if (nowMs < this.strikesAtMs) return;
    this.strikesAtMs = nowMs + strikeEveryMs;
    if (this.isLifted) return this.comeDown();
    if (!isWithin(this, foe, this.reach)) return this.approach(foe, nowMs);
    if (this.lifts(foe)) return;
    const damage = this.blowOn(foe);
    this.showBlow(foe, damage);
    foe.hurt(damage, this);
  }

  /** It has lifted itself for a great blow: nothing stops it, and it turns to nobody else, until it comes down. */
  get isLifted(): boolean { return false; }

  /** Whether it lifts itself now, instead of striking. */
  protected lifts(_foe: Fighter): boolean { return false; }
  protected comeDown(): void {}

  /** It stands inside him or another one, or before him, so that he is not seen. */
  private isInTheWay(foe: Fighter): boolean {
    const [across, down] = [Math.abs(this.column - foe.column), this.row - foe.row];
    // The larger, the more room.
    const room = Math.max(apart, 0.66 * (this.reach - 1));
    return Math.hypot(across, down) < room || (across < room && down > 0 && down <= tall) || this.home.space(this.column, this.row, this) < 1;
  }

  /** To a free place of its own at arm's length from somebody: a near one, and rather towards home, or the two would drift away with each step. */
  private stepAside(foe: Fighter, nowMs: number): boolean {
    const nearest = Math.max(arm, this.reach - 1);
    const { facts } = this;
    const farness = ({ column, row }: { column: number; row: number }): number =>
      Math.hypot(column - this.column, row - this.row) + Math.hypot(column - facts.column, row - facts.row) / 2;
    return rings.some((ring) => {
      const away = nearest + ring;
      return sides
        .map((angle) => ({ column: Math.round(foe.column + away * Math.cos(angle)), row: Math.round(foe.row + away * Math.sin(angle)) }))
        .sort((a, b) => farness(a) - farness(b))
        .some((to) => this.home.space(to.column, to.row, this) >= apart && this.go(to, nowMs));
    });
  }

  /** Walks towards somebody as far as the way is clear, and stops before him. */
  private approach(foe: Fighter, nowMs: number): void {
    if (this.stepAside(foe, nowMs)) return;
    const { column, row } = foe;
    const whole = 1 - (this.reach - 1) / Math.hypot(column - this.column, row - this.row);
    for (const part of [whole, 0.6 * whole, 0.3 * whole]) {
      const to = { column: Math.round(this.column + (column - this.column) * part), row: Math.round(this.row + (row - this.row) * part) };
      if (this.go(to, nowMs)) return;
    }
  }

  private stray(nowMs: number): void {
    this.restsUntilMs = nowMs + 3000 + Math.random() * 6000;
    if (this.go(this.somewhere(), nowMs)) return;
    // It has followed somebody round a corner: nobody would find it where it lives. He may still fight it, so its wounds stay.
    if (!isWithin(this, this.facts, (this.facts.radius ?? 0) + strayed)) this.goHome(nowMs);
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
