import type { EName } from '#core/EName';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { ActionAnswer } from './ActionAnswer';
import { CommandHandler } from './CommandHandler';
import type { Field } from './record';
import type { XByteArray } from './XByteArray';

/** Reads one answer, from the byte where it begins. */
type Answer = ((body: XByteArray) => void) & { readonly acts?: Answers; readonly layout?: Field<unknown> };

/** Who reads each command. */
export type Answers = Readonly<Record<number, Answer>>;

/** Reads a record whole, then hands it over. */
export function gives<T>(layout: Field<T>, take: (value: T) => void): Answer {
  return Object.assign((body: XByteArray) => take(layout.read(body)), { layout });
}

/** Reads a record whole, then raises a notification that brings it. */
export function tells<T>(layout: Field<T>, name: EName<[value: T]>): Answer {
  return Object.assign((body: XByteArray) => Common.evtMgr.dispatch(name, layout.read(body)), { layout });
}

/** Answers that an act byte tells apart. Acts without a line are passed over, or read by other features under the same command. */
export function byAct(acts: Answers): Answer {
  return Object.assign((body: XByteArray) => acts[body.readUint8()]?.(body), { acts });
}

/** The usual command handler, of the game itself and of features: one line for each answer, one operation for each request. */
export abstract class FeatureHandler extends CommandHandler {
  protected abstract readonly answers: Answers;

  /** Generic answers by action id, for what is only some numbers. The record is filled again by the next answer. */
  readonly actions?: Readonly<Record<number, (answer: ActionAnswer) => void>>;

  get INTERESTING(): readonly number[] {
    return Object.keys(this.answers).map(Number);
  }

  execute(command: number, body: XByteArray): void {
    this.answers[command]?.(body);
  }

  /** The acts that it reads of a command; nothing: it reads the command whole. */
  actsOf(command: number): Answers | undefined {
    return this.answers[command]?.acts;
  }

  /** The generic request: an action id and three to seven numbers. */
  protected act(action: number, ...values: number[]): void {
    Game.commander.msgAction.sendNumbers(action, values);
  }

  /** Asks with a record, after its act byte where the command has acts; the server reads it by the same description. */
  protected request<T>(command: number, layout: Field<T>, values: T, act?: number): void {
    this.send(command, (packet) => {
      if (act !== undefined) packet.writeByte(act);
      layout.write(packet, values);
    });
  }
}
