/*
 * Fills itself once from its data when it opens; the button does nothing but close it.
 */
import type { AwakeningData } from '#game/items/Awakening';
import { Logics } from '#game/Logics';
import { ActivationFinishViewUI } from '#layouts/equip/ActivationFinishViewUI';
import { awakeningGains } from '#game/ui/tips/awakeningLines';

/** A place has been awakened: what it has brought. */
export class ActivationFinishView extends ActivationFinishViewUI<AwakeningData> {
  override _closeOther = false;
  override _isInTurn = true;

  protected override onEnable(): void {
    super.onEnable();
    const { item } = this.data;
    this.onClick(this.__btnok, () => this.close());
    this.__item.showItem(item, { param1: -1 });
    this.__name.innerHTML = Logics.forgeLogic.colorString(item);
    // Empty gains are dropped before the joining, so they leave no blank lines between the others.
    this.__text.innerHTML = awakeningGains(this.data).filter(Boolean).join('<br/>');
  }
}
