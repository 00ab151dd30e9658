import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { isAmongFoes } from '#game/map/ownWay';
import { StringUtils } from '#game/utils/StringUtils';
import { HideRemindViewUI } from '#layouts/systemset/HideRemindViewUI';

const SHOWN_S = 30;
const SYS_STRING2 = 'Máy đang chậm nên tạm ẩn %1; khi mượt lại sẽ hiện như cũ. (%2 giây)';

/** Tells what is gone, and why. Nobody reads it while players fight him, and there nobody is hidden. */
export class HideRemindView extends HideRemindViewUI {
  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'note', { when: () => !isAmongFoes() });
    this.countSeen(SHOWN_S, (left) => {
      this.__lbldesc.text = StringUtils.format(SYS_STRING2, Logics.systemSetLogic.leftOut, left);
      if (!left) Logics.systemSetLogic.removeHidePanel();
    });
  }
}
