import { Common } from '#game/Common';
import { LogicBase } from '#game/LogicBase';

/** Shows where something can be had. */
export class ConsumerGuideLogic extends LogicBase {
  /** For an item type, or a currency by its number: 4 silver, 5 KNB, 8 merit. */
  openItemResourceGuide(typeId: number): void {
    Common.dlgMgr.openByName('package', 'ItemGuideDialog', typeId);
  }
}
