import { page } from '#core/page';
import { actHub } from '#game/activity/actHub';
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { ListBeside } from '#game/ui/ListBeside';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';
import { ShuangDuanViewUI } from '#layouts/shuangduan/ShuangDuanViewUI';

export class ShuangDuanDialog extends ActHubDialogUI {
  override readonly hub = actHub('SHUANGDUAN');

  /** It grows into its place: only now the code's place is known. */
  override onOpened(): void {
    super.onOpened();
    Common.evtMgr.dispatch(ModuleEvent.ecommon_target_moved, this);
  }
}

/** The gifts, and beside them the code by which a phone logs in: the page around the game draws it where it can. */
export class ShuangDuanView extends ShuangDuanViewUI {
  private readonly list = new ListBeside(this, { x: 0, y: 0, width: 740, height: 440 });

  protected override onEnable(): void {
    super.onEnable();
    for (const name of [ModuleEvent.ecommon_target_moved, ModuleEvent.gameResizeChange]) this.listen(name, this.placeCode);
    this.callLater(this.placeCode);
    this.whileShown(() => page.closeqrodelogin?.());
  }

  override updateAll(): void {
    this.list.show();
  }

  private placeCode(): void {
    this.__code2.visible = !page.qrcodelogin;
    const { x, y } = this.__code2.localToGlobal({ x: 0, y: 0 });
    page.qrcodelogin?.(x, y);
  }
}
