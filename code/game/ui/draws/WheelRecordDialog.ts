/*
 * Lists what the spins of one wheel have brought. It asks for the record on opening, then turns
 * each entry into one line with time, item and amount. The line goes to the renderer ready-made as
 * `param2`, which `LuckyWordsRender` shows in place of its usual words.
 */
import { assign } from '#engine/assign';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { askRecord } from '#game/activity/wheels';
import { winners } from '#game/draws/winners';
import { ItemUtils } from '#game/items/ItemUtils';
import { RenderData } from '#game/ui/RenderData';
import { TimeUtils } from '#game/utils/TimeUtils';
import { WheelRecordDialogUI } from '#layouts/common/WheelRecordDialogUI';
import { LuckyWordsRender } from './LuckyWordsRender';

/** When, and what. */
class WheelRecordRender extends LuckyWordsRender {
  constructor() {
    super(336, 28);
  }
}

/** What a wheel has brought the player himself. */
export class WheelRecordDialog extends WheelRecordDialogUI<CommonActivityMainData> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    if (this.data) askRecord(this.data);
    this.whileShown(() => this.__list.release());
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    // Without data or a wheel there is no list type, so `spins` stays empty and `__txtNone` is
    // shown.
    const type = this.data?.content.wheel?.shows(this.data).record;
    const spins = type ? winners(type) : [];
    this.__txtNone.visible = !spins.length;
    this.__list.of(WheelRecordRender).array = spins.map(({ data1, data2, data3 }) =>
      assign(new RenderData(), {
        param2: `<font color='#9fb3c8'>${TimeUtils.timestampTostring(data3, 'monthDayTime')}</font>  ${ItemUtils.getItemColorName(data1)} x${data2}`,
      }),
    );
  }
}
