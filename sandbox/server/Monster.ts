import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { Commands } from '#game/net/Commands';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, monsterInView, roleAttributes } from '#game/net/WorldRecords';
import type { Actor } from './Actor';
import type { MapRoom } from './MapRoom';

export interface MonsterFacts {
  /** Row of the monster table. */
  type: number;
  level: number;
  life: number;
  /** Home and how far it strays, in nodes. */
  column: number;
  row: number;
  radius: number;
  respawnMs: number;
}

const nodesPerSecond = 4;
/** How long a dead monster lies there. */
const lyingMs = 1500;

/** A monster of a camp: strays about its home, dies, comes back. */
export class Monster implements Actor {
  room: MapRoom | undefined;
  column: number;
  row: number;
  steps = 0;
  target: { column: number; row: number } | undefined;
  life: number;
  private from = { column: 0, row: 0, atMs: 0 };
  private restsUntilMs = 0;
  private removedAtMs = 0;

  constructor(
    readonly id: number,
    readonly facts: MonsterFacts,
    private readonly home: MapRoom,
  ) {
    ({ column: this.column, row: this.row } = this.somewhere());
    this.life = facts.life;
    home.add(this);
  }

  introduce(peer: ServerPeer): void {
    const { type, level, life } = this.facts;
    peer.send(
      Commands.MSG_PLAYER,
      monsterInView,
      monsterInView.make({ kind: ActorKind.monster, id: this.id, prof: type, direction: 0, nodeX: this.column, nodeY: this.row, maxLife: life, life: this.life, level }),
    );
  }

  get isAlive(): boolean {
    return !!this.room && this.life > 0;
  }

  /** Takes life; answers whether that killed it. */
  hurt(damage: number, nowMs: number): boolean {
    if (!this.room || !this.isAlive) return false;
    this.life = Math.max(0, this.life - damage);
    this.room.show(this, Commands.MSG_ROLEATTRIB, roleAttributes, { roleId: this.id, changes: [{ key: PlayerAttrib.ATTRIB_LIFE, value: this.life }] });
    if (this.life > 0) return false;
    this.target = undefined;
    this.removedAtMs = nowMs + lyingMs;
    this.restsUntilMs = nowMs + this.facts.respawnMs;
    return true;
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
      if (nowMs >= this.removedAtMs) this.room.remove(this);
    } else if (this.target) this.goOn(this.target, nowMs);
    else if (nowMs >= this.restsUntilMs) this.stray(nowMs);
  }

  private respawn(nowMs: number): void {
    this.life = this.facts.life;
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
    const { column, row, radius } = this.facts;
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
