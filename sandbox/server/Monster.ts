import { ActionId } from '#game/net/ActionId';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { Commands } from '#game/net/Commands';
import type { ValueOf } from '#game/net/record';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, monsterInView, roleAttributes } from '#game/net/WorldRecords';
import type { MonsterRow } from '../tables/monstertype';
import { chance } from './chance';
import type { Fighter, Strength } from './Fighter';
import { stunned } from './fighting';
import type { MapRoom } from './MapRoom';
import { Roamer, type Home } from './Roamer';

export interface MonsterFacts extends Home {
  /** Row of the monster table. */
  type: number;
  /** How long after its death it comes back; left out, it has one life. */
  respawnMs?: number;
  /** Id of the player whom it serves: it leaves him alone, and what it kills he has killed. */
  owner?: number;
  /** Who is of one team does not fight. */
  team?: number;
  /** What clients are told otherwise than by the table: a name, the end of its time. */
  shown?: Partial<ValueOf<typeof monsterInView>>;
}

/** How long a dead monster lies there. */
const lyingMs = 1500;
const stunChance = 0.3;

export class Monster extends Roamer {
  readonly kind = ActorKind.monster;
  readonly table: MonsterRow;
  life: number;
  /** Who has taken how much of its life, by their ids: the first has struck first. It begins anew with each of its lives. */
  readonly harm = new Map<number, number>();
  private removedAtMs = 0;

  constructor(id: number, home: MapRoom, override readonly facts: MonsterFacts) {
    super(id, home, facts);
    this.table = home.world.rows<MonsterRow>('monstertype')[facts.type];
    if (!this.table) throw new RangeError(`there is no monster of type ${facts.type}`);
    this.life = this.table.life;
    this.team = facts.team ?? 0;
  }

  introduce(peer: ServerPeer): void {
    const { id, life, level, column, row, table, strength, facts } = this;
    const seen = { kind: ActorKind.monster, id, prof: table.id, direction: 0, nodeX: column, nodeY: row, maxLife: strength.life, life, level };
    peer.send(Commands.MSG_PLAYER, monsterInView, monsterInView.make({ ...seen, ...facts.shown }));
    this.introduceStatuses(peer);
  }

  get name(): string {
    return this.facts.shown?.name ?? this.table.name;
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

  protected override get sight(): number {
    return this.table.sight ?? 0;
  }

  protected override get reach(): number {
    return this.table.reach ?? super.reach;
  }

  override get master(): Fighter {
    return this.world.players.get(this.facts.owner ?? 0) ?? this;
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

  override live(nowMs: number): void {
    if (this.isAlive) super.live(nowMs);
    else if (nowMs >= this.restsUntilMs) this.respawn(nowMs);
    else if (this.room && nowMs >= this.removedAtMs) {
      if (this.facts.respawnMs === undefined) this.remove();
      else this.room.remove(this);
    }
  }

  protected override struck(attacker: Fighter, damage: number): void {
    this.harm.set(attacker.id, (this.harm.get(attacker.id) ?? 0) + damage);
    super.struck(attacker, damage);
  }

  protected showBlow(foe: Fighter, damage: number): void {
    const { stunMs } = this.table;
    if (stunMs && chance(stunChance)) foe.setStatus(stunned, { keepMs: stunMs });
    this.room?.tellAll(foe, (onlooker) => onlooker.answer(ActionId.monsterAttack, [foe.id, 0, damage], '', this.id));
  }

  private respawn(nowMs: number): void {
    // It may still lie there when the clock was put forward.
    this.room?.remove(this);
    this.life = this.strength.life;
    this.harm.clear();
    ({ column: this.column, row: this.row } = this.somewhere());
    this.restsUntilMs = nowMs + 2000;
    this.home.add(this);
  }
}
