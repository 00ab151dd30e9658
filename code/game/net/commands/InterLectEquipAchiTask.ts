/*
 * Queries equipment collection tasks, claims their prizes and asks for boss sweeps. Requests share
 * one fixed record; of the answers, act 1 alone is handled, and it passes the task's state to
 * `fightBossLogic`.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { intellectRequest, intellectState } from '#game/net/FeatureRecords';

/** The tasks of collecting equipment from bosses. */
export class InterLectEquipAchiTask extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_INTELLECTEQUIPACHIEVETASK]: byAct({
      1: gives(intellectState, ({ index, collect, award, sweep }) => Logics.fightBossLogic.onQueryState(index, collect, award, sweep)),
    }),
  };

  toQueryState(index: number): void {
    this.askTask(1, index);
  }

  toAwardPrize(index: number, num: number): void {
    this.askTask(2, index, num);
  }

  toAwardSweep(index: number, sort: number): void {
    this.askTask(3, index, sort);
  }

  toSweepBoss(index: number, bossType: number, bossId: number): void {
    this.askTask(4, index, bossType, bossId);
  }

  /**
   * Sends act 5 with all four numbers zero.
   */
  toQueryList(): void {
    this.askTask(5);
  }

  /**
   * The record holds four numbers whatever the act, so missing ones go as zero: askTask(2, 3, 1)
   * sends act 2 with 3, 1, 0, 0.
   */
  private askTask(act: number, d1 = 0, d2 = 0, d3 = 0, d4 = 0): void {
    this.request(Commands.MSG_INTELLECTEQUIPACHIEVETASK, intellectRequest, { act, d1, d2, d3, d4 });
  }
}
