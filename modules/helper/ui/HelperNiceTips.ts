/*
 * Shows the step from the present level to the next one, with its price and prizes, and closes on
 * the purchase, the veil or the button. Its values are read once at opening.
 */
import { StringUtils } from '#game/utils/StringUtils';
import { HelperNiceTipsUI } from '#layouts/helperui/HelperNiceTipsUI';
import { helperModule as module } from '../HelperModule';
import { HelperStringTable as T } from '../HelperStringTable';
import { further, showPrizes } from './prizes';

/** Offers the assistant's next level. */
export class HelperNiceTips extends HelperNiceTipsUI {
  protected override onEnable(): void {
    super.onEnable();
    const { buyTimes, nextLevel, price } = module;
    this.__labLevel.text = StringUtils.format(T.next, buyTimes, nextLevel);
    // Levels count from 1 and the texts from 0, so level 2 reads place 1.
    this.__labText.text = T.ACTIVESTRINGS[nextLevel - 1] ?? '';
    this.__btnBuy.label = StringUtils.format(T.TIPS.upgrade, price);
    showPrizes([this.__item1, this.__item2], further);
    for (const part of [this.__veil, this.__btnClose]) this.onClick(part, () => this.removeSelf());
    this.onClick(this.__btnBuy, () => {
      module.buy();
      this.removeSelf();
    });
  }
}
