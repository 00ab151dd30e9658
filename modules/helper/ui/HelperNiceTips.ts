import { showRewards } from '#game/ui/cell/showRewards';
import { centerItems } from '#game/ui/centerItems';
import { StringUtils } from '#game/utils/StringUtils';
import { HelperNiceTipsUI } from '#layouts/helperui/HelperNiceTipsUI';
import { helperModule as module } from '../HelperModule';
import { HelperStringTable as T } from '../HelperStringTable';
import { further } from './prizes';

/** Offers the assistant's next level. */
export class HelperNiceTips extends HelperNiceTipsUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const { buyTimes, nextLevel } = module;
    this.__labLevel.text = StringUtils.format(T.next, buyTimes, nextLevel);
    this.__labText.text = T.ACTIVESTRINGS[nextLevel - 1] ?? '';
    showRewards(this.__list, further);
    centerItems(this.__list, this.width / 2);
    this.onClick(this.__btnClose, () => this.close());
    this.onClick(this.__btnBuy, () => {
      module.buy();
      this.close();
    });
  }
}
