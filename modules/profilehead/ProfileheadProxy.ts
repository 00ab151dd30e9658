/*
 * Carries the look requests to the server and hands each answer to the module. All three requests
 * share one message and one record, told apart by `act`; `byAct` picks the reader for the answer
 * by the same numbers. The proxy keeps no state of looks itself, so what was asked for shows only
 * once the answer has reached the module.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { ProfileHeadModule } from './ProfileHeadModule';
import { HeadAct, headRequest, headsAnswer, raisedAnswer, usedAnswer } from './ProfileHeadRecords';

const { MSG_PROFILEHEAD } = Commands;

export class ProfileheadProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [MSG_PROFILEHEAD]: byAct({
      [HeadAct.query]: gives(headsAnswer, ({ looks, used }) => this.module.onQueryInfo(looks, used)),
      [HeadAct.raise]: gives(raisedAnswer, ({ id, lev }) => this.module.onUplevinfo(id, lev)),
      [HeadAct.use]: gives(usedAnswer, ({ id }) => this.module.onUnreal(id)),
    }),
  };

  constructor(private readonly module: ProfileHeadModule) {
    super();
  }

  toQueryBossStates(): void { this.sendActionParams(HeadAct.query); }
  /** Activates a look, or raises it by a level. */
  touplev(look: number): void { this.sendActionParams(HeadAct.raise, look); }
  tounreal(look: number): void { this.sendActionParams(HeadAct.use, look); }

  /**
   * The query concerns no single look and sends 0 for it.
   */
  private sendActionParams(act: number, look = 0): void {
    this.request(MSG_PROFILEHEAD, headRequest, headRequest.make({ act, look }));
  }
}
