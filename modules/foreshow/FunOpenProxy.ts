/*
 * Sends the two `MSG_FUNOPEN` requests and hands their parsed answers to the module's `onInfo` and
 * `onAward`. Neither request checks anything first; `claim` in the module does that.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int64 } from '#game/net/record';
import type { FunOpenModule } from './FunOpenModule';
import { awardWords, FunOpenAct } from './FunOpenRecords';

export class FunOpenProxy extends FeatureHandler {
  /**
   * The handlers read `this.module` only when an answer comes.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_FUNOPEN]: byAct({
      [FunOpenAct.query]: gives(awardWords, (words) => this.module.onInfo(words)),
      [FunOpenAct.award]: gives(int64, (entry) => this.module.onAward(FunOpenAct.award, entry)),
    }),
  };

  constructor(private readonly module: FunOpenModule) {
    super();
  }

  query(): void { this.ask(Commands.MSG_FUNOPEN, FunOpenAct.query); }
  toAward(entry: number): void { this.ask(Commands.MSG_FUNOPEN, FunOpenAct.award, entry); }
}
