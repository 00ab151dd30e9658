import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { stringAnswer } from '#game/net/ActionRecords';
import { CommandHandler } from '#game/net/CommandHandler';
import { Commands } from '#game/net/Commands';
import { LongTexts } from '#game/net/LongTexts';
import type { XByteArray } from '#game/net/XByteArray';
import { stringAnswers } from './stringAnswers';

/** The server's text answers, each under a number. */
export class MsgString extends CommandHandler {
  /** Text numbers of activities; the activity logic adds those of its records. Their texts go out as "actinfostring". */
  static readonly stringHandlerbyActionID: number[] = [];

  readonly INTERESTING = [Commands.MSG_STRING];
  private readonly texts = new LongTexts();

  execute(_command: number, body: XByteArray): void {
    const { id, more, text } = stringAnswer.read(body);
    const whole = this.texts.take(id, text, more);
    if (whole !== undefined) this.deliver(id, whole);
  }

  private deliver(id: number, text: string): void {
    const target = stringAnswers.get(id);
    if (typeof target === 'function') target(text);
    else if (target) Common.evtMgr.dispatch(target, text);
    else if (MsgString.stringHandlerbyActionID.includes(id)) Common.evtMgr.dispatch(ModuleEvent.actinfostring, text);
  }
}
