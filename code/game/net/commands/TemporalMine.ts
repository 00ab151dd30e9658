import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { mineAnswer } from '../FeatureRecords';
import type { XByteArray } from '../XByteArray';

/** The ore mine: digging, and robbing those who dig. */
export class TemporalMine extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_TEMPORALMINE];

  execute(_command: number, body: XByteArray): void {
    const { act, p1, p2, p3, p4, text } = mineAnswer.read(body);
    const mine = Logics.temporalmineLogic;
    switch (act) {
      case 1: mine.onBattleError(p1, p2); break;
      case 2: mine.onLootNotify(p1); break;
      case 3: mine.onBattleResult(p2); break;
      case 4: mine.onQueryOreSlotInfo(text); break;
      case 7: mine.onQueryDiggingInfo(p1, p2, p3, p4); break;
      case 8: mine.onQueryMyOreSlotInfo(text); break;
      case 9: case 10: mine.onPrepareQuality(p1); break;
      case 11: mine.onDigFeedback(); break;
      case 12: mine.onGainRewardFeedback(text); break;
      case 13: mine.onQueryLogs(text); break;
      case 16: mine.onQueryHelpList(text); break;
      case 17: mine.onQueryLootList(text); break;
      case 18: mine.onGainTakeback(); break;
    }
  }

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
    this.ask(Commands.MSG_TEMPORALMINE, 15, playerId, lootId);
  }

  toQueryHelpList(): void {
    this.ask(Commands.MSG_TEMPORALMINE, 16);
  }

  toGainTakebackReward(lootId: number): void {
    this.ask(Commands.MSG_TEMPORALMINE, 18, lootId);
  }
}
