import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { actionAnswer, stringAnswer } from '#game/net/ActionRecords';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import type { Field, ValueOf } from '#game/net/record';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, playerInView, roleAttributes, StatusAct, statusRecord } from '#game/net/WorldRecords';
import type { LevelRow } from '../tables/levupexp';
import type { PlayerFile, SavedPlayer } from '../players/PlayerFile';
import type { Actor } from './Actor';
import { Bag } from './Bag';
import type { MapRoom } from './MapRoom';
import { professionOf } from './roleOf';
import type { World } from './World';

type StatusInfo = ValueOf<typeof statusRecord>['infos'][number];

const tipChannel = 2008;

/** A player who is connected: what features answer to and change. */
export class Player implements Actor {
  room: MapRoom | undefined;
  steps = 0;
  readonly bag = new Bag(this);
  private readonly statuses = new Map<number, StatusInfo>();

  constructor(
    readonly saved: SavedPlayer,
    readonly peer: ServerPeer,
    readonly world: World,
    private readonly file: PlayerFile,
    /** Ends the connection. */
    readonly disconnect: () => void,
  ) {}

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
    this.send(Commands.MSG_TALK, chatLine, chatLine.make({ channel: tipChannel, message: text }));
  }

  /** Sends a text answer; a long one goes out in parts. */
  answerText(id: number, text: string): void {
    // A part keeps within a packet whatever its letters take.
    const parts = text.match(/[^]{1,250}/gu) ?? [''];
    parts.forEach((part, i) => this.send(Commands.MSG_STRING, stringAnswer, { id, more: i < parts.length - 1, text: part }));
  }

  /** Sets a status, or ends it; everybody who sees the player learns of it. */
  setStatus(type: number, status?: { value?: number; keepMs?: number; times?: number; level?: number; param?: number }): void {
    const isNew = !this.statuses.has(type);
    if (!status && isNew) return;
    const { value = 0, keepMs = 0, times = 1, level = 1, param = 0 } = status ?? {};
    const info = { type, value, keep: keepMs, times, level, param };
    if (status) this.statuses.set(type, info);
    else this.statuses.delete(type);
    const record = { id: !status ? StatusAct.remove : isNew ? StatusAct.add : StatusAct.renew, roleId: this.id, infos: [info] };
    if (this.room) this.room.show(this, Commands.MSG_STATUS, statusRecord, record);
    else this.send(Commands.MSG_STATUS, statusRecord, record);
  }

  hasStatus(type: number): boolean {
    return this.statuses.has(type);
  }

  /** What a feature remembers of this player. Change it freely and call `changed`. */
  memory<T extends object>(feature: string, fresh: () => T): T {
    return (this.saved.features[feature] ??= fresh()) as T;
  }

  changed(): void {
    this.file.changed();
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
    // What mails cost is held against the saved KNB; here all are saved.
    const values = ATTRIB_EMONEY in changes ? { ...changes, [ATTRIB_MONEYSAVED]: changes[ATTRIB_EMONEY] } : changes;
    Object.assign(this.saved.attributes, values);
    this.changed();
    const record = { roleId: this.id, changes: Object.entries(values).map(([key, value]) => ({ key: Number(key), value })) };
    if (this.room) this.room.show(this, Commands.MSG_ROLEATTRIB, roleAttributes, record);
    else this.send(Commands.MSG_ROLEATTRIB, roleAttributes, record);
  }

  get level(): number {
    return this.attribute(PlayerAttrib.ATTRIB_LEV);
  }

  gainExp(amount: number): void {
    const levels = this.world.rows<LevelRow>('levupexp');
    let { level } = this;
    let exp = this.attribute(PlayerAttrib.ATTRIB_EXP) + amount;
    for (let need = levels[level]?.exp; need && exp >= need && levels[level + 1]; need = levels[level]?.exp) {
      exp -= need;
      level++;
    }
    const values: Record<number, number> = { [PlayerAttrib.ATTRIB_EXP]: exp };
    if (level > this.level) Object.assign(values, { [PlayerAttrib.ATTRIB_LEV]: level, [PlayerAttrib.ATTRIB_LIFE]: levels[level]?.life ?? 1 });
    this.setAttributes(values);
  }

  place(column: number, row: number): void {
    this.saved.column = column;
    this.saved.row = row;
    this.steps++;
    this.changed();
  }

  introduce(peer: ServerPeer): void {
    const { id, name, column, row } = this;
    peer.send(Commands.MSG_PLAYER, playerInView, playerInView.make({ kind: ActorKind.player, id, prof: professionOf(this.saved), nodeX: column, nodeY: row, name, level: this.level, ...this.looks }));
    if (this.statuses.size) peer.send(Commands.MSG_STATUS, statusRecord, { id: StatusAct.add, roleId: id, infos: [...this.statuses.values()] });
  }

  /** Tells the player and everybody who sees him how he looks now. */
  showLooks(): void {
    this.changed();
    this.introduce(this.peer);
    for (const onlooker of this.room?.onlookers(this) ?? []) this.introduce(onlooker.peer);
  }
}
