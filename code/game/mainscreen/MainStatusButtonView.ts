import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Logics } from '#game/Logics';
import { nameButtons } from '#game/ui/tips/nameButtons';
import { MainStatusButtonViewUI } from '#layouts/mainscreen/MainStatusButtonViewUI';

/** What the player switches often: fighting by itself, the mount, whom he sees, what he hears. */
export class MainStatusButtonView extends MainStatusButtonViewUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnAuto, () => Logics.autoFightLogic.switchByHand());
    this.onClick(this.__btnRide, () => Logics.rideLogic.doMount());
    this.onClick(this.__btnTarget, () => Logics.targetLogic.switchList());
    this.opensOnHover(this.__btnHide, (isOver) => Logics.systemSetLogic.showSelectHidePanel(isOver));
    this.opensOnHover(this.__btnSound, (isOver) => Logics.systemSetLogic.showSelectSoundPanel(isOver));
    nameButtons([[this.__btnTarget, 'Kẻ địch'], [this.__btnAuto, 'Tự đánh'], [this.__btnRide, 'Thú cưỡi']]);
  }

  /** These panels open under the pointer and close by themselves. */
  private opensOnHover(button: Sprite, open: (isOver: boolean) => void): void {
    this.hear(button, Events.mouseOver, () => open(true));
    this.hear(button, Events.mouseOut, () => open(false));
    this.onClick(button, () => open(true));
  }
}
