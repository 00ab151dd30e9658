import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { mineAnswer, MineAct as Act } from '#game/net/FeatureRecords';
import type { ValueOf } from '#game/net/record';

/** The ore mine: digging, and robbing those who dig. */
export class TemporalMine extends FeatureHandler {
  protected readonly answers: Answers = { [Commands.MSG_TEMPORALMINE]: gives(mineAnswer, (answer) => mineActs[answer.act]?.(answer)) };

  toLoot(playerId: number): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.loot, playerId);
  }

  toLeave(): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.leave);
  }

  toQueryNums(): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.counts);
  }

  toPrepareDigging(): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.prepare);
  }

  toRefresh(): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.refresh);
  }

  toDig(): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.dig);
  }

  toGainReward(): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.gain);
  }

  toQueryLog(): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.log);
  }

  toSendHelp(lootId: number): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.call, lootId);
  }

  toHelpUser(playerId: number, lootId: number): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.help, playerId, lootId);
  }

  toQueryHelpList(): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.calls);
  }

  toGainTakebackReward(lootId: number): void {
    this.ask(Commands.MSG_TEMPORALMINE, Act.takeback, lootId);
  }
}

const mineActs: Readonly<Record<number, (answer: ValueOf<typeof mineAnswer>) => void>> = {
  [Act.error]: ({ p1, p2 }) => Logics.temporalmineLogic?.onBattleError(p1, p2),
  [Act.robbed]: ({ p1 }) => Logics.temporalmineLogic?.onLootNotify(p1),
  [Act.result]: ({ p2 }) => Logics.temporalmineLogic?.onBattleResult(p2),
  [Act.slots]: ({ text }) => Logics.temporalmineLogic?.onQueryOreSlotInfo(text),
  [Act.counts]: ({ p1, p2, p3, p4 }) => Logics.temporalmineLogic?.onQueryDiggingInfo(p1, p2, p3, p4),
  [Act.mine]: ({ text }) => Logics.temporalmineLogic?.onQueryMyOreSlotInfo(text),
  [Act.prepare]: ({ p1 }) => Logics.temporalmineLogic?.onPrepareQuality(p1),
  [Act.refresh]: ({ p1 }) => Logics.temporalmineLogic?.onPrepareQuality(p1),
  [Act.dig]: () => Logics.temporalmineLogic?.onDigFeedback(),
  [Act.gain]: ({ text }) => Logics.temporalmineLogic?.onGainRewardFeedback(text),
  [Act.log]: ({ text }) => Logics.temporalmineLogic?.onQueryLogs(text),
  [Act.calls]: ({ text }) => Logics.temporalmineLogic?.onQueryHelpList(text),
  [Act.targets]: ({ text }) => Logics.temporalmineLogic?.onQueryLootList(text),
  [Act.takeback]: () => Logics.temporalmineLogic?.onGainTakeback(),
};
