/*
 * Draws one tab of the treasure world's hub from its activity: the name, the chosen state and a
 * warning mark.
 */
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { LinLangTabRenderUI } from '#layouts/linlangact/LinLangTabRenderUI';

/** An activity of the treasure world. */
export class LinLangTabRender extends LinLangTabRenderUI<CommonActivityMainData> {
  override draw(): void {
    super.draw();
    this.keepDrawn(this.show);
  }

  selected(isChosen: boolean): void {
    this.__btn.selected = isChosen;
  }

  private show(): void {
    const { name, canGainCount } = this.dataSource.follow();
    this.__btn.label = name;
    // The mark stays hidden at 0 and shows from the first reward that can be gained.
    this.__imgwarning.visible = canGainCount > 0;
  }
}
