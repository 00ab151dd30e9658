import { popupManager } from '#engine/PopupManager';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import type { TimedPiece } from '#game/items/TimedGear';
import { Logics } from '#game/Logics';
import { RemindEquipFallViewUI } from '#layouts/forge/RemindEquipFallViewUI';
import { secondsTo } from './countDown';

/** The server gives it a moment after its time. */
const LATE_MS = 5000;

/** A piece comes at its time. Then some can be put on at once, and the reminder goes. */
export class RemindEquipFallView extends RemindEquipFallViewUI {
  data!: TimedPiece;

  protected override onEnable(): void {
    super.onEnable();
    const { item } = this.data;
    this.__item1.showItem(item);
    this.__lblName.innerHTML = Logics.forgeLogic.colorString(item);
    this.__labTime.visible = false;
    this.onClick(this.__closeBtn, this.leave);
    this.onClick(this.__btnConfirm, this.wear);
    this.every(1000, this.count);
  }

  private count(): void {
    const { endsAtMs, isWorn } = this.data;
    const left = secondsTo(endsAtMs);
    const isComing = left > 0 || (isWorn && !this.piece && Common.timMgr.serverTime < endsAtMs + LATE_MS);
    this.__btnConfirm.disabled = isComing;
    this.__btnConfirm.label = left > 0 ? `Còn ${left} giây` : 'Trang bị';
    if (isComing) return;
    // Nothing is put on of which he was not told.
    if (isWorn && popupManager.canReach(this)) this.wear();
    else this.leave();
  }

  private get piece(): Item | undefined { return Logics.itemLogic.getItemByType(this.data.item.itemTypeId); }

  private wear(): void {
    const { itemLogic } = Logics;
    const { piece } = this;
    if (piece && itemLogic.checkEquip(piece)) itemLogic.useItem(piece, Game.player.id);
    this.leave();
  }

  private leave(): void {
    Logics.itemLogic.checkPackItem();
    this.removeSelf();
  }
}
