/*
 * Sends purchases and queries to the mall and gives the answers to shopLogic. The full list may
 * arrive in several parts, which gather in `coming` until one is marked as the last.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { MallAct, mallRequest, type Purchase, purchase, purchaseList } from '#game/net/FeatureRecords';

/** Purchases in the mall. What they bring and cost comes as changes of items and money. */
export class Mall extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_MALL]: byAct({
      [MallAct.buy]: () => {},
      [MallAct.all]: gives(purchaseList, ({ isLast, purchases }) => {
        this.coming.push(...purchases);
        // splice(0) hands over the gathered purchases as a new array and empties `coming` in one
        // step, ready for the next list.
        if (isLast) Logics.shopLogic.onAllBought(this.coming.splice(0));
      }),
      [MallAct.one]: gives(purchase, (bought) => Logics.shopLogic.onBought(bought)),
    }),
  };
  private readonly coming: Purchase[] = [];

  buyUnrushItem(goodsId: number, amount: number): void {
    this.request(Commands.MSG_MALL, mallRequest, { act: MallAct.buy, goodsId, amount });
  }

  queryBought(): void {
    // Drops the parts of a list that never got its last one; they would otherwise be mixed into
    // the new answer.
    this.coming.length = 0;
    this.request(Commands.MSG_MALL, mallRequest, { act: MallAct.all, goodsId: 0, amount: 0 });
  }
}
