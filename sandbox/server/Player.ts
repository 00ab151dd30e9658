import { assign } from '#engine/assign';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { otherFigures } from '#game/looks/mounting';
import { actionAnswer, stringAnswer } from '#game/net/ActionRecords';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import type { Field, ValueOf } from '#game/net/record';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, playerInView, roleAttributes } from '#game/net/WorldRecords';
import { StatusType as Is } from '#game/status/StatusType';
import type { LevelRow } from '../tables/levupexp';
import { type Launch, usualLaunch } from '../services/Logins';
import { complete, dailyOf, type Days, memoryOf, type PlayerFile, type SavedPlayer } from '../players/PlayerFile';
import { Bag } from './Bag';
import { Fighter, type Status, type Strength } from './Fighter';
import { levelsOf } from './levels';
import { type Passive, passivesOf } from './passives';
import { professionOf } from './roleOf';
import { strengthOn } from './strengthOf';
import type { World } from './World';

const tipChannel = 2008;
/** A fight is over when nobody has struck him for so long. */
const FIGHT_MS = 10_000;
/** Attributes that change with every blow and every kill, and make nobody stronger. */
const PASSING: ReadonlySet<number> = new Set([PlayerAttrib.ATTRIB_LIFE, PlayerAttrib.ATTRIB_EXP]);
/** The status of a player who lies there until he is revived. */
export const dead = 201;
/** What each blow brings about: it makes nobody stronger. */
const OF_FIGHTS: ReadonlySet<number> = new Set([Is.fighting, Is.stunned, Is.frozen, Is.pk, dead, Is.quietDeath, Is.countdown, Is.lives]);

/** A player who is connected: what features answer to and change. */
export class Player extends Fighter {
  readonly kind = ActorKind.player;
  readonly bag = new Bag(this);
  /** How he has come into the game. */
  launch: Launch = usualLaunch;
  /** How he is seen otherwise for a while: it is not saved. */
  shown: Partial<ValueOf<typeof playerInView>> = {};
  /** In the present fight a skill has let him rise. */
  private hasRisen = false;

  constructor(
    readonly saved: SavedPlayer,
    readonly peer: ServerPeer,
    world: World,
    private readonly file: PlayerFile,
    /** Ends the connection. */
    readonly disconnect: () => void,
  ) {
    super(world);
  }

  get id(): number {
    return this.saved.id;
  }

  get name(): string {
    return this.saved.name;
  }

  get column(): number {
    return this.saved.column;
  }

  get row(): number {
    return this.saved.row;
  }

  /** Sends a record under a command, after its act byte where the command has acts. */
  send<T>(command: number, layout: Field<T>, values: T, act?: number): void {
    this.peer.send(command, layout, values, act);
  }

  /** Sends a generic answer: action id, up to six numbers, and text parts where the action brings them. */
  answer(action: number, params: readonly number[] = [], text = '', userID = this.id): void {
    const [param1 = 0, param2 = 0, param3 = 0, param4 = 0, param5 = 0, param6 = 0] = params;
    this.send(Commands.MSG_ACTION, actionAnswer, { action, userID, param1, param2, param3, param4, param5, param6, text });
  }

  /** Tells the player something in a line over his game. */
  tip(text: string): void {
    this.send(Commands.MSG_TALK, chatLine, chatLine.make({ channel: tipChannel, senderName: 'SYSTEM', message: text }));
  }

  /** Sends a text answer; a long one goes out in parts. */
  answerText(id: number, text: string): void {
    for (const part of inParts(text)) this.send(Commands.MSG_STRING, stringAnswer, { id, ...part });
  }

  /** What a feature remembers of this player, with all fields that an older file lacks. Change it freely and call `changed`. */
  memory<T extends object>(feature: string, fresh: () => T): T {
    return memoryOf(this.saved, feature, fresh);
  }

  /** The same for one day: at the server's midnight it begins anew. */
  daily<T extends object>(feature: string, fresh: () => T): T {
    return dailyOf(this.saved, this.world.today, feature, fresh);
  }

  /** What a feature remembered of him on the day before, to tell what he left undone. */
  yesterday<T extends object>(feature: string, fresh: () => T): T {
    this.daily(feature, fresh);
    const { day, last } = this.saved.features.daily as Days;
    return complete(last?.day === day - 1 ? { ...last.features } : {}, feature, fresh());
  }

  changed(): void {
    this.file.changed(this.saved);
  }

  /** What is seen of this player beside the name and place; features change theirs and call `showLooks`. */
  get looks(): Partial<ValueOf<typeof playerInView>> {
    return this.memory('looks', () => ({ clothesTypeId: 400 }));
  }

  attribute(key: number): number {
    return this.saved.attributes[key] ?? 0;
  }

