import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { duplicateProgress, quickFight, stepFinished, stepInfo } from '../FeatureRecords';
import type { XByteArray } from '../XByteArray';

/** What the client asks about dungeons. */
export const DuplicateRequest = {
  enter: 1, exit: 2, progress: 3, expProgress: 4, checkPoints: 5, token: 6, quickFightTimes: 7, quickFight: 8, quickExpFight: 9, welfareBoss: 10,
} as const;

/** What the server says of them. */
export const DuplicateAnswer = {
  step: 1, finished: 2, failed: 3, quickFight: 4, resource: 5, progress: 6, end: 7, quickFightTimes: 8, sweeps: 9, expProgress: 10,
  fightTimes: 11, welfareBoss: 12, token: 13, buyPrize: 14, special: 15, towerBoss: 16, totalAward: 17,
} as const;

export class Duplicate extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_DUPLICATE];

  execute(_command: number, body: XByteArray): void {
    const { evtMgr } = Common;
    const dungeon = Logics.commonduplicateLogic;
    const next = () => body.readInt64();
    switch (body.readUint8()) {
      case DuplicateAnswer.step: {
        const { configId, status, kill1, kill2, kill3, seconds } = stepInfo.read(body);
        dungeon.onStepInfo(configId, status, kill1, kill2, kill3, seconds);
        break;
      }
      case DuplicateAnswer.finished: {
        const { configId, isAll, drawTimes, usedSeconds, rewards } = stepFinished.read(body);
        dungeon.onStepFinished(configId, isAll, drawTimes, usedSeconds, rewards);
        break;
      }
      case DuplicateAnswer.failed: dungeon.onDuplicateFail(next()); break;
      case DuplicateAnswer.quickFight: {
        const { type, difficulty, count, rewards } = quickFight.read(body);
        dungeon.onQuickfight(type, difficulty, count, rewards);
        break;
      }
      case DuplicateAnswer.resource: dungeon.onResource(next(), next(), next(), next(), next(), next()); break;
      case DuplicateAnswer.progress: {
        const { type, values, stages } = duplicateProgress.read(body);
        const rest = stages.length ? [stages.map(({ stage, value }) => [stage, value])] : values;
        evtMgr.dispatch('trialhall_queryback', [type, ...rest]);
        break;
      }
      case DuplicateAnswer.end: evtMgr.dispatch('trialhall_duplicatefinish'); break;
      case DuplicateAnswer.quickFightTimes: evtMgr.dispatch(ModuleEvent.trialhall_quickfight, next(), next(), next()); break;
      case DuplicateAnswer.sweeps: evtMgr.dispatch(ModuleEvent.duplicateSweep, next(), next(), next()); break;
      case DuplicateAnswer.expProgress: evtMgr.dispatch(ModuleEvent.guplicatquery, next(), next()); break;
      case DuplicateAnswer.fightTimes: evtMgr.dispatch(ModuleEvent.shengjieChallenge_OnFightTimesQuery, [next(), next()]); break;
      case DuplicateAnswer.welfareBoss: evtMgr.dispatch(ModuleEvent.welfareboss, next(), next()); break;
      case DuplicateAnswer.token: evtMgr.dispatch(ModuleEvent.shengjieChallenge_onHighYieldToken, next()); break;
      case DuplicateAnswer.buyPrize: evtMgr.dispatch(ModuleEvent.shengjieChallenge_BuyPrize, next()); break;
      case DuplicateAnswer.special: evtMgr.dispatch(ModuleEvent.shengjieChallenge_SpecialData, next()); break;
      case DuplicateAnswer.towerBoss: evtMgr.dispatch(ModuleEvent.tongTianTaiBossInfo, next()); break;
      case DuplicateAnswer.totalAward: evtMgr.dispatch(ModuleEvent.totalawardinfo, body.readUTFBytes()); break;
    }
  }

  toEnter(type: number, difficulty: number, param1 = 0, param2 = 0): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.enter, type, difficulty, param1, param2);
  }

  toExit(): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.exit);
  }

  toQueryDuplicate(type: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.progress, type);
  }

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

  trialhallToQueryQuickFight(type: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.quickFightTimes, type);
  }

  toQuickfight(type: number, difficulty: number, times: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.quickFight, type, difficulty, times);
  }

  toQuickExpfight(type: number, stage: number, times: number, kind: number): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.quickExpFight, type, stage, times, kind);
  }

  toQueryWelfareBoss(): void {
    this.ask(Commands.MSG_DUPLICATE, DuplicateRequest.welfareBoss);
  }
}
