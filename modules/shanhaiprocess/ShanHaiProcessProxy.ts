/*
 * Carries the season's messages between the server and its module. All three requests send the
 * same record under MSG_SHANHAIPROCESS and differ in their act, and `answers` picks the reader and
 * the module's method by that same act. The requests return nothing: what they change arrives
 * later through `onState`, `onRaised` or `onAward`.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { ShanHaiProcessModule } from './ShanHaiProcessModule';
import { ProcessAct, processAsked, processAwarded, processRaised, processState } from '#game/net/ShanHaiProcessRecords';

const { MSG_SHANHAIPROCESS } = Commands;

export class ShanHaiProcessProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [MSG_SHANHAIPROCESS]: byAct({
      [ProcessAct.query]: gives(processState, (state) => this.module.onState(state)),
      [ProcessAct.upLevel]: gives(processRaised, ({ star, points }) => this.module.onRaised(star, points)),
      [ProcessAct.award]: gives(processAwarded, ({ group, index, mask, points }) => this.module.onAward(group, index, mask, points)),
    }),
  };

  constructor(private readonly module: ShanHaiProcessModule) {
    super();
  }

  /**
   * Group and index mean something for an award alone; the other two acts send 0 for both, since
   * they share its record.
   */
  toQueryInfo(): void { this.request(MSG_SHANHAIPROCESS, processAsked, { group: 0, index: 0 }, ProcessAct.query); }
  toUplev(): void { this.request(MSG_SHANHAIPROCESS, processAsked, { group: 0, index: 0 }, ProcessAct.upLevel); }
  toAwardPoint(group: number, index: number): void { this.request(MSG_SHANHAIPROCESS, processAsked, { group, index }, ProcessAct.award); }
}
