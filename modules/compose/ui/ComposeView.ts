/*
 * Runs one making tab on top of the shared recipe page. The row chosen there decides the way of
 * paying: an ORDINARY recipe is paid with pieces picked by hand into three cells, and other
 * recipes go through the base class. The picked ids are kept in composeModule and not in the view,
 * so the view empties them on opening, on a change of row and after a making. The checkbox and the
 * level button edit the hook settings of the group that the current row belongs to.
 */
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import type { RecipeBook } from '#game/items/RecipeBook';
import { ORDINARY, RARER, type Recipe } from '#game/items/recipes';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { can } from '#game/shop/costs';
import { ChoiceMenu } from '#game/ui/ChoiceMenu';
import { recipePage } from '#game/ui/recipes/recipePage';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { ComposeViewUI } from '#layouts/compose/ComposeViewUI';
import { type BodyGroup, settings } from '../AutoCompose';
import { CHOSEN, composeModule, type ComposePage } from '../ComposeModule';
import { ComposeStringTable as T } from '../ComposeStringTable';
import { isBodyGear } from '../composing';
import { G } from '../rules';

/** The part of the assistant's page that is about making gear. */
const HELPER_PART = 3;
/**
 * Counted from 1 because the numbers complete the names of cells, `__icon1` to `__icon3`; the id
 * for slot n is therefore at `selectItems[n - 1]`.
 */
const slots = [1, 2, 3] as const;

/** A tab of the window for making. */
export class ComposeView extends recipePage(ComposeViewUI) {
  data!: ComposePage;

  protected get book(): RecipeBook {
    return this.data.book;
  }

  protected override get asked(): number | undefined {
    return this.data.product;
  }

  private get recipe(): Recipe | undefined {
    return this.row as Recipe | undefined;
  }

  protected override onEnable(): void {
    // The module outlives this view. Emptied before the base class sets up the page, so that
    // nothing it draws can show picks from an earlier opening.
    composeModule.selectItems = [];
    super.onEnable();
    this.hear(this.__cbAuto, Events.change, this.onAuto);
    this.onClick(this.__btnLevel, this.chooseLevel);
    this.onClick(this.__btnQuick, () => { if (this.recipe) composeModule.quickPutIn(this.recipe); });
    slots.forEach((n) =>
      this.onClick(this[`__icon${n}`], () => {
        // Asked at the press, because the handlers are bound once while the row goes on changing.
        if (this.isByHand) Common.dlgMgr.openByName('compose', 'ComposeSelectDialog', composeModule.pickingFor(this.recipe!));
      }),
    );
    this.listen(ModuleEvent.hookSetChange, this.showAuto);
    this.listen(ModuleEvent.onSynthsis, this.onMade);
    this.whileShown(() => Common.tipsManager.unregister(this.__btnTips));
  }

  protected override choose(row: Recipe | undefined): void {
    // Pieces picked for one recipe must not pay for another.
    composeModule.selectItems = [];
    super.choose(row);
    // Of pills all are made that can be.
    if (row?.group !== G.pills) return;
    this.amount.amount = this.amount.most;
    this.showNeeds();
  }

  /** An ordinary piece is made of the three that were chosen. */
  protected override make(row: Recipe): boolean {
    if (!this.isByHand) return super.make(row);
    const { selectItems } = composeModule;
    // The first check that fails ends the line, so a full pack is told before missing pieces.
    // Returning false here leaves the picks as they are.
    if (!Logics.itemLogic.checkPackageCount(1, 'tell') || !can(selectItems.length < CHOSEN ? T.threeFirst : undefined, 'tell')) return false;
    Logics.synthsisLogic.toSynthsis(row.id, row.itemtype!, 1, selectItems);
    // A new array is assigned instead of emptying the old one, which has just been handed to the
    // request.
    composeModule.selectItems = [];
    return true;
  }

