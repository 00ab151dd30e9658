/*
 * Shows the nine enchants of one gear place and lets the player pay for the next. The slot cells
 * hold the chosen place; choosing one runs the fill step, which sets price, button and warning and
 * hands the list one data record for each enchant. A row gets only its number and its place from
 * that record. It looks up the growth and the worn piece itself when it draws.
 */
import { assign } from '#engine/assign';
import { StringTable } from '#game/data/StringTable';
import { mainAttribute } from '#game/items/equipLines';
import { enchants } from '#game/items/itemTables';
import { ownGear } from '#game/items/SlotStep';
import { can } from '#game/shop/costs';
import { numbered } from '#game/ui/numbered';
import { SlotCells } from '#game/ui/gear/SlotCells';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { RenderData } from '#game/ui/RenderData';
import { percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ShenQiEnchantingRenderUI } from '#layouts/shenqiequipmentui/ShenQiEnchantingRenderUI';
import { ShenQiEnchantingViewUI } from '#layouts/shenqiequipmentui/ShenQiEnchantingViewUI';
import { enchantPrice, openSlot } from '../enchanting';
import { module } from '../ShenQiEquipmentModule';
import { ShenQiEquipmentStringTable as T } from '../ShenQiEquipmentStringTable';

const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9];
/** The bar of a slot that has just begun, of one that is a third full, and of one that is two thirds full. */
const BARS = ['blue', 'violet', 'gold'].map((colour) => `common/img_ggjd_${colour}.png`);
const { format } = StringUtils;

/** Enchants the places of revelation gear: nine slots each, one after the other. */
export class ShenQiEnchantingView extends ShenQiEnchantingViewUI {
  private readonly slots = new SlotCells({
    positions: module.positions, cells: numbered<ItemIconRender>(this, '__item'), select: this.__selectBox,
    waits: (position) => can(module.enchantRefusal(position)), chosen: () => this.keepDrawn(this.fill),
  });
  private readonly rows = this.__list.of(ShenQiEnchantingRender);

  protected override onEnable(): void {
    super.onEnable();
    this.__rule.innerHTML = T.rule;
    this.whileShown(this.slots.open());
    this.keepDrawn(() => this.slots.refresh());
    // The place is read at the click, so the button acts on the cell chosen then, not on the one
    // chosen at opening.
    this.onClick(this.__btn, () => module.enchant(this.slots.position));
    this.whileShown(() => this.__list.release());
  }

  private fill(): void {
    const { piece, position } = this.slots;
    const isThere = piece !== undefined;
    this.__none.visible = !isThere;
    // Without a piece the empty array leaves the price undefined, which also hides the button
    // below. With a piece, only the first entry of the price is shown.
    const [price] = isThere ? enchantPrice(position, ownGear.growth(position)) : [];
    this.__cost.showCost(price);
    this.__btn.visible = price !== undefined;
    this.__warning.visible = can(module.enchantRefusal(position));
    // The records of the old rows are released before new ones are requested for the same list.
    RenderData.releaseList(this.__list);
    this.rows.array = isThere ? SLOTS.map((slot) => assign(RenderData.request(), { id: slot, position })) : [];
  }
}

const [VALUE_WIDTH, NEED_WIDTH] = [130, 264];
/** Of slots whose turn has not come. */
const LATER = 0.5;

/** One enchant: its progress, what it gives, and what it adds once it is perfect. */
export class ShenQiEnchantingRender extends ShenQiEnchantingRenderUI {
  override draw(): void {
    super.draw();
    const { id: slot = 0, position = 0 } = this.dataSource ?? {};
    // The table key joins place and slot: place 3 and slot 4 give 304. Empty data gives 0, and
    // drawing stops if no row has that key.
    const row = enchants.row(100 * position + slot);
    if (!row) return;
    const growth = ownGear.growth(position);
    const { shenqipro = {}, shenqiproisMax = {} } = growth;
    const now = openSlot(growth);
    this.alpha = now && slot > now ? LATER : 1;
    const progress = shenqipro[slot] ?? 0;
    // With nothing worn the rank counts as 0, so only an enchant that needs no rank is open.
    const isOpen = (ownGear.worn(position)?.rank ?? 0) >= (row.needrank ?? 0);
    const name = StringTable.PROPERTY_SPECIAL[mainAttribute(position)]?.name ?? '';
    this.__name.text = T.enchanting + slot;
    this.__progress.visible = this.__gauge.visible = isOpen;
    // A missing or zero maximum counts as 1, which avoids a division by zero, and progress beyond
    // the maximum still fills the bar just once.
    const filled = Math.min(1, progress / (row.maxprogess || 1));
    this.__progress.value = filled;
    // Half full gives floor(3 * 0.5) = 1, the violet bar. A full bar would give 3, one past the
    // end, hence the cap at 2.
    this.__progress.skin = BARS[Math.min(BARS.length - 1, Math.floor(BARS.length * filled))];
    // Perfection is a flag of its own in the growth data; a full bar alone does not show it.
    this.__max.visible = this.__end.visible = isOpen && shenqiproisMax[slot] === 1;
    // What opens it takes the place of its bonus, too.
    this.__desc.width = isOpen ? VALUE_WIDTH : NEED_WIDTH;
    this.__desc.innerHTML = isOpen ? format(T.attribute, name, progress * row.attrvalue) : format(T.opensAt, row.needrank);
    this.__end.text = format(T.chance, name, percent(row.maxaddattrvalue ?? 0));
  }
}
