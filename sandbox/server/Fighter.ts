import { Commands } from '#game/net/Commands';
import type { Field, ValueOf } from '#game/net/record';
import type { ServerPeer } from '#game/net/ServerPeer';
import { type ActorKind, StatusAct, statusRecord } from '#game/net/WorldRecords';
import type { Actor } from './Actor';
import type { MapRoom } from './MapRoom';
import type { Passive } from './passives';
import type { World } from './World';

/** `life` is that of somebody unhurt. */
export interface Strength {
  atk: number;
  def: number;
  life: number;
}

export interface Status {
  value?: number;
  keepMs?: number;
  times?: number;
  level?: number;
  param?: number;
}

type StatusInfo = ValueOf<typeof statusRecord>['infos'][number];

interface Held {
  info: StatusInfo;
  endsAtMs: number;
}

const RENEWED_MS = 1000;

/** Whoever can fight: a monster, a player, and a stored player whom others meet while he is away. */
export abstract class Fighter implements Actor {
  room: MapRoom | undefined;
  steps = 0;
  /** Who is of one team does not fight; 0 for none. */
  team = 0;
  /** When somebody last hurt it. */
  hurtAtMs = 0;
  /** He has just come to a map: nobody turns on him before, unless he stirs. */
  comesUntilMs = 0;
  private readonly statuses = new Map<number, Held>();

  constructor(readonly world: World) {}

  abstract readonly kind: (typeof ActorKind)['player' | 'monster'];
  abstract readonly id: number;
  abstract readonly name: string;
  abstract readonly level: number;
  abstract readonly column: number;
  abstract readonly row: number;
  abstract readonly strength: Strength;
  abstract readonly life: number;
  abstract readonly isAlive: boolean;

  /** Whose deeds these are: a player's, if it serves one. */
  get master(): Fighter {
    return this;
  }

  /** No single blow of somebody takes more of its life. */
  mostFrom(_attacker: Fighter): number {
    return Infinity;
  }

  /** Percent that skills give it by themselves. */
  passive(_name: keyof Passive): number {
    return 0;
  }

  /** Sets its life; whoever sees it learns of that. */
  abstract setLife(life: number): void;
  abstract introduce(peer: ServerPeer): void;

  /** Takes life. Whoever dies of it was killed by the master of `by`, which all features hear of. */
  hurt(damage: number, by: Fighter): void {
    if (!this.isAlive || !this.life) return;
    this.hurtAtMs = this.world.nowMs;
    const taken = Math.min(damage, this.life);
    this.setLife(this.life - taken);
    // What follows from the blow may bring it down as well, and tells of that itself.
    const isLast = this.life === 0;
    this.struck(by.master, taken);
    if (isLast && this.life === 0) this.world.happens('killed', by.master, this);
  }

  /** Takes life besides a blow, but never the last of it. Whom the blow itself has felled stays felled. */
  weaken(loss: number): void {
    if (this.life) this.setLife(Math.max(1, this.life - Math.floor(loss)));
  }

  protected struck(attacker: Fighter, damage: number): void {
    this.world.struck(attacker, this, damage);
  }

  /** Sets a status, or ends it; everybody who sees the fighter learns of it. Without `keepMs` it lasts. */
  setStatus(type: number, status?: Status): void {
    const isNew = !this.hasStatus(type);
    if (!status && isNew) return;
    const { value = 0, keepMs = 0, times = 1, level = 1, param = 0 } = status ?? {};
    const info = { type, value, keep: keepMs, times, level, param };
    if (status) this.statuses.set(type, { info, endsAtMs: keepMs ? this.world.nowMs + keepMs : Infinity });
    else this.statuses.delete(type);
    this.tell(Commands.MSG_STATUS, statusRecord, { id: !status ? StatusAct.remove : isNew ? StatusAct.add : StatusAct.renew, roleId: this.id, infos: [info] });
  }

  /** From now on a status lasts so long. Blows follow fast: all who see him hear of it once a second. */
  prolong(type: number, keepMs: number): void {
    if ((this.statuses.get(type)?.endsAtMs ?? 0) < this.world.nowMs + keepMs - RENEWED_MS) this.setStatus(type, { keepMs });
  }

  hasStatus(type: number): boolean {
    return (this.statuses.get(type)?.endsAtMs ?? 0) > this.world.nowMs;
  }

  /** What a status says; 0 without it. */
  statusValue(type: number): number {
    return this.hasStatus(type) ? this.statuses.get(type)!.info.value : 0;
  }

  /** Tells of the statuses whose time is over. */
  endStatuses(): void {
    for (const [type, { endsAtMs, info }] of this.statuses) {
      if (endsAtMs > this.world.nowMs) continue;
      this.statuses.delete(type);
      this.tell(Commands.MSG_STATUS, statusRecord, { id: StatusAct.remove, roleId: this.id, infos: [info] });
    }
  }

  /** Sends a record about the fighter to whoever sees it. */
  protected tell<T>(command: number, layout: Field<T>, values: T): void {
    this.room?.show(this, command, layout, values);
  }

  protected introduceStatuses(peer: ServerPeer): void {
    const { nowMs } = this.world;
    const infos = [...this.statuses.values()]
      .filter(({ endsAtMs }) => endsAtMs > nowMs)
      .map(({ info, endsAtMs }) => ({ ...info, keep: info.keep && endsAtMs - nowMs }));
    if (infos.length) peer.send(Commands.MSG_STATUS, statusRecord, { id: StatusAct.add, roleId: this.id, infos });
  }
}
