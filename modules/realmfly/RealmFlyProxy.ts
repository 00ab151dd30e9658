/*
 * Sends the requests for ascension points and hands the answered state to the module. Query and
 * spending are answered with the same full state and share one handler; a reset has no entry here,
 * so the module queries after it.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { FlyAct, fivePoints, flyState } from './points';
import type { RealmFlyModule } from './RealmFlyModule';

const { MSG_REALFLY } = Commands;

export class RealmFlyProxy extends FeatureHandler {
  /**
   * Has to stand before answers, which takes it while the instance is built.
   */
  private readonly told = gives(flyState, (state) => this.module.onState(state));
  protected readonly answers: Answers = { [MSG_REALFLY]: byAct({ [FlyAct.query]: this.told, [FlyAct.distribute]: this.told }) };

  constructor(private readonly module: RealmFlyModule) {
    super();
  }

  toQueryInfo(): void { this.ask(MSG_REALFLY, FlyAct.query); }
  /**
   * The plan is readonly, so a copy is sent.
   */
  toDistribution(points: readonly number[]): void { this.request(MSG_REALFLY, fivePoints, [...points], FlyAct.distribute); }
  toReset(): void { this.ask(MSG_REALFLY, FlyAct.reset); }
}
