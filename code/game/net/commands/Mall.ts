import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { mallRequest } from '../FeatureRecords';

/** Purchases in the mall. Their results come as changes of money, items and purchase counts. */
export class Mall extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_MALL];

  execute(): void {}

  buyUnrushItem(goodsId: number, amount: number): void {
    this.send(Commands.MSG_MALL, (packet) => mallRequest.write(packet, { act: 1, goodsId, amount }));
  }
}
