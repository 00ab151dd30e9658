/*
 * Sends the ore mine's requests and spreads its answers over the mine logic. Everything runs under
 * one command, and a number tells the acts apart, both in the requests and in the table
 * `mineActs`. Several acts, such as 7 and 13, are a question and its answer under the same number;
 * others, such as 1 to 4, appear here as answers alone.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { mineAnswer } from '#game/net/FeatureRecords';
import type { ValueOf } from '#game/net/record';

/** The ore mine: digging, and robbing those who dig. */
export class TemporalMine extends FeatureHandler {
  /**
   * The table stands below the class, which works because it is looked up when an answer arrives,
   * not when the class is defined. Acts without an entry are dropped silently.
   */
  protected readonly answers: Answers = { [Commands.MSG_TEMPORALMINE]: gives(mineAnswer, (answer) => mineActs[answer.act]?.(answer)) };

  toLoot(playerId: number): void {
    this.ask(Commands.MSG_TEMPORALMINE, 5, playerId);
  }

  toLeave(): void {
    this.ask(Commands.MSG_TEMPORALMINE, 6);
  }

  toQueryNums(): void {
    this.ask(Commands.MSG_TEMPORALMINE, 7);
  }

  toPrepareDigging(): void {
    this.ask(Commands.MSG_TEMPORALMINE, 9);
  }

  toRefresh(): void {
    this.ask(Commands.MSG_TEMPORALMINE, 10);
  }

  toDig(): void {
    this.ask(Commands.MSG_TEMPORALMINE, 11);
  }

  toGainReward(): void {
    this.ask(Commands.MSG_TEMPORALMINE, 12);
  }

  toQueryLog(): void {
    this.ask(Commands.MSG_TEMPORALMINE, 13);
  }

  toSendHelp(lootId: number): void {
    this.ask(Commands.MSG_TEMPORALMINE, 14, lootId);
  }

  toHelpUser(playerId: number, lootId: number): void {
    // The player comes first, then the robbery's id; `toSendHelp` passes the id alone.
    this.ask(Commands.MSG_TEMPORALMINE, 15, playerId, lootId);
  }

  toQueryHelpList(): void {
    this.ask(Commands.MSG_TEMPORALMINE, 16);
  }

  toGainTakebackReward(lootId: number): void {
    this.ask(Commands.MSG_TEMPORALMINE, 18, lootId);
  }
}

/**
 * Each entry picks the fields its act uses out of one common record. While the mine logic does not
 * exist, answers are dropped rather than raising an error.
 */
const mineActs: Readonly<Record<number, (answer: ValueOf<typeof mineAnswer>) => void>> = {
  1: ({ p1, p2 }) => Logics.temporalmineLogic?.onBattleError(p1, p2),
  2: ({ p1 }) => Logics.temporalmineLogic?.onLootNotify(p1),
  3: ({ p2 }) => Logics.temporalmineLogic?.onBattleResult(p2),
  4: ({ text }) => Logics.temporalmineLogic?.onQueryOreSlotInfo(text),
  7: ({ p1, p2, p3, p4 }) => Logics.temporalmineLogic?.onQueryDiggingInfo(p1, p2, p3, p4),
  8: ({ text }) => Logics.temporalmineLogic?.onQueryMyOreSlotInfo(text),
  9: ({ p1 }) => Logics.temporalmineLogic?.onPrepareQuality(p1),
  // Preparing and refreshing both answer with a quality in `p1`, so they share a handler.
  10: ({ p1 }) => Logics.temporalmineLogic?.onPrepareQuality(p1),
  11: () => Logics.temporalmineLogic?.onDigFeedback(),
  12: ({ text }) => Logics.temporalmineLogic?.onGainRewardFeedback(text),
  13: ({ text }) => Logics.temporalmineLogic?.onQueryLogs(text),
  16: ({ text }) => Logics.temporalmineLogic?.onQueryHelpList(text),
  17: ({ text }) => Logics.temporalmineLogic?.onQueryLootList(text),
  18: () => Logics.temporalmineLogic?.onGainTakeback(),
};
