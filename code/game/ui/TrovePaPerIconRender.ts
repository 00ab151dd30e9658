import { REG } from '#engine/ClassRegistry';
import { TrovePaPerIconRenderUI } from '#layouts/trovePaper/TrovePaPerIconRenderUI';

/** A reward of the treasure map; one that the player has had is grey and stamped. */
export class TrovePaPerIconRender extends TrovePaPerIconRenderUI {
  override draw(): void {
    super.draw();
    const { dataSource, __icon, __imgOver } = this;
    __icon.dataSource = dataSource;
    __icon.refresh();
    __icon.gray = __imgOver.visible = Boolean(dataSource?.isDisable);
  }
}
REG('code/game/modules/trovepaper/TrovePaPerIconRender', TrovePaPerIconRender);
