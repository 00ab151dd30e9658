/*
 * Sends the mine's requests and hands its answers to the logic, all under one command. A request
 * passes an act number, followed by ids where the act needs them, and returns nothing; the outcome
 * comes later as an answer. Each answer is decoded by `mineAnswer`, and its act picks one entry of
 * `acts`, which passes on just the fields that act uses. The proxy keeps no state of the mine
 * itself.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { ValueOf } from '#game/net/record';
import type { TemporalMineLogic } from './TemporalMineLogic';
import { mineAnswer, MineAct as Act } from './TemporalMineRecords';

export class TemporalMineProxy extends FeatureHandler {
  /**
   * An act without an entry is dropped by `?.`; `loot`, `leave`, `call` and `help` have none.
   * `acts` is looked up when an answer arrives, so it may be set after this field.
   */
  protected readonly answers: Answers = { [Commands.MSG_TEMPORALMINE]: gives(mineAnswer, (answer) => this.acts[answer.act]?.(answer)) };

  private readonly acts: Readonly<Record<number, (answer: ValueOf<typeof mineAnswer>) => void>> = {
    [Act.error]: ({ p1, p2 }) => this.logic.onBattleError(p1, p2),
    [Act.robbed]: ({ p1 }) => this.logic.onLootNotify(p1),
    // The outcome is in `p2` here, while the neighbouring acts start at `p1`.
    [Act.result]: ({ p2 }) => this.logic.onBattleResult(p2),
    [Act.slots]: ({ text }) => this.logic.onQueryOreSlotInfo(text),
    [Act.counts]: ({ p1, p2, p3, p4 }) => this.logic.onQueryDiggingInfo(p1, p2, p3, p4),
    [Act.mine]: ({ text }) => this.logic.onQueryMyOreSlotInfo(text),
    [Act.prepare]: ({ p1 }) => this.logic.onPrepareQuality(p1),
    // Rolling again ends like the first roll: the new quality replaces the old one, and 0 becomes
    // -1 in the logic.
    [Act.refresh]: ({ p1 }) => this.logic.onPrepareQuality(p1),
    [Act.dig]: () => this.logic.onDigFeedback(),
    [Act.gain]: ({ text }) => this.logic.onGainRewardFeedback(text),
    [Act.log]: ({ text }) => this.logic.onQueryLogs(text),
    [Act.calls]: ({ text }) => this.logic.onQueryHelpList(text),
    [Act.targets]: ({ text }) => this.logic.onQueryLootList(text),
    [Act.takeback]: () => this.logic.onGainTakeback(),
  };

  /**
   * The logic builds its proxy while its own fields are still being set, so `logic` may only be
   * stored here, not read.
   */
  constructor(private readonly logic: TemporalMineLogic) {
    super();
  }

  toLoot(playerId: number): void { this.ask(Commands.MSG_TEMPORALMINE, Act.loot, playerId); }
  toLeave(): void { this.ask(Commands.MSG_TEMPORALMINE, Act.leave); }
  toQueryNums(): void { this.ask(Commands.MSG_TEMPORALMINE, Act.counts); }
  toPrepareDigging(): void { this.ask(Commands.MSG_TEMPORALMINE, Act.prepare); }
  toRefresh(): void { this.ask(Commands.MSG_TEMPORALMINE, Act.refresh); }
  toDig(): void { this.ask(Commands.MSG_TEMPORALMINE, Act.dig); }
  toGainReward(): void { this.ask(Commands.MSG_TEMPORALMINE, Act.gain); }
  toQueryLog(): void { this.ask(Commands.MSG_TEMPORALMINE, Act.log); }
  toSendHelp(lootId: number): void { this.ask(Commands.MSG_TEMPORALMINE, Act.call, lootId); }
  /**
   * The owner's id goes first, then that of the robbery; both are numbers, so a swap would
   * compile.
   */
  toHelpUser(playerId: number, lootId: number): void { this.ask(Commands.MSG_TEMPORALMINE, Act.help, playerId, lootId); }
  toQueryHelpList(): void { this.ask(Commands.MSG_TEMPORALMINE, Act.calls); }
  toGainTakebackReward(lootId: number): void { this.ask(Commands.MSG_TEMPORALMINE, Act.takeback, lootId); }
}
