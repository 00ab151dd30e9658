import { assign } from '#engine/assign';
import type { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Item } from '#game/items/Item';
import { ItemUtils } from '#game/items/ItemUtils';
import type { RecipeBook, RecipeEntry, RecipeRow } from '#game/items/RecipeBook';
import { Logics } from '#game/Logics';
import { heldColor, heldFor } from '#game/shop/costs';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import type { ItemList } from '#game/ui/ItemList';
import { showReady } from '#game/ui/buttonLooks';
import type { TreeList } from '#game/ui/TreeList';
import type { ViewBase } from '#game/ui/ViewBase';
import { type AmountControls, AmountPicker } from '../buy/AmountPicker';
import { shortAmount, shortPrice, UNIT } from '../cell/shortAmount';
import { fillTree } from '../fillTree';
import { type Heading, LineGroupRender } from '../LineGroupRender';
import { RecipeKindRender, RecipeRender, type ShownEntry, type ShownKind } from './cells';

type Place = 1 | 2 | 3 | 4;
/** What the layout piece `RecipePage` has. */
type Page = ViewBase & AmountControls & Record<'__name' | '__lbldesc' | `__need${Place}`, HTMLDivCustom> & Record<'__icon' | `__icon${Place}`, ItemIconRender>
  & Record<'__amount' | '__warning' | '__none' | `__suo${Place}`, Sprite> & { __tree: TreeList; __kinds: ItemList; __btnSyn: Button };

const places = [1, 2, 3, 4] as const;
/** The button rests so long after a press. */
const REST_MS = 500;

/**
 * The page on which things are made of others: recipes in a tree, what the chosen one makes and takes, the amount, and the button.
 * A page is its layout (the piece `RecipePage`), its book and what is special about it. One without anything special is
 * `common.RecipeView`.
 *
 *     export class ValdorSynthesisView extends recipePage(ValdorSynthesisViewUI) { protected get book() { return valdorModule.making; } }
 */