  protected override showRecipe(): void {
    super.showRecipe();
    const { recipe } = this;
    this.__btnTips.visible = this.__auto.visible = recipe !== undefined && isBodyGear(recipe);
    this.__btnQuick.visible = this.isByHand;
    // This can only hide what the base class has left visible, never bring it back.
    this.__amount.visible &&= !this.isByHand;
    if (this.__btnTips.visible) Common.tipsManager.register(this.__btnTips, CommonTips, this.isByHand ? T.ordinary : T.rarer);
    this.showAuto();
  }

  protected override showNeeds(): void {
    super.showNeeds();
    if (!this.isByHand) return;
    const { itemPack, itemStorage } = Logics.itemLogic;
    const { selectItems } = composeModule;
    this.__warning.visible = selectItems.length === CHOSEN;
    this.__btnQuick.disabled = !composeModule.quickPicks(this.recipe!).length;
    this.__warnQuick.visible = selectItems.length < CHOSEN && this.book.times(this.recipe!) > 0;
    for (const n of slots) {
      const id = selectItems[n - 1];
      // An id found in neither place leaves `item` undefined: the cell then shows the recipe's
      // `needitem1` in gray, with the word that asks for a choice.
      const item = itemPack.get(id) ?? itemStorage.get(id);
      const cell = this[`__icon${n}`];
      cell.visible = true;
      this[`__suo${n}`].visible = false;
      cell.showItem(item ?? Item.fromTypeId(this.recipe!.needitem1!), { notClickTips: true, amount: 1 });
      cell.icon.gray = !item;
      this[`__need${n}`].text = item ? '' : 'Chọn';
      this[`__need${n}`].color = '#fc9010';
    }
  }

  private get isByHand(): boolean {
    // False without a recipe, so wherever this is true `recipe!` holds.
    return this.recipe?.group === ORDINARY;
  }

  private onMade(recipe: number): void {
    // Pills lead on to the best kind that they make now.
    const rows = this.book.groups.find(({ id }) => id === G.pills)?.entries.flatMap((entry) => entry.rows) ?? [];
    // The last waiting row counts as the best, which relies on the book listing lesser pills
    // first.
    const best = rows.findLast((row) => this.book.waits(row));
    if (best && rows.some(({ id }) => id === recipe)) this.show(best.itemtype);
  }

  // ---- made by itself

  private get group(): BodyGroup {
    // Having no row counts as ORDINARY too, so that the lookups in `settings` have a group.
    return this.recipe?.group === RARER ? RARER : ORDINARY;
  }

  private showAuto(): void {
    const { hookSet } = Logics.hookLogic;
    this.__cbAuto.selected = hookSet[settings[this.group].on] === 1;
    const next = composeModule.auto.getNextLevByType(this.group);
    // A top of 0 or none falls back to `next`, which keeps the picture below hidden. With top 42
    // and next 45 it shows, as 45 % 10 is 5; with next 50 it does not.
    const top = hookSet[settings[this.group].top] || next;
    this.__btnLevel.label = StringUtils.format(T.upTo, top);
    // What is worn has outgrown the choice. Ranks that close a ten are not made of others.
    this.__imgHigher.visible = top < next && next % 10 > 0;
  }

  private onAuto(isOn: boolean): void {
    if (isOn && Logics.commonLogic.isExpireHelper) {
      // The player's press has already ticked the box; drawing from the stored setting puts it
      // back, since nothing was turned on.
      this.showAuto();
      DialogUtils.show(GameFunNumber.HELPER);
      Common.evtMgr.dispatch(ModuleEvent.sethelperselect, HELPER_PART);
    } else composeModule.auto.turn(this.group, isOn);
  }

  private chooseLevel(): void {
    const { auto } = composeModule;
    const next = auto.getNextLevByType(this.group);
    ChoiceMenu.below(
      this.__btnLevel,
      this,
      auto.ranks(this.group).map((rank) => ({ name: StringUtils.format(rank === next ? T.next : T.level, rank), run: () => auto.choose(this.group, rank) })),
    );
  }
}
