import { itemTypes } from '#game/items/itemTables';
import { Item } from '#game/items/Item';
import { ItemUtils } from '#game/items/ItemUtils';
import type { RecipeBook, RecipeEntry, RecipeRow } from '#game/items/RecipeBook';
import { Logics } from '#game/Logics';
import { RecipeKindRenderUI } from '#layouts/common/RecipeKindRenderUI';
import { RecipeRenderUI } from '#layouts/common/RecipeRenderUI';

/** An entry of the tree, and who knows about its recipes. */
export interface ShownEntry {
  entry: RecipeEntry;
  book: RecipeBook<RecipeRow>;
}

/** One of the recipes of an entry. */
export interface ShownKind {
  row: RecipeRow;
  times: number;
  isChosen: boolean;
}

/** Kinds of recipes that name the place where their product is worn. */
const PLACED = { first: 21, last: 24 };

/** The room of an entry's name, and above the stamp on what is worn or lies in the pack. */
const NAME = { height: 46, aboveStamp: 30 };

function placeOf({ itemtype = 0, param0 = '' }: RecipeRow): number {
  const [kind, , place] = param0.split('-').map(Number);
  if (!kind) return itemTypes.row(itemtype)?.equipposition ?? 0;
  return kind >= PLACED.first && kind <= PLACED.last ? place : 0;
}

/** Whether the product is worn; for one of several pieces a better one counts too. */
function isWorn(row: RecipeRow, orBetter?: 'orBetter'): boolean {
  const { itemtype = 0 } = row;
  const worn = Logics.itemLogic.itemEquip.get(placeOf(row))?.itemTypeId ?? 0;
  return orBetter ? worn >= itemtype : worn === itemtype;
}

/** Whether a piece for a place lies in the pack. */
function isHeld(row: RecipeRow): boolean {
  const { itemtype = 0 } = row;
  return placeOf(row) > 0 && Item.fromTypeId(itemtype).isEquip && Logics.itemLogic.itemPack.countOf(itemtype) > 0;
}

const counted = (name: string, times: number): string => (times > 0 ? `${name} (${times})` : name);

/** A recipe by its product, with how many can be made; or several pieces of one rank, with how many are worn. */
export class RecipeRender extends RecipeRenderUI {
  override draw(): void {
    super.draw();
    const { id, param0, data } = this.dataSource;
    const { book, entry: { rows } } = data as ShownEntry;
    const [first] = rows;
    const isOne = !first.subgroupid;
    this.__imgSelect.visible = id === param0;
    this.__txt.innerHTML = isOne
      ? counted(book.rule(first, 'called')?.(first) ?? ItemUtils.getItemColorName(first.itemtype!), book.times(first))
      : `${first.subgroupname ?? ''} (${rows.filter((row) => isWorn(row, 'orBetter')).length}/${rows.length})`;
    this.__made.showItem(Item.fromTypeId(first.itemtype!), { notClickTips: true });
    this.__btnwarn.visible = rows.some((row) => book.waits(row));
    this.__using.visible = isOne && isWorn(first);
    this.__owned.visible = isOne && !this.__using.visible && isHeld(first);
    this.__txt.height = this.__using.visible || this.__owned.visible ? NAME.aboveStamp : NAME.height;
  }
}

/** A recipe among those of one entry, told by the place of its piece. */
export class RecipeKindRender extends RecipeKindRenderUI<ShownKind> {
  override draw(): void {
    super.draw();
    const { row, times, isChosen } = this.dataSource;
    const item = Item.fromTypeId(row.itemtype!);
    this.__item.showItem(item, { notClickTips: true });
    this.__imgSelect.visible = isChosen;
    this.__warn.visible = times > 0;
    this.__note.text = counted(item.typeData.equippositionname ?? item.name, times);
    this.__note.color = isWorn(row, 'orBetter') ? '#6bff1b' : '#fbf9e8';
  }
}
