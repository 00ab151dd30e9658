/*
 * Speaks for the war of the camps with the server over a single command, where the act number
 * tells the messages apart. Each `to…` method sends one act, and `answers` decodes what returns
 * and hands it to the module.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int64 } from '#game/net/record';
import type { CampWarfareModule } from './CampWarfareModule';
import { CampAct as Act, campBest, campFighter, campRequest, campState } from './CampWarfareRecords';

export class CampWarfareProxy extends FeatureHandler {
  /**
   * The arrows read `this.module` only when an answer arrives, so the table can be built before
   * the constructor has stored it.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_CAMPWARFARE]: byAct({
      [Act.state]: gives(campState, (state) => this.module.onQueryState(state)),
      [Act.fighter]: gives(campFighter, (fighter) => this.module.onQueryScore(fighter)),
      // The settlement carries no data that is read here; the module takes rank and points from
      // what it already holds.
      [Act.settlement]: () => this.module.onSettlement(),
      [Act.best]: gives(campBest, (best) => this.module.onQueryTopId(best)),
      [Act.prizes]: gives(int64, (taken) => this.module.onQueryCampScore(taken)),
      [Act.entries]: gives(int64, (times) => void (this.module.todayEnterTimes = times)),
    }),
  };

  /**
   * The module passes itself in while its own fields are still being set up, so nothing of it may
   * be used here.
   */
  constructor(private readonly module: CampWarfareModule) {
    super();
  }

  toQueryState(): void { this.query(Act.state); }
  toQueryFightUserInfo(): void { this.query(Act.fighter); }
  toEnterMap(): void { this.query(Act.enter); }
  toLeaveMap(): void { this.query(Act.leave); }
  toQueryDayCamp(): void { this.query(Act.best); }
  toQueryScorePrize(): void { this.query(Act.prizes); }
  GetJifenAward(): void { this.query(Act.claim); }
  toTodayEnterTimes(): void { this.query(Act.entries); }

  /**
   * The record has a fixed shape, so the four unused values are sent as 0.
   */
  private query(act: number): void { this.request(Commands.MSG_CAMPWARFARE, campRequest, { act, value1: 0, value2: 0, value3: 0, value4: 0 }); }
}
