/*
 * Sends the handbook's two questions under one command and sorts the answers by act. Both end in
 * `onCards`: the full list as it is, a raised card as a list of one.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { MountSeaCardModule } from './MountSeaCardModule';
import { allCards, cardActionEnum, cardAsked, cardStar } from './MountSeaCardRecords';

export class MountSeaCardProxy extends FeatureHandler {
  /**
   * The callbacks read `this.module` when an answer comes, so they do not need it while this field
   * is being set.
   */
  protected readonly answers: Answers = {
    [Commands.MSG_MOUNTCARD]: byAct({
      [cardActionEnum.HANDBOOKACT_QUERY]: gives(allCards, (cards) => this.module.onCards(cards)),
      [cardActionEnum.HANDBOOKACT_UPSTAR]: gives(cardStar, (card) => this.module.onCards([card])),
    }),
  };

  constructor(private readonly module: MountSeaCardModule) {
    super();
  }

  toQuery(): void { this.ask(Commands.MSG_MOUNTCARD, cardActionEnum.HANDBOOKACT_QUERY); }
  toUpstar(id: number, data = 0): void { this.request(Commands.MSG_MOUNTCARD, cardAsked, { id, data }, cardActionEnum.HANDBOOKACT_UPSTAR); }
}
