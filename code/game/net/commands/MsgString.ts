import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { stringAnswer } from '#game/net/ActionRecords';
import { CommandHandler } from '#game/net/CommandHandler';
import { Commands } from '#game/net/Commands';
import type { XByteArray } from '#game/net/XByteArray';
import { stringAnswers } from './stringAnswers';

/** The server's text answers, each under a number. */
export class MsgString extends CommandHandler {
  /** Text numbers of activities; the activity logic adds those of its records. Their texts go out as "actinfostring". */
  static readonly stringHandlerbyActionID: number[] = [];

  readonly INTERESTING = [Commands.MSG_STRING];
  /** Texts of which more is to come. */
  private readonly begun = new Map<number, string>();

  execute(_command: number, body: XByteArray): void {
    const { id, more, text } = stringAnswer.read(body);
    const whole = (this.begun.get(id) ?? '') + text;
    this.begun.delete(id);
    if (!more) this.deliver(id, whole);
    else if (whole.length <= LONGEST && this.begun.size < MOST_BEGUN) this.begun.set(id, whole);
    else throw new Error(`text ${id} never ends`);
  }

  private deliver(id: number, text: string): void {
    const target = stringAnswers.get(id);
    if (typeof target === 'function') target(text);
    else if (target) Common.evtMgr.dispatch(target, text);
    else if (MsgString.stringHandlerbyActionID.includes(id)) Common.evtMgr.dispatch(ModuleEvent.actinfostring, text);
  }
}

const LONGEST = 1_000_000;
const MOST_BEGUN = 64;
