import { actHub } from '#game/activity/actHub';
import { claim } from '#game/activity/claim';
import { bundleEndsMs, bundleOffer, isBundleCheaper, isWorthIt } from '#game/activity/passBundle';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { openBeside } from '#game/ui/toggleBeside';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';
import { ZhanlingchildDialogUI } from '#layouts/zhanlingfly/ZhanlingchildDialogUI';

/** Finished passes keep their tab until all are finished. */
export class ZhanlingFlyDialog extends ActHubDialogUI {
  override readonly hub = actHub('ZHANLINGFLY', {
    tabs: (unfinished) => (unfinished.length ? Logics.funnyActLogic.datas()[GameFunNumber.ZHANLINGFLY]!.list : []),
  });

  protected override onEnable(): void {
    super.onEnable();
    // A button of the passes sells the same.
    if (isBundleCheaper()) openBeside(this, 'zhanlingfly', 'ZhanlingchildDialog', undefined, 1);
  }
}

const T = { desc: 'Mở phần quà Chiến Lệnh của cả năm Chiến Lệnh cùng lúc.<br/>Mua lẻ từng cái là 340K Xu.', left: 'Hạn Giờ:\n%1' };

/** The offer of all boss passes, beside their window as long as it stands. */
export class ZhanlingchildDialog extends ZhanlingchildDialogUI {
  override _closeOther = false;
  override _sisterPosition = 1;
  override get needCloseSister(): boolean { return false; }

  protected override onEnable(): void {
    super.onEnable();
    this.__txtDesc.innerHTML = T.desc;
    this.onClick(this.__btnbuy, () => claim(bundleOffer()));
    this.every(1000, () => {
      // He has bought them meanwhile, all or most.
      if (!isWorthIt()) return this.close();
      const seconds = Math.ceil((bundleEndsMs() - Common.timMgr.serverTime) / 1000);
      this.__txtTime.text = seconds > 0 ? StringUtils.format(T.left, TimeUtils.timeSecTostring(seconds)) : '';
    });
  }
}
