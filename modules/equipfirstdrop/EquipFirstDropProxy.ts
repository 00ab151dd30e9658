/*
 * Carries the collection's messages between the server and the module. QueryInfo is the answer to
 * a question and NotifyCollect has the same form, so both end in onMarks; AwardPrize ends in
 * onClaimed.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { EquipFirstDropModule } from './EquipFirstDropModule';
import { collectMarks, collectPrize, collectRequest, idOf, Msg_EquipCollect as Act, prizeOf } from './EquipFirstDropRecords';

export class EquipFirstDropProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_EQUIPFISTDROP]: byAct({
      [Act.Msg_EquipCollect_QueryInfo]: gives(collectMarks, (marks) => this.module.onMarks(marks)),
      [Act.Msg_EquipCollect_NotifyCollect]: gives(collectMarks, (marks) => this.module.onMarks(marks)),
      [Act.Msg_EquipCollect_AwardPrize]: gives(collectPrize, (prize) => this.module.onClaimed(idOf(prize))),
    }),
  };

  constructor(private readonly module: EquipFirstDropModule) {
    super();
  }

  toQueryInfo(): void {
    this.ask(Commands.MSG_EQUIPFISTDROP, Act.Msg_EquipCollect_QueryInfo);
  }

  /**
   * The row's id is split by prizeOf for the way out and joined again by idOf in the answer, so
   * the module deals in plain ids only.
   */
  toAwardPrize(id: number): void {
    this.request(Commands.MSG_EQUIPFISTDROP, collectRequest, { act: Act.Msg_EquipCollect_AwardPrize, prize: prizeOf(id) });
  }
}
