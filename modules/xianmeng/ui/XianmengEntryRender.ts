import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { XianmengEntryRenderUI } from '#layouts/xianmengui/XianmengEntryRenderUI';

export class XianmengEntryRender extends XianmengEntryRenderUI<{ funid: number }> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => DialogUtils.show(this.dataSource.funid));
  }

  override draw(): void {
    super.draw();
    const { funid } = this.dataSource;
    this.__btn.skin = `activityicon/icon-${funid}.png`;
    this.__tisp.visible = Logics.dotLogic.waits(funid);
  }
}
