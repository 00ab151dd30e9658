import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import type { ViewClass } from '#game/managers/ViewManager';
import type { Item } from './Item';
import { SPECIALITEM } from './SPECIALITEM';
import { type FastUseData, needfastUse, offerOf } from './quickUse';

/** Gear that comes at the same time is offered before. */
const GEAR_FIRST_MS = 300;

/** What has come is offered to be used at once, one thing at a time. */
export class FastUseLogic extends LogicBase {
  /** The oldest first; the first is the one that is shown. */
  readonly fastUseItemInfoArr: { itemLongId: number; data: FastUseData }[] = [];
  /** Off: experience is not offered. */
  needshow = true;
  _fastUseView: { isPopup: boolean } | undefined;
  private isOpening = false;
  /** Experience has come while the pack's reminder was shown: it is looked at again after that. */
  private hasMissedExp = false;
  private task = -1;

  readonly needfastUse = needfastUse;

  addFastUseItemArr(item: Item, data: FastUseData): void {
    if (isPackTold()) {
      this.hasMissedExp ||= item.isExpOrXiuwei();
      return;
    }
    if (this.isHas(item)) return;
    this.fastUseItemInfoArr.push({ itemLongId: item.id, data });
    if (this.task < 0) this.task = Common.timMgr.setTimeout(this, this.showWaiting, GEAR_FIRST_MS);
  }

  private showWaiting(): void {
    this.task = -1;
    this.showFastUseView();
  }

  isHas(item: Item): boolean {
    return (item.isExpOrXiuwei() && !this.needshow) || this.fastUseItemInfoArr.some(({ itemLongId }) => itemLongId === item.id);
  }

  /** Shows the first offer, unless another or a reminder of gear is shown. */
  showFastUseView(): void {
    if (this.hasMissedExp && !isPackTold()) {
      this.hasMissedExp = false;
      Logics.itemLogic.checkPacketageMedecineFastUseItem();
    }
    if (this.isOpening || this._fastUseView?.isPopup || Logics.notifyLogic.isRemindEquipViewShow()) return;
    const queue = this.fastUseItemInfoArr;
    while (queue.length && !isOfUse(queue[0].data.item)) queue.shift();
    if (!queue.length || (queue[0].data.item.isExpOrXiuwei() && !this.needshow)) return;
    this.isOpening = true;
    Common.moduleMgr.getScreen('package', 'FastUseView', (screen) => {
      // What did not arrive is asked for again with the next offer.
      this.isOpening = false;
      if (screen) this._fastUseView = Common.viewManager.showView(screen as ViewClass) as unknown as { isPopup: boolean };
    });
  }

  /** The player is done with the first offer. */
  finishShow(): void {
    if (!this.fastUseItemInfoArr.length) return;
    this.fastUseItemInfoArr.shift();
    this.showFastUseView();
  }

  /** What is gone is offered no more. The one that is shown takes itself away. */
  forget(item: Item): void {
    const place = this.fastUseItemInfoArr.findIndex(({ itemLongId }) => itemLongId === item.id);
    if (place > 0 || (place === 0 && !this._fastUseView?.isPopup)) this.fastUseItemInfoArr.splice(place, 1);
  }
}

const isPackTold = (): boolean => Logics.notifyLogic.getShowView(GameFunNumber.PACKAGE_BASE) !== undefined;

function isOfUse(item: Item): boolean {
  const { itemLogic } = Logics;
  if (item.itemTypeId === SPECIALITEM.PACKAGE_YAOSHI && !itemLogic.cellsAtHand) return false;
  return (
    itemLogic.itemPack.has(item.id) &&
    offerOf(item) !== undefined &&
    !item.checkHasOutTime() &&
    !itemLogic.isActiveAlready(item.itemTypeId) &&
    !(item.isExpMedecine() && itemLogic.getExpUseOverLimit())
  );
}
