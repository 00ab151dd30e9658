import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { StringUtils } from '#game/utils/StringUtils';
import { HideRemindViewUI } from '#layouts/systemset/HideRemindViewUI';

const SHOWN_MS = 30_000;
const SYS_STRING2 = 'Máy đang chậm nên người khác và hiệu ứng tạm ẩn; khi mượt lại sẽ hiện như cũ. (%1 giây)';

/** Tells why the others are gone. */
export class HideRemindView extends HideRemindViewUI {
  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'note');
    const endMs = Common.timMgr.serverTime + SHOWN_MS;
    this.every(1000, () => {
      const left = endMs - Common.timMgr.serverTime;
      if (left < 0) Logics.systemSetLogic.removeHidePanel();
      else this.__lbldesc.text = StringUtils.format(SYS_STRING2, Math.floor(left / 1000));
    });
  }
}
