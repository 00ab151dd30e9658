/*
 * Lists the beasts that the player may put into the chosen pen and sends his choice. The dialog
 * turns what the module finds into choices, each with its own take callback, and the cells draw
 * them and call it on a click. So the cells need to know nothing of the pen or the proxy.
 */
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import { XmCorralListDialogUI } from '#layouts/xianmengcorral/XmCorralListDialogUI';
import { XmCorralListRanderUI } from '#layouts/xianmengcorral/XmCorralListRanderUI';
import { pointsRow } from '../corralTables';
import { xmCorralModule as corral } from '../XmCorralModule';
import type { CorralPen } from '../XmCorralRecords';
import { XmCorralStringTable as T } from '../XmCorralStringTable';

interface Choice {
  item: Item;
  isBest: boolean;
  take(): void;
}

/** Which of the player's beasts shall have a pen. */
export class XmCorralListDialog extends XmCorralListDialogUI<{ number: number; pen: CorralPen | undefined }> {
  override _closeOther = false;
  private readonly beasts = this.__list.of(XmCorralListRander);

  protected override onEnable(): void {
    super.onEnable();
    const { number, pen } = this.data!;
    // The first entry is marked as the best, so this depends on the order in which beastsFor
    // returns them.
    this.beasts.array = corral.beastsFor(pen).map((item, i): Choice => ({
      item, isBest: i === 0,
      // The pen's number comes from the dialog's data; the window closes without waiting for the
      // server's answer.
      take: () => {
        corral.proxy.toReplace(number, item.itemTypeId);
        this.close();
      },
    }));
  }
}

export class XmCorralListRander extends XmCorralListRanderUI<Choice> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => this.dataSource.take());
  }

  override draw(): void {
    super.draw();
    const { item, isBest } = this.dataSource;
    // A place without a row or a special effect leaves the line empty.
    const special = pointsRow(item.equipposition)?.specialpoint;
    this.__item.showItem(item);
    this.__txtName.innerHTML = Logics.forgeLogic.colorString(item);
    this.__txtPoints.text = `${T.points} ${corral.computePoint(item)}${T.perMinute}`;
    this.__txtSpecial.innerHTML = special ? StringUtils.format(T.specialEffect, special) : '';
    this.__imgBest.visible = isBest;
  }
}
