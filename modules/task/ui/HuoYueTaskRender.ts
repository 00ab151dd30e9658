/*
 * Shows today's points as a fraction of what mostActiveness gives for the server's day, so 40 of
 * 120 reads 40/120. A press resets the current hotspot before it opens the window. The light
 * follows the guide's current spot, and hiding the line puts out the light and takes the hotspot
 * back.
 */
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { mostActiveness } from '#game/task/activeness';
import { TaskStringtable } from '#game/task/TaskStringtable';
import type { TaskLine } from '#game/task/trackerLines';
import { StringUtils } from '#game/utils/StringUtils';
import { HuoYueTaskRenderUI } from '#layouts/task/HuoYueTaskRenderUI';
import { isInSight, lineLight } from './TaskLineRender';

/** How active the player was today. */
export class HuoYueTaskRender extends HuoYueTaskRenderUI<TaskLine> {
  private readonly guide = lineLight(this.__imgbg, 'tsan_');

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => {
      Common.hotSpotManager.resetCurrentHotspot();
      DialogUtils.show(GameFunNumber.HUOYUE);
    });
    this.listen(ModuleEvent.currguide_id, (spot) => this.guide.show(spot === 'huoyue_guide'));
    Common.hotSpotManager.registerHotspot('huoyue_guide', this.__taskgo, '', 2, this, {
      rot: stage.onMobile ? 180 : 0,
      // A function, so that the answer follows the line's place: null while isInSight denies it.
      ask: () => (isInSight(this) ? this.__taskgo : null),
    });
    this.whileShown(() => {
      this.guide.show(false);
      Common.hotSpotManager.unregisterHotspot(this.__taskgo);
    });
  }

  override draw(): void {
    super.draw();
    // A missing table row leaves the name's place empty instead of failing the draw.
    this.__taskname.text = StringUtils.format(TaskStringtable.today, functionTable.row(GameFunNumber.HUOYUE)?.name ?? '');
    this.keepDrawn(this.showPoints);
  }

  private showPoints(): void {
    this.__taskprogess.innerHTML = `<font color='#6bff1b'>${Logics.commonLogic.huoyuePoint}/${mostActiveness(Common.timMgr.openServerDay)}</font>`;
  }
}
