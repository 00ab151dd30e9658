import { Events } from '#engine/Events';
import { StringTable } from '#game/data/StringTable';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { heldAmount } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { ChangeNamDialogUI } from '#layouts/common/ChangeNamDialogUI';

/** A second press within this time asks nothing. */
const PAUSE_MS = 1000;

/** A rename that something else allows: 0 is no item. */
export interface Renaming {
  item: number;
  /** What the new name begins with, and what the player is told. */
  begins: string;
  condition: string;
}

/** Gives the role a new name. Opened with the type of the item that allows it, or a `Renaming`. */
export class ChangeNameDialog extends ChangeNamDialogUI<number | Renaming> {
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
    this.__input.prompt = StringTable.typeNewName;
    const { item, begins, condition } = this.renaming;
    const card = itemTypes.row(item);
    this.__input.text = begins;
    this.__condition2.innerHTML = card ? StringUtils.format(this.isShort ? StringTable.needsMissingItem : StringTable.needsItem, card.name) : condition;
  }

  private get renaming(): Renaming {
    return typeof this.data === 'object' ? this.data : { item: this.data, begins: '', condition: '' };
  }

  /** Opened by something else than the item that it takes, which he has not. */
  private get isShort(): boolean {
    const { item } = this.renaming;
    return typeof this.data === 'object' && item > 0 && !heldAmount(item);
  }

  private change(): void {
    if (!this.canChange) return;
    const { item } = this.renaming;
    if (this.isShort) return Logics.messageLogic.showSystemTips(StringUtils.format(StringTable.itemMissing, itemTypes.row(item)?.name));
    Logics.changeNameLogic.changeName(this.__input.text, item);
    this.canChange = false;
    this.after(PAUSE_MS, () => { this.canChange = true; });
  }
}
