/*
 * Lets a member sign for the day and shows the chests that the guild's signatures open. The state
 * is held by sign: the dialog asks for it on opening and redraws on signChange, and each chest
 * cell opens an award dialog by its id. That dialog finds its chest in the same sign.chests, so
 * all three show one state.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { type Chest, chestDialog, countColor, opensNow } from '#game/ui/chestDialog';
import { guildWindow } from '#game/ui/guildWindow';
import { StringUtils } from '#game/utils/StringUtils';
import { XianmengSginAwardDialogUI } from '#layouts/xianmengui/XianmengSginAwardDialogUI';
import { XianmengSignDialogUI } from '#layouts/xianmengui/XianmengSignDialogUI';
import { XianmengSignRenderUI } from '#layouts/xianmengui/XianmengSignRenderUI';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule } from '../XianMengModule';
import { XianmengStringTable as T } from '../XianmengStringTable';

const { sign } = xianMengModule;
const { format } = StringUtils;

export class XianmengSignDialog extends guildWindow(XianmengSignDialogUI) {
  override _closeOther = false;
  private readonly chests = this.__list.of(XianmengSignRender);
  /**
   * Columns and width as the layout made them. They must be kept before updateInfo first runs,
   * because it overwrites both on the list; reckoning from the changed values would shrink the
   * list further each time.
   */
  private readonly room = { columns: this.__list.repeatX, width: this.__list.width };

  protected override onEnable(): void {
    super.onEnable();
    this.listen(XianmengEName.signChange, this.updateInfo);
    this.onClick(this.__btnSign, () => sign.toSign());
    sign.toQueryDaysignnum();
    // Draws at once what sign already holds, without waiting for the answer to the query.
    this.updateInfo();
  }

  updateInfo(): void {
    const { chests, gangSginNum, currSgin } = sign;
    // The first chest not yet reached, in the order of the array. With needs of 10 and 20 and 12
    // signatures it is the second, and 8 are still missing.
    const next = chests.find(({ have, need }) => have < need);
    this.__txtCount.text = format(T.SIGNED, gangSginNum);
    this.__txtNext.text = next ? format(T.NEXT_CHEST, next.need - gangSginNum) : T.ALL_CHESTS;
    this.__btnSign.label = currSgin ? T.signed : T.sign;
    this.__btnSign.disabled = currSgin > 0;
    // More than it was made for stand there smaller.
    const scale = Math.min(1, this.room.columns / Math.max(1, chests.length));
    // The width grows as the scale shrinks, so the list takes up the same room. Made for 5 columns
    // and 500 wide, 8 chests get a scale of 0.625 and a width of 800, which is drawn 500 wide. The
    // scale never goes above 1, and the inner max avoids dividing by zero without chests.
    assign(this.__list, { repeatX: chests.length, scaleX: scale, scaleY: scale, width: this.room.width / scale });
    this.chests.array = chests;
  }
}

export class XianmengSignRender extends XianmengSignRenderUI<Chest> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => Common.dlgMgr.openByName('xianmeng', 'XianmengSginAwardDialog', { id: this.dataSource.id }));
  }

  override draw(): void {
    super.draw();
    const { isTaken, need } = this.dataSource;
    this.__imgShut.visible = !isTaken;
    this.__imgOpen.visible = isTaken;
    this.__txtNeed.text = format(T.SIGN_NEED, need);
    this.__tisp.visible = opensNow(this.dataSource);
  }
}

export class XianmengSginAwardDialog extends chestDialog(XianmengSginAwardDialogUI, {
  // A function, so the chests are read from sign when they are needed and not once at loading.
  all: () => sign.chests,
  changed: XianmengEName.signChange,
  title: ({ id }) => `${id}${T.signBox}`,
  desc: (chest) => format(T.signedMembers, chest.have, chest.need, countColor(chest)),
}) {}
