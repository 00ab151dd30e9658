/*
 * Sends the player's dungeon requests and passes on what the server reports about them. Requests
 * go through the inherited `ask` as an act from `DuplicateRequest` and its values; incoming
 * MSG_DUPLICATE bodies are split by act, decoded by a record, and handed to `commonduplicateLogic`
 * or sent out as events. The two act tables number the same subject differently: progress is asked
 * for with 3 and answered under 6, while 3 among the answers means a failed dungeon. A new act
 * must therefore be added to the table of its own direction.
 */
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives, tells } from '#game/net/FeatureHandler';
import { duplicateProgress, quickFight, stepFinished, stepInfo } from '#game/net/FeatureRecords';
import { int64, restText, times } from '#game/net/record';

/** What the client asks about dungeons. */
export const DuplicateRequest = {
  enter: 1, exit: 2, progress: 3, expProgress: 4, checkPoints: 5, token: 6, quickFightTimes: 7, quickFight: 8, quickExpFight: 9, welfareBoss: 10, buyPrize: 11,
} as const;

/** What the server says of them. */
export const DuplicateAnswer = {
  step: 1, finished: 2, failed: 3, quickFight: 4, resource: 5, progress: 6, end: 7, quickFightTimes: 8, sweeps: 9, expProgress: 10,
  fightTimes: 11, welfareBoss: 12, token: 13, buyPrize: 14, special: 15, towerBoss: 16, totalAward: 17,
} as const;

export class Duplicate extends FeatureHandler {
  /**
   * The token answer becomes five booleans indexed by line, and index 0 stays false because lines
   * count from 1. With `active` 10, bits 1 and 3 are set, which gives [false, true, false, true,
   * false].
   */
  protected readonly answers: Answers = {
    [Commands.MSG_DUPLICATE]: byAct({
      [DuplicateAnswer.step]: gives(stepInfo, ({ configId, status, kill1, kill2, kill3, seconds }) => {
        // The values are passed by position, so their order here has to match the parameters of
        // `onStepInfo`.
        Logics.commonduplicateLogic.onStepInfo(configId, status, kill1, kill2, kill3, seconds);
      }),
      [DuplicateAnswer.finished]: gives(stepFinished, ({ configId, isAll, drawTimes, usedSeconds, rewards }) => {
        Logics.commonduplicateLogic.onStepFinished(configId, isAll, drawTimes, usedSeconds, rewards);
      }),
      [DuplicateAnswer.failed]: gives(int64, (configId) => Logics.commonduplicateLogic.onDuplicateFail(configId)),
      [DuplicateAnswer.quickFight]: gives(quickFight, ({ type, difficulty, count, rewards }) => {
        Logics.commonduplicateLogic.onQuickfight(type, difficulty, count, rewards);
      }),
      [DuplicateAnswer.resource]: gives(times(6, int64), ([a, b, c, d, e, f]) => Logics.commonduplicateLogic.onResource(a, b, c, d, e, f)),
      [DuplicateAnswer.progress]: gives(duplicateProgress, ({ type, values, stages }) => {
        // Listeners get one array that begins with the type. When stages came, a single list of
        // pairs follows and `values` is left out: type 5 with stage 1 at value 2 gives [5, [[1,
        // 2]]]. Without stages the plain values follow, so type 5 with values 3 and 1 gives [5, 3,
        // 1].
        const rest = stages.length ? [stages.map(({ stage, value }) => [stage, value])] : values;
        Common.evtMgr.dispatch(ModuleEvent.trialhall_queryback, [type, ...rest]);
      }),
      // The act alone is the message, so no record is read from the body.
      [DuplicateAnswer.end]: () => Common.evtMgr.dispatch(ModuleEvent.trialhall_duplicatefinish),
      [DuplicateAnswer.quickFightTimes]: gives(times(3, int64), ([type, value, sweeps]) =>
        Common.evtMgr.dispatch(ModuleEvent.trialhall_quickfight, type, value, sweeps),
      ),
      [DuplicateAnswer.sweeps]: gives(times(3, int64), ([type, value, sweeps]) => Common.evtMgr.dispatch(ModuleEvent.duplicateSweep, type, value, sweeps)),
      [DuplicateAnswer.expProgress]: gives(times(2, int64), ([type, progress]) => Common.evtMgr.dispatch(ModuleEvent.guplicatquery, type, progress)),
      [DuplicateAnswer.fightTimes]: gives(times(2, int64), ([type, count]) =>
        Common.evtMgr.dispatch(ModuleEvent.shengjieChallenge_OnFightTimesQuery, [type, count]),
      ),
      [DuplicateAnswer.welfareBoss]: gives(times(2, int64), ([award, item]) => Common.evtMgr.dispatch(ModuleEvent.welfareboss, award, item)),
      // A bit for each line. It comes with the login, before the lines' own script.
      [DuplicateAnswer.token]: gives(
        int64,
        (active) => (Logics.commonLogic.highYieldToken = [0, 1, 2, 3, 4].map((line) => line > 0 && (active & (1 << line)) > 0)),
      ),
      [DuplicateAnswer.buyPrize]: tells(int64, ModuleEvent.shengjieChallenge_BuyPrize),
      [DuplicateAnswer.special]: tells(int64, ModuleEvent.shengjieChallenge_SpecialData),
      [DuplicateAnswer.towerBoss]: tells(int64, ModuleEvent.tongTianTaiBossInfo),
      [DuplicateAnswer.totalAward]: tells(restText, ModuleEvent.totalawardinfo),
    }),
  };

  /**
   * Four values follow the act even when the caller gives two: toEnter(2, 3) asks with 1, 2, 3, 0,
   * 0.
   */
  toEnter(type: number, difficulty: number, param1 = 0, param2 = 0): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.enter, type, difficulty, param1, param2);
  }

  toExit(): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.exit);
  }

  /**
   * Progress is handled under answer 6 and reaches listeners as `trialhall_queryback`.
   */
  toQueryDuplicate(type: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.progress, type);
  }

  /**
   * Experience progress has an answer act of its own, 10, with an event separate from that of
   * `toQueryDuplicate`.
   */
  toQueryExpDuplicateMax(type: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.expProgress, type);
  }

  toQueryDuplicateCheckPointNum(type: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.checkPoints, type);
  }

  /** 1 mount, 2 weapon, 3 wing, 4 armour. */
  toActivateHighYieldToken(line: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.token, line);
  }

  /**
   * The numbers left are handled under answer 8, which carries type, value and sweeps in that
   * order.
   */
  trialhallToQueryQuickFight(type: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.quickFightTimes, type);
  }

  /**
   * Asked with act 8 but answered under 4; 8 among the answers belongs to `quickFightTimes`.
   */
  toQuickfight(type: number, difficulty: number, times: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.quickFight, type, difficulty, times);
  }

  /**
   * Takes one value more than `toQuickfight`, and `kind` has no default, so the caller must choose
   * it.
   */
  toQuickExpfight(type: number, stage: number, times: number, kind: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.quickExpFight, type, stage, times, kind);
  }

  /** What so many fights of a line have brought, once more for KNB. */
  toBuyPrize(line: number, fights: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.buyPrize, line, fights);
  }

  toQueryWelfareBoss(): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.welfareBoss);
  }
}
