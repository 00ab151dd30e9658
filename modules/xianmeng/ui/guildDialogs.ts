/*
 * Holds the dialogs that found a guild, ask a player to join, rename the guild and set who may
 * join. The first three share `nameDialog`, which prepares the field and the buttons and hands the
 * typed name to `take`; each decides there what is sent and when it closes. The fourth reads the
 * guild's present settings when it opens and sends level and power at OK, but the permission to
 * merge when it is hidden.
 */
import type { Sprite } from '#engine/Sprite';
import type { TextInput } from '#engine/TextInput';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { confirm } from '#game/module/screens';
import { heldAmount } from '#game/shop/costs';
import type { DialogBase } from '#game/ui/DialogBase';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { itemTips } from '#game/ui/itemTips';
import { StringUtils } from '#game/utils/StringUtils';
import { XianMengAddDialogUI } from '#layouts/xianmengui/XianMengAddDialogUI';
import { XianmengChangeNameDialogUI } from '#layouts/xianmengui/XianmengChangeNameDialogUI';
import { XianmengCreateDialogUI } from '#layouts/xianmengui/XianmengCreateDialogUI';
import { XianMengSetDialogUI } from '#layouts/xianmengui/XianMengSetDialogUI';
import { isClosed, levelToJoin, nameRefusal } from '../rules';
import { xianMengModule as guild } from '../XianMengModule';
import { FOUND_KNB, JOIN, JoinMode, RENAME_ITEM } from '../XianmengRecords';
import { XianmengStringTable as T } from '../XianmengStringTable';

const { format } = StringUtils;
const tip = (text: string): void => Logics.messageLogic.showSystemTips(text);

/**
 * What a layout must have for `nameDialog` to wire it; the three layouts differ in the rest.
 */
type NameFields = DialogBase<string> & Record<'__okBtn' | '__cancelBtn', Sprite> & { __name: TextInput; __txtDesc: HTMLDivCustom };

/** A dialog that asks for a name and stays until `take` closes it. */
function nameDialog(Layout: abstract new () => NameFields) {
  // Made anew for each layout, so that dialogs with different layouts get the same behaviour and
  // keep their own typed fields.
  abstract class NameDialog extends Layout {
    override _closeOther = false;
    override _dragEnable = false;

    /**
     * Gets the text as typed, neither trimmed nor checked, and has to close the dialog itself if
     * it should go.
     */
    protected abstract take(name: string): void;

    protected override onEnable(): void {
      super.onEnable();
      this.__name.text = '';
      this.__name.focus = true;
      this.onClick(this.__okBtn, () => this.take(this.__name.text));
      this.onClick(this.__cancelBtn, () => this.close());
    }
  }
  return NameDialog;
}

/** Founds a guild. `data` is a name that could not be had, to be changed. */
export class XianmengCreateDialog extends nameDialog(XianmengCreateDialogUI) {
  protected override onEnable(): void {
    super.onEnable();
    // Must follow `super.onEnable()`, which clears the field.
    this.__name.text = this.data ?? '';
    this.__txtDesc.text = format(T.needsGold, FOUND_KNB);
  }

  protected take(name: string): void {
    const refusal = nameRefusal(name);
    // `nameRefusal` gives the reason as text. The dialog stays open with the name in it, ready to
    // be changed.
    if (refusal) return tip(refusal);
    // The dialog closes just after a yes; whoever declines still has his name in the field.
    confirm(format(T.foundQuestion, FOUND_KNB), () => {
      guild.createXianmeng(name);
      this.close();
    });
  }
}

/** Asks a player by his name to join. */
export class XianMengAddDialog extends nameDialog(XianMengAddDialogUI) {
  protected take(name: string): void {
    // A blank name goes to the module as well, but then the dialog stays open.
    guild.onAddXianmengMember(name);
    if (name.trim()) this.close();
  }
}

/** Gives the guild another name, for an item. The module closes it when that is done. */
export class XianmengChangeNameDialog extends nameDialog(XianmengChangeNameDialogUI) {
  protected override onEnable(): void {
    super.onEnable();
    // What is missing can be bought meanwhile.
    this.keepDrawn(this.showNeed);
    // The tip belongs to the text while the dialog is shown; the next line takes it off again at
    // hiding.
    Common.tipsManager.register(this.__txtDesc, itemTips(), Item.fromTypeId(RENAME_ITEM));
    this.whileShown(() => Common.tipsManager.unregister(this.__txtDesc));
  }

  private showNeed(): void {
    // The name of the item is green if at least one is held and red otherwise. One is needed in
    // any case.
    this.__txtDesc.innerHTML = format(T.needsItem, heldAmount(RENAME_ITEM) ? '#01FF00' : '#FF0000', itemTypes.row(RENAME_ITEM)?.name ?? '', 1);
  }

  protected take(name: string): void {
    // Without the item no new name is sent; the guide to getting one opens instead.
    if (heldAmount(RENAME_ITEM)) guild.changeXianmengName(name);
    else Logics.consumerGuideLogic.openItemResourceGuide(RENAME_ITEM);
  }
}

/**
 * The first level that is refused, so 9998 still passes.
 */
const MOST_LEVEL = 9999;

/** Who may join. */
export class XianMengSetDialog extends XianMengSetDialogUI {
  override _closeOther = false;
  override _dragEnable = false;

  protected override onEnable(): void {
    super.onEnable();
    const info = guild.myMemberInfo;
    // Until the guild's record is known nothing is filled in or wired, as there would be nothing
    // to compare with.
    if (!info) return;
    const opensAt = functionTable.row(GameFunNumber.XIANMENG)?.openparam ?? 0;
    // A `join` of 0 leaves the box as it stands.
    if (info.join) this.__only1.selected = !isClosed(info);
    // A stored level of 30 is shown as 45 if guilds open at 45, so the field starts with a value
    // that `save` accepts.
    this.__level.text = Math.max(levelToJoin(info), opensAt);
    this.__level.focus = true;
    this.__power.text = info.needFightPower;
    this.__setMerge.selected = info.isAllowMerge;
    this.onClick(this.__okBtn, () => this.save(opensAt));
    this.whileShown(() => {
      const isAllowed = this.__setMerge.selected;
      // Runs however the dialog is closed, also by cancelling, and sends just a choice that
      // differs from the record.
      if (isAllowed !== info.isAllowMerge) guild.proxy.onSetMergeGangFlag(isAllowed);
    });
  }

  private save(opensAt: number): void {
    const level = Number(this.__level.text);
    const isOpen = this.__only1.selected;
    if (level >= MOST_LEVEL) return tip(T.levelTooHigh);
    // A closed guild skips this check because `joinValue` does not use the typed level then.
    if (isOpen && level < opensAt) return tip(format(T.levelAtLeast, opensAt));
    // A negative power is sent as 0.
    guild.proxy.onSetXianmeng(joinValue(isOpen, level, opensAt), Math.max(0, Number(this.__power.text)));
    this.close();
  }
}

/**
 * Packs mode and level into one number: the mode counts in steps of `JOIN`, the level is added.
 * With `opensAt` 45, an open guild from level 61 gives `JOIN * JoinMode.open + 61`; a closed one
 * gives `JOIN * JoinMode.closed + 45`, whatever was typed.
 */
export const joinValue = (isOpen: boolean, level: number, opensAt: number): number =>
  JOIN * (isOpen ? JoinMode.open : JoinMode.closed) + (isOpen ? level : opensAt);