export function recipePage<Look extends Page>(Layout: abstract new () => Look) {
  abstract class RecipePage extends (Layout as abstract new () => Page) {
    protected abstract readonly book: RecipeBook<RecipeRow>;
    /** The recipe in view. */
    protected row: RecipeRow | undefined;
    protected readonly amount = new AmountPicker(
      this,
      () => this.keepDrawn(this.showNeeds),
      () => Logics.messageLogic.showSystemTips('Đã đạt số lượng tối đa'),
    );
    private readonly kinds = this.__kinds.of<ShownKind>(RecipeKindRender, 'selectable');
    private readonly entries = new Map<string, ShownEntry>();

    protected override onAwake(): void {
      super.onAwake();
      assign(this.__tree, { groupRender: LineGroupRender, itemRender: RecipeRender });
      this.__tree.list.spaceY = 4;
      this.kinds.pressHandler = (index: number) => {
        const { row } = this.kinds.array[index];
        // The amount that he has chosen for it stays.
        if (row !== this.row) this.choose(row);
      };
    }

    protected override onEnable(): void {
      super.onEnable();
      this.row = undefined;
      this.whileShown(this.amount.open());
      this.whileShown(() => { this.__btnSyn.disabled = false; });
      this.hear(this.__tree, Events.change, this.onEntry);
      this.onClick(this.__btnSyn, this.press);
      this.keepDrawn(this.fillTree);
      this.show(this.asked);
    }

    /** Shows how something is made; without it, or where no recipe for it is shown, what can be made now. */
    show(itemType = 0): void {
      const entries = this.book.groups.flatMap(({ entries: own }, group) => own.map(({ rows }, place) => ({ rows, group, place })));
      const found =
        entries.find(({ rows }) => rows.some((row) => row.itemtype === itemType)) ??
        entries.find(({ rows }) => rows.some((row) => this.book.waits(row))) ??
        entries[0];
      if (found) this.__tree.selectedLocation(found.group, found.place);
      this.choose(found?.rows.find((row) => row.itemtype === itemType) ?? this.firstOf(found?.rows));
    }

    /** The product that the page was opened for. */
    protected get asked(): number | undefined {
      return undefined;
    }

    /** Makes what is in view, or tells why not. */
    protected make(row: RecipeRow): boolean {
      return this.book.make(row, this.amount.amount);
    }

    /** Another recipe is in view. */
    protected choose(row: RecipeRow | undefined): void {
      this.row = row;
      this.amount.amount = 1;
      this.keepDrawn(this.showRecipe);
    }

    private fillTree(): void {
      const { book } = this;
      fillTree(this.__tree, book.groups.map((group) => ({
        data: { name: group.name, waits: book.waitsIn(group) } satisfies Heading,
        items: group.entries.map((entry) => {
          let shown = this.entries.get(entry.id);
          if (!shown) this.entries.set(entry.id, (shown = { entry, book }));
          return shown;
        }),
      })));
      this.callLater(this.leaveUnlisted);
    }

    /** What is listed no more goes out of view. */
    private leaveUnlisted(): void {
      const { book, row } = this;
      if (row && !this.entryOf(row)) this.show(book.rule(row, 'goesOn')?.(row)?.itemtype);
    }

    private entryOf(row: RecipeRow): RecipeEntry | undefined {
      return this.book.groups.flatMap(({ entries }) => entries).find(({ rows }) => rows.includes(row));
    }

    private onEntry(): void {
      const entry = this.__tree.selectedItem?.data as ShownEntry | undefined;
      // A group that has just been opened leaves the recipe as it was.
      if (entry && !entry.entry.rows.includes(this.row!)) this.choose(this.firstOf(entry.entry.rows));
    }

    /** The recipe of an entry that comes into view with it. */
    protected firstOf(rows: readonly RecipeRow[] = []): RecipeRow | undefined {
      return rows.find((row) => this.book.waits(row)) ?? rows[0];
    }

    private press(): void {
      if (!this.row || !this.make(this.row)) return;
      this.__btnSyn.disabled = true;
      this.after(REST_MS, () => { this.__btnSyn.disabled = false; });
    }

    protected showRecipe(): void {
      const { book, row } = this;
      const entry = row && this.entryOf(row);
      this.kinds.array = row?.subgroupid && entry ? entry.rows.map((one) => ({ row: one, times: book.times(one), isChosen: one === row })) : [];
      for (const part of [this.__icon, this.__btnSyn]) part.visible = row !== undefined;
      this.__amount.visible = row !== undefined && book.rule(row, 'most') !== 1;
      this.__none.visible = !row;
      this.__name.innerHTML = row ? ItemUtils.getItemColorName(row.itemtype!) : '';
      this.__lbldesc.innerHTML = row ? (book.rule(row, 'about')?.(row) || (row.desc ?? '')) : '';
      this.__warning.visible = row !== undefined && book.waits(row);
      showReady(this.__btnSyn, row !== undefined && book.times(row) > 0);
      if (row) this.__icon.showItem(Item.fromTypeId(row.itemtype!), { isShowUpTag: Logics.itemLogic.checkEquip(Item.fromTypeId(row.itemtype!)) });
      this.amount.most = row ? book.times(row) : 0;
      this.showNeeds();
    }

    protected showNeeds(): void {
      const price = this.row ? this.book.price(this.row) : [];
      for (const n of places) {
        const cost = price[n - 1];
        const [cell, text] = [this[`__icon${n}`], this[`__need${n}`]];
        cell.visible = cost !== undefined;
        this[`__suo${n}`].visible = !cost && this.row !== undefined;
        text.text = '';
        if (!cost) continue;
        const [held, needed] = [heldFor(cost), cost.num * this.amount.amount];
        cell.showItem(Item.fromTypeId(cost.item), { amount: 1 });
        cell.icon.gray = false;
        text.text = `${shortAmount(held, UNIT)}/${shortPrice(needed, UNIT)}`;
        text.color = heldColor(held, needed);
      }
    }
  }
  return RecipePage as abstract new () => Look & RecipePage;
}
