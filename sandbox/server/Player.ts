import { actionAnswer } from '#game/net/ActionRecords';
import { Commands } from '#game/net/Commands';
import type { Field } from '#game/net/record';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, playerInView, roleAttributes } from '#game/net/WorldRecords';
import type { PlayerFile, SavedPlayer } from '../players/PlayerFile';
import type { Actor } from './Actor';
import type { MapRoom } from './MapRoom';
import { professionOf } from './roleOf';
import type { World } from './World';

/** A player who is connected: what features answer to and change. */
export class Player implements Actor {
  room: MapRoom | undefined;
  steps = 0;
  /** What others see of this player beside the name and place; features set theirs. */
  readonly looks: Partial<ReturnType<typeof playerInView.make>> = {};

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

  /** What a feature remembers of this player. Change it freely and call `changed`. */
  memory<T extends object>(feature: string, fresh: () => T): T {
    return (this.saved.features[feature] ??= fresh()) as T;
  }

  changed(): void {
    this.file.changed();
  }

  attribute(key: number): number {
    return this.saved.attributes[key] ?? 0;
  }

  /** Sets role attributes by key (`PlayerAttrib`): the player and everybody who sees him learn of it. */
  setAttributes(values: Record<number, number>): void {
    Object.assign(this.saved.attributes, values);
    this.changed();
    const record = { roleId: this.id, changes: Object.entries(values).map(([key, value]) => ({ key: Number(key), value })) };
    if (this.room) this.room.show(this, Commands.MSG_ROLEATTRIB, roleAttributes, record);
    else this.send(Commands.MSG_ROLEATTRIB, roleAttributes, record);
  }

  place(column: number, row: number): void {
    this.saved.column = column;
    this.saved.row = row;
    this.steps++;
    this.changed();
  }

  introduce(peer: ServerPeer): void {
    const { id, name, column, row } = this;
    peer.send(Commands.MSG_PLAYER, playerInView, playerInView.make({ kind: ActorKind.player, id, prof: professionOf(this.saved), nodeX: column, nodeY: row, name, ...this.looks }));
  }

  /** Tells everybody who sees this player how he looks now. */
  showLooks(): void {
    for (const onlooker of this.room?.onlookers(this) ?? []) this.introduce(onlooker.peer);
  }
}
