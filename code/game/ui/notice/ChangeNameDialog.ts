import { Events } from '#engine/Events';
import { StringTable } from '#game/data/StringTable';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import { ChangeNamDialogUI } from '#layouts/common/ChangeNamDialogUI';

/** A second press within this time asks nothing. */
const PAUSE_MS = 1000;

/** Gives the role a new name. Opened with the type of the item that allows it. */
export class ChangeNameDialog extends ChangeNamDialogUI<number> {
  override _closeOther = false;
  private canChange = true;

  protected override onAwake(): void {
    super.onAwake();
    this.__input.on(Events.enter, this, this.change);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.canChange = true;
    this.onClick(this.__okBtn, this.change);
    this.onClick(this.__cancelBtn, () => this.close());
    this.__input.prompt = StringTable.SYS_ROLE_CREATE[9];
    const card = itemTypes.row(this.data);
    this.__condition2.innerHTML = card ? StringUtils.format(StringTable.SYS_ROLE_CREATE[8], card.name) : '';
  }

  private change(): void {
    if (!this.canChange) return;
    Logics.changeNameLogic.changeName(this.__input.text, this.data);
    this.canChange = false;
    this.after(PAUSE_MS, () => { this.canChange = true; });
  }
}
