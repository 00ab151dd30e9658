import { assign } from '#engine/assign';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { magicEffect } from '#game/net/MagicRecords';
import type { ValueOf } from '#game/net/record';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, monsterInView } from '#game/net/WorldRecords';
import { modelOf } from '../figures';
import { greatBlow } from '../tables/magiceffecttype.special';
import type { MonsterRow } from '../tables/monstertype';
import { chance } from './chance';
import type { Fighter, Strength } from './Fighter';
import { isPlayer, mayHurt, stunned } from './fighting';
import type { MapRoom } from './MapRoom';
import type { Player } from './Player';
import { Roamer, type Home } from './Roamer';

export interface MonsterFacts extends Home {
  /** Row of the monster table. */
  type: number;
  /** Id of the player whom it serves: it leaves him alone, and what it kills he has killed. */
  owner?: number;
  /** What of a blow gets through to it; left out, all does. */
  takes?(damage: number, by: Fighter): number;
  /** What clients are told otherwise than by the table: a name, the end of its time. */
  shown?: Partial<ValueOf<typeof monsterInView>>;
}

const stunChance = 0.3;
/** Whoever is so many levels above a boss need not stay long. */
const OUTGROWN = 40;
/** Each level that somebody comes too early makes its blows so many times as hard. */
const HARDER = 1.1;
/** Whoever does not come from far below stands so many blows at least: time to see what goes wrong. */
const BLOWS_TO_SEE = 9;
export const FAR_BELOW = 20;
/** So many levels too early somebody of a level comes to a monster. */
export const levelsEarly = ({ level, early = Infinity }: Pick<MonsterRow, 'level' | 'early'>, his: number): number => Math.max(0, level - his - early);
/** Beasts on four legs are long, and would reach over whom they fight: large ones the further. */
const long: ReadonlySet<string | undefined> = new Set(['fox', 'wolf', 'buffalo', 'turtle', 'tiger', 'qilin']);
const longReach = 5.2;
const largeReach = 6;

/** A boss lifts itself instead of every so many blows: the ground shows where it will come down, and whoever still stands there is struck much harder. */
const LIFTS_EVERY = 4;
/** With the blow that it leaves out, and as nothing stops it meanwhile, whoever never steps aside loses about as much as to plain blows. */
const GREAT = 1.5;
/** It comes down with its next blow, or not at all. */
const LIFTED_MS = 2500;
/** How far about, in rows: a node is not as wide as it is deep. */
const MARK_ROWS = 4;
const MARK_WIDTH = 0.64;

/** In his first fights, once in each, somebody learns what he could have done. */
const EXPLAINED = 3;
const FIGHT_MS = 5 * 60_000;
function explain(player: Player): void {
  const { nowMs } = player.world;
  const known = player.memory('greatBlows', () => ({ told: 0, atMs: 0 }));
  if (known.told >= EXPLAINED || nowMs - known.atMs < FIGHT_MS) return;
  assign(known, { told: known.told + 1, atMs: nowMs });
  player.changed();
  player.tip('Vòng đỏ lan dần trên đất báo trước đòn nặng: bước ra ngoài là tránh được!');
}

export class Monster extends Roamer {
  readonly kind = ActorKind.monster;
  readonly table: MonsterRow;
  private ownStrength: Strength | undefined;
  private blows = 0;
  /** Where it comes down, while it is lifted. */
  private mark = { column: 0, row: 0, untilMs: 0 };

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
    return this.ownStrength ?? this.table;
  }

  override mostFrom(attacker: Fighter): number {
    const { blows = 0, lasts = 0 } = this.table;
    return this.strength.life / (blows || (attacker.level < this.level + OUTGROWN ? lasts + 2 * this.tooEarly(attacker) : 0));
  }

  protected override blowOn(foe: Fighter): number {
    const blow = super.blowOn(foe) * HARDER ** this.tooEarly(foe);
    return Math.ceil(this.level > foe.level + FAR_BELOW || this.tooEarly(foe) ? blow : Math.min(blow, foe.strength.life / BLOWS_TO_SEE));
  }

  override get isLifted(): boolean { return this.world.nowMs < this.mark.untilMs; }

  protected override lifts({ column, row }: Fighter): boolean {
    this.blows += 1;
    if (!this.table.lifts || this.blows % LIFTS_EVERY) return false;
    this.mark = { column, row, untilMs: this.world.nowMs + LIFTED_MS };
    this.showGreat(greatBlow.warns, []);
    return true;
  }

  protected override comeDown(): void {
    const { mark, room } = this;
    mark.untilMs = 0;
    const isInside = ({ column, row }: Fighter): boolean => Math.hypot(MARK_WIDTH * (column - mark.column), row - mark.row) <= MARK_ROWS;
    const struck = (room?.fighters(mark, MARK_ROWS / MARK_WIDTH) ?? [])
      .filter((one) => mayHurt(this, one) && isInside(one))
      .map((one) => ({ one, damage: Math.round(GREAT * this.blowOn(one)) }));
    this.showGreat(greatBlow.falls, struck.map(({ one, damage }) => ({ type: 0, roleId: one.id, data1: damage, data2: 0, skillSegment: 1, buklenumb: 0 })));
    for (const { one, damage } of struck) {
      if (isPlayer(one)) explain(one);
      one.hurt(damage, this);
    }
  }

  private showGreat(type: number, effects: ValueOf<typeof magicEffect>['effects']): void {
    const { column, row } = this.mark;
    this.tell(Commands.MSG_MAGICEFFECT, magicEffect, magicEffect.make({ type, level: 1, roleId: this.id, nodeX: column, nodeY: row, flags: 1, effects }));
  }

  /** The same of who is there: nobody but players comes too early. */
  tooEarly({ kind, level }: Fighter): number {
    return kind === ActorKind.player ? levelsEarly(this.table, level) : 0;
  }

  /** It fights so many times as hard as its row says. Its life stays. */
  harden(times: number): void {
    const { atk, def, life } = this.table;
    this.ownStrength = { atk: times * atk, def: times * def, life };
  }

  protected override get sight(): number {
    return this.table.sight ?? 0;
  }

  /** Who is far too weak for it may pass, and strikes first or never. */
  protected override spares(one: Fighter): boolean {
    return this.tooEarly(one) > 0;
  }

  protected override get reach(): number {
    const { reach, rid, scale = 1 } = this.table;
    return reach ?? (long.has(modelOf('npc', String(rid)).type) ? (scale > 1 ? largeReach : longReach) : super.reach);
  }

  override get master(): Fighter {
    return this.world.players.get(this.facts.owner ?? 0) ?? this;
  }

  override hurt(damage: number, by: Fighter): void {
    super.hurt(this.facts.takes?.(damage, by.master) ?? damage, by);
  }

  protected showBlow(foe: Fighter, damage: number): void {
    const { stunMs } = this.table;
    if (stunMs && chance(stunChance)) foe.setStatus(stunned, { keepMs: stunMs });
    this.room?.tellAll(foe, (onlooker) => onlooker.answer(ActionId.monsterAttack, [foe.id, 0, damage], '', this.id));
  }
}
