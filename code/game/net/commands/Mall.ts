import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler } from '#game/net/FeatureHandler';
import { mallRequest } from '#game/net/FeatureRecords';

/** Purchases in the mall. Their results come as changes of money, items and purchase counts. */
export class Mall extends FeatureHandler {
  protected readonly answers: Answers = { [Commands.MSG_MALL]: () => {} };

  buyUnrushItem(goodsId: number, amount: number): void {
    this.request(Commands.MSG_MALL, mallRequest, { act: 1, goodsId, amount });
  }
}
