import { ActionId } from '#game/net/ActionId';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { Commands } from '#game/net/Commands';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, monsterInView, roleAttributes } from '#game/net/WorldRecords';
import type { MonsterRow } from '../tables/monstertype';
import { Fighter, type Strength } from './Fighter';
import { damageOf, isWithin, mayHurt } from './fighting';
import type { MapRoom } from './MapRoom';

export interface MonsterFacts {
  /** Row of the monster table. */
  type: number;
  /** Home and how far it strays, in nodes. */
  column: number;
  row: number;
  radius?: number;
  /** How long after its death it comes back; left out, it has one life. */
  respawnMs?: number;
}

const nodesPerSecond = 4;
/** How long a dead monster lies there. */
const lyingMs = 1500;
const reach = 3;
const strikeEveryMs = 1500;
/** How far from home it follows whoever hurt it. */
const leash = 25;

/** A monster of a camp: strays about its home, strikes back, dies, comes back. */
export class Monster extends Fighter {
  readonly kind = ActorKind.monster;
  readonly table: MonsterRow;
  column: number;
  row: number;
  target: { column: number; row: number } | undefined;
  life: number;
  private foe: Fighter | undefined;
  private strikesAtMs = 0;
  private from = { column: 0, row: 0, atMs: 0 };
  private restsUntilMs = 0;
  private removedAtMs = 0;

  constructor(
    readonly id: number,
    readonly facts: MonsterFacts,
    private readonly home: MapRoom,
  ) {
    super(home.world);
    this.table = home.world.rows<MonsterRow>('monstertype')[facts.type];
    if (!this.table) throw new RangeError(`there is no monster of type ${facts.type}`);
    ({ column: this.column, row: this.row } = this.somewhere());
    this.life = this.table.life;
  }

  introduce(peer: ServerPeer): void {
    const { id, life, level, column, row, table, strength } = this;
    peer.send(
      Commands.MSG_PLAYER,
      monsterInView,
      monsterInView.make({ kind: ActorKind.monster, id, prof: table.id, direction: 0, nodeX: column, nodeY: row, maxLife: strength.life, life, level }),
    );
    this.introduceStatuses(peer);
  }

  get name(): string {
    return this.table.name;
  }

  get level(): number {
    return this.table.level;
  }

  get strength(): Strength {
    return this.table;
  }

  get isAlive(): boolean {
    return !!this.room && this.life > 0;
  }

  setLife(life: number): void {
    this.life = life;
    this.tell(Commands.MSG_ROLEATTRIB, roleAttributes, { roleId: this.id, changes: [{ key: PlayerAttrib.ATTRIB_LIFE, value: life }] });
  }

  override hurt(damage: number, by: Fighter): void {
    const { nowMs } = this.world;
    if (!this.foe) this.strikesAtMs = nowMs + strikeEveryMs;
    this.foe = by;
    super.hurt(damage, by);
    if (this.life > 0) return;
    this.foe = this.target = undefined;
    this.removedAtMs = nowMs + lyingMs;
    this.restsUntilMs = nowMs + (this.facts.respawnMs ?? Infinity);
  }

  /** Keeps it from straying for a while. */
  stay(untilMs: number): void {
    this.restsUntilMs = Math.max(this.restsUntilMs, untilMs);
  }

  /** Walks towards a node as far as the way is clear; false when it cannot get closer. */
  approach(column: number, row: number, nowMs: number): boolean {
    for (const part of [1, 0.6, 0.3]) {
      const to = { column: Math.round(this.column + (column - this.column) * part), row: Math.round(this.row + (row - this.row) * part) };
      if (this.go(to, nowMs)) return true;
    }
    return false;
  }

  live(nowMs: number): void {
    if (!this.room) {
      if (nowMs >= this.restsUntilMs) this.respawn(nowMs);
    } else if (!this.isAlive) {
      if (nowMs < this.removedAtMs) return;
      if (this.facts.respawnMs === undefined) this.remove();
      else this.room.remove(this);
    } else {
      if (this.target) this.goOn(this.target, nowMs);
      if (this.foe) this.pursue(this.foe, nowMs);
      else if (!this.target && nowMs >= this.restsUntilMs) this.stray(nowMs);
    }
  }

  /** Takes it out of the world for good. */
  remove(): void {
    this.home.monsters.delete(this);
    this.room?.remove(this);
  }

  private pursue(foe: Fighter, nowMs: number): void {
    const { column, row, radius = 0 } = this.facts;
    if (foe.room !== this.room || !mayHurt(this, foe) || !isWithin(this, { column, row }, radius + leash)) {
      this.foe = undefined;
      return;
    }
    this.stay(nowMs + strikeEveryMs);
    if (nowMs < this.strikesAtMs) return;
    this.strikesAtMs = nowMs + strikeEveryMs;
    if (isWithin(this, foe, reach)) this.strike(foe);
    else this.approach(foe.column, foe.row, nowMs);
  }

  private strike(foe: Fighter): void {
    const damage = damageOf(this, foe);
    this.room?.tellAll(foe, (onlooker) => onlooker.answer(ActionId.monsterAttack, [foe.id, 0, damage], '', this.id));
    foe.hurt(damage, this);
  }

  private respawn(nowMs: number): void {
    this.life = this.strength.life;
    ({ column: this.column, row: this.row } = this.somewhere());
    this.target = undefined;
    this.restsUntilMs = nowMs + 2000;
    this.home.add(this);
  }

  private stray(nowMs: number): void {
    this.restsUntilMs = nowMs + 3000 + Math.random() * 6000;
    this.go(this.somewhere(), nowMs);
  }

  /** Of a few nodes that can be reached from the middle of the camp, the one with the most room. */
  private somewhere(): { column: number; row: number } {
    const { column, row, radius = 0 } = this.facts;
    const best = { column, row };
    let most = -1;
    for (let i = 0; i < 5; i++) {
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
