import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { isAmongFoes } from '#game/map/ownWay';
import { StringUtils } from '#game/utils/StringUtils';
import { HideRemindViewUI } from '#layouts/systemset/HideRemindViewUI';

const SHOWN_MS = 30_000;
const SYS_STRING2 = 'Máy đang chậm nên tạm ẩn %1; khi mượt lại sẽ hiện như cũ. (%2 giây)';

/** Tells what is gone, and why. Nobody reads it while players fight him, and there nobody is hidden. */
export class HideRemindView extends HideRemindViewUI {
  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'note', { when: () => !isAmongFoes() });
    const endMs = Common.timMgr.serverTime + SHOWN_MS;
    this.every(1000, () => {
      const left = endMs - Common.timMgr.serverTime;
      if (left < 0) Logics.systemSetLogic.removeHidePanel();
      else this.__lbldesc.text = StringUtils.format(SYS_STRING2, Logics.systemSetLogic.leftOut, Math.floor(left / 1000));
    });
  }
}
