/*
 * Shows one source as a line of text, ties a hotspot to that text on drawing, and follows the
 * source when pressed.
 */
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { followSource, type Source } from '#game/module/sources';
import { DaramTaskListRenderUI } from '#layouts/task/DaramTaskListRenderUI';

/** A way that helps with the chapter: a press leads there. */
export class DaramTaskListRender extends DaramTaskListRenderUI<Source> {
  protected override onEnable(): void {
    super.onEnable();
    // The source is read at the press, so a line given another one leads to the new one.
    this.onClick(this.__txt, () => followSource(this.dataSource));
    this.whileShown(() => Common.hotSpotManager.unregisterHotspot(this.__txt));
  }

  override draw(): void {
    super.draw();
    const { id, txt = '' } = this.dataSource;
    this.__txt.text = txt;
    // The id keeps the keys of different ways apart: 7 gives duplicate_fengshen_trace7.
    Common.hotSpotManager.registerHotspot(`duplicate_fengshen_trace${id}`, this.__txt, GuideStringTable.fastest, 1, this, {
      rot: stage.onMobile ? 180 : 0,
    });
  }
}
