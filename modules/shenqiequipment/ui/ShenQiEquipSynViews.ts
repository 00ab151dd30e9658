/*
 * Runs the two pages on which gear is raised, one for stars and one for ranks. The shared base
 * takes the recipe list and the making from the recipe page and adds protection stones, the effect
 * of a try and the display of a saved cost. The check box and the module's useProtection flag
 * mirror each other: a click writes the flag, and an event copies it back. The two pages differ
 * only in recipe book, texts, picture and effects.
 */
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import type { RecipeBook, RecipeRow } from '#game/items/RecipeBook';
import { Logics } from '#game/Logics';
import { playAt } from '#game/looks/Showcase';
import { can, shortOf } from '#game/shop/costs';
import { shortPrice, UNIT } from '#game/ui/cell/shortAmount';
import { itemTips } from '#game/ui/itemTips';
import { recipePage } from '#game/ui/recipes/recipePage';
import { StringUtils } from '#game/utils/StringUtils';
import { ShenQiEquipSynViewUI } from '#layouts/shenqiequipmentui/ShenQiEquipSynViewUI';
import { isFree, type Recipe } from '../making';
import { ShenQiEquipmentEName } from '../ShenQiEquipmentEName';
import { module } from '../ShenQiEquipmentModule';
import { ShenQiEquipmentStringTable as T } from '../ShenQiEquipmentStringTable';

const EFFECT = { x: 635, y: 274 };
const SPARED = '#838375';

const placeOf = (row: RecipeRow | undefined): number | undefined => (row as Recipe | undefined)?.equippositionsheet;

/** Pieces rise by chance; protection stones keep them when it fails. */
abstract class ShenQiEquipSynView extends recipePage(ShenQiEquipSynViewUI) {
  /** What plays when a try has failed, and when it has succeeded. */
  protected abstract readonly effects: readonly [failed: string, done: string];
  protected abstract readonly button: string;
  protected abstract readonly picture: string;

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    // Label and picture are fields of the subclasses, which get their values after the base
    // constructor has run, so they are read here and not there.
    this.__btnSyn.label = this.button;
    this.__imgDesc.skin = this.picture;
    module.useProtection = this.__checkBox.selected;
    // Protection ends with the page: the flag goes back to false, so that it does not outlast the
    // check box that shows it.
    this.whileShown(() => {
      module.useProtection = false;
      Common.tipsManager.unregister(this.__txtcb);
    });
    this.onClick(this.__checkBox, this.protect);
    this.listen(ShenQiEquipmentEName.setcbselect, () => { this.__checkBox.selected = module.useProtection; });
    // A true result picks the second name, the success. Without a scene nothing plays.
    this.listen(ShenQiEquipmentEName.playSkillEff, (result) => { if (this.scene) playAt(this.scene, this.effects[result ? 1 : 0], EFFECT); });
  }

  /** It begins with the last place where something can rise; that place stays in view for other ranks and stars. */
  protected override firstOf(rows: readonly RecipeRow[] = []): RecipeRow | undefined {
    const place = placeOf(this.row);
    // Rows are tried in turn: the same place as before, then the last that waits, then the first.
    // An empty list gives undefined.
    return rows.find((row) => placeOf(row) === place) ?? rows.findLast((row) => this.book.waits(row)) ?? rows[0];
  }

  protected override make(row: RecipeRow): boolean {
    // The stones are checked first; if that fails, the inherited making is not started.
    return module.hasStones(row as Recipe) && super.make(row);
  }

  private get stones(): { item: number; num: number } | undefined {
    const { protectionstoneitem: item = 0, protectionstonenum: num = 0 } = (this.row ?? {}) as Partial<Recipe>;
    // Both an item and an amount are needed; if either is 0, the recipe has no protection.
    return item && num ? { item, num } : undefined;
  }

  private protect(): void {
    const { __checkBox, stones } = this;
    // Ticking the box with too few stones tells the player and unticks it. The flag is written
    // afterwards, so it takes the corrected state.
    if (__checkBox.selected && stones && !can(shortOf([stones]), 'tell')) __checkBox.selected = false;
    module.useProtection = __checkBox.selected;
  }

  protected override showNeeds(): void {
    super.showNeeds();
    this.showSpared();
    const { stones } = this;
    this.__checkBox.visible = this.__txtcb.visible = stones !== undefined;
    if (!stones) return;
    Common.tipsManager.register(this.__txtcb, itemTips(), Item.fromTypeId(stones.item));
    const held = Logics.itemLogic.itemPack.countOf(stones.item);
    // The count is red below the need and green from it on: 3 of 5 is red, 5 of 5 is green.
    this.__txtcb.innerHTML = StringUtils.format(T.usesProtection, held < stones.num ? '#ff0000' : '#00ff00', held, stones.num);
  }

  /** Silver that a privilege saves him stands there, struck through. */
  private showSpared(): void {
    const { needotheritem = 0, needotheritemnum = 0 } = (this.row ?? {}) as Partial<Recipe>;
    if (!needotheritemnum || !isFree(this.row as Recipe, Logics.commonLogic.godPrivilege)) return;
    // The saved cost takes the cell after those of the real price: two entries put it in the
    // third. The cells end at 3, so the price may have two entries at most here.
    const place = (this.book.price(this.row!).length + 1) as 1 | 2 | 3;
    const [cell, text] = [this[`__icon${place}`], this[`__need${place}`]];
    cell.visible = true;
    this[`__suo${place}`].visible = false;
    // The icon is shown with an amount of 1, as the true amount stands struck through in the text.
    cell.showItem(Item.fromTypeId(needotheritem), { amount: 1 });
    text.innerHTML = `<s>${shortPrice(needotheritemnum, UNIT)}</s>`;
    text.color = SPARED;
  }
}

export class ShenQiEquipStarView extends ShenQiEquipSynView {
  protected readonly effects = ['u_sxsb', 'u_sxcg'] as const;
  protected readonly button = T.raiseStar;
  protected readonly picture = 'shenqiequipment/img_sjsq_gg2.png';
  protected get book(): RecipeBook<RecipeRow> { return module.makingStars; }
}

export class ShenQiEquipRankView extends ShenQiEquipSynView {
  protected readonly effects = ['u_sjsb', 'u_sjcg'] as const;
  protected readonly button = T.raiseRank;
  protected readonly picture = 'shenqiequipment/img_sjsq_gg1.png';
  protected get book(): RecipeBook<RecipeRow> { return module.makingRanks; }
}