  /** Sets role attributes by key (`PlayerAttrib`): the player and everybody who sees him learn of it. */
  setAttributes(changes: Record<number, number>): void {
    const { ATTRIB_EMONEY, ATTRIB_MONEYSAVED } = PlayerAttrib;
    const before = this.level;
    // What mails cost is held against the saved KNB; here all are saved.
    const values = ATTRIB_EMONEY in changes ? { ...changes, [ATTRIB_MONEYSAVED]: changes[ATTRIB_EMONEY] } : changes;
    assign(this.saved.attributes, values);
    if (Object.keys(values).every((key) => PASSING.has(Number(key)))) this.file.moved(this.saved);
    else this.changed();
    this.tell(Commands.MSG_ROLEATTRIB, roleAttributes, {
      roleId: this.id,
      changes: Object.entries(values).map(([key, value]) => ({ key: Number(key), value })),
    });
    if (this.level > before) this.world.happens('levelled', this, before);
  }

  get level(): number {
    return this.attribute(PlayerAttrib.ATTRIB_LEV);
  }

  get strength(): Strength {
    return strengthOn(this.saved.map, this.saved, this.world);
  }

  get life(): number {
    return this.attribute(PlayerAttrib.ATTRIB_LIFE);
  }

  setLife(life: number): void {
    this.setAttributes({ [PlayerAttrib.ATTRIB_LIFE]: life });
  }

  get isAlive(): boolean {
    return !this.hasStatus(dead);
  }

  /** Runs something later for him as he plays then; if he has left for good, nobody is kept for it. */
  later(ms: number, run: (player: Player) => void): () => void {
    const { id, world } = this;
    return world.after(ms, () => {
      const player = world.players.get(id);
      if (player) run(player);
    });
  }

  /** Some of what he has strengthens him only while a status lasts. */
  override setStatus(type: number, status?: Status): void {
    const had = this.hasStatus(type);
    super.setStatus(type, status);
    if (status && otherFigures.includes(type)) this.setStatus(Is.mounted);
    if (this.hasStatus(type) !== had && !OF_FIGHTS.has(type)) this.changed();
  }

  override passive(name: keyof Passive): number {
    return passivesOf(this).reduce((sum, one) => sum + (one[name] ?? 0), 0);
  }

  /** A skill may let him rise once a fight. */
  override hurt(damage: number, by: Fighter): void {
    if (this.world.nowMs - this.hurtAtMs > FIGHT_MS) this.hasRisen = false;
    const share = damage >= this.life && this.isAlive && by !== this && !this.hasRisen ? this.passive('rises') : 0;
    if (!share) return super.hurt(damage, by);
    this.hasRisen = true;
    this.hurtAtMs = this.world.nowMs;
    this.setLife(Math.ceil((this.strength.life * share) / 100));
    this.tip(`Gục ngã rồi lại đứng dậy với ${share}% HP`);
  }

  gainExp(amount: number): void {
    const levels = this.world.rows<LevelRow>('levupexp');
    let { level } = this;
    let exp = this.attribute(PlayerAttrib.ATTRIB_EXP) + amount;
    for (let need = levels[level]?.exp; need && exp >= need && levels[level + 1]; need = levels[level]?.exp) {
      exp -= need;
      level++;
    }
    if (level > this.level) this.rise(level, exp);
    else this.setAttributes({ [PlayerAttrib.ATTRIB_EXP]: exp });
  }

  /** Another level, with so much experience towards the next. He is whole again. */
  rise(level: number, exp: number): void {
    this.setAttributes({ [PlayerAttrib.ATTRIB_EXP]: exp, [PlayerAttrib.ATTRIB_LEV]: level });
    if (this.isAlive) this.setLife(this.strength.life);
  }

  place(column: number, row: number): void {
    this.saved.column = column;
    this.saved.row = row;
    this.steps++;
    this.comesUntilMs = 0;
    this.file.moved(this.saved);
  }

  introduce(peer: ServerPeer): void {
    const { id, name, column, row } = this;
    peer.send(
      Commands.MSG_PLAYER,
      playerInView,
      playerInView.make({
        kind: ActorKind.player,
        id,
        prof: professionOf(this.saved),
        nodeX: column,
        nodeY: row,
        name,
        level: this.level,
        life: this.life,
        maxLife: this.strength.life,
        realmLev: levelsOf(this.saved).realm,
        pkValue: this.attribute(PlayerAttrib.ATTRIB_PK_VALUE),
        ...this.looks,
        ...this.shown,
      }),
    );
    this.introduceStatuses(peer);
  }

  protected override tell<T>(command: number, layout: Field<T>, values: T): void {
    if (this.room) super.tell(command, layout, values);
    else this.send(command, layout, values);
  }

  /** Tells the player and everybody who sees him how he looks now. */
  showLooks(): void {
    this.changed();
    // Until he stands on a map nobody sees him, himself included: he comes there as he looks then.
    if (!this.room) return;
    this.introduce(this.peer);
    for (const onlooker of this.room.onlookers(this)) this.introduce(onlooker.peer);
  }
}

/** A text as packets carry it: each part keeps within one, whatever its letters take. */
export function inParts(text: string): { text: string; more: boolean }[] {
  const parts = text.match(/[^]{1,250}/gu) ?? [''];
  return parts.map((part, i) => ({ text: part, more: i < parts.length - 1 }));
}
