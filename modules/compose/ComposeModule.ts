import { GameFunNumber } from '#game/data/GameFunNumber';
import { Derived } from '#game/data/Derived';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { CellMenus, registerPackActions } from '#game/items/packActions';
import { RecipeBook } from '#game/items/RecipeBook';
import type { Recipe } from '#game/items/recipes';
import { spareFirst } from '#game/items/stillWanted';
import { Logics } from '#game/Logics';
import { hub, type HubOpening, type HubPage } from '#game/module/hub';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { levels } from '#game/player/levels';
import { AutoCompose } from './AutoCompose';
import { ComposeStringTable as T } from './ComposeStringTable';
import { composing, piecesHeld, pillsBelow } from './composing';
import { displacing } from './displacing';
import { G } from './rules';
import type { Picking } from './ui/ComposeSelectDialog';

const { EQUIP_SYNTHESIS } = GameFunNumber;
/** The bubble that tells of EXP pills worth making, up to a level. */
const PILL_BUBBLE = 6;
const PILL_BUBBLE_UP_TO = 1000;
/** An ordinary piece is made of so many. */
export const CHOSEN = 3;

/** What a page of the window shows, and the product that it was opened for. */
export interface ComposePage {
  book: RecipeBook;
  product?: number;
}

/** The window in which things are made of others, and body gear that is made by itself. */
export class ComposeModule extends ModuleBase {
  protected override readonly icon = EQUIP_SYNTHESIS;

  readonly books = T.tabs.map((_, i) => new RecipeBook(composing(i + 1)));
  readonly auto = new AutoCompose(this.books[0]);
  readonly hub = hub(EQUIP_SYNTHESIS, [
    ...this.books.map((book, i): HubPage => ({
      fun: EQUIP_SYNTHESIS,
      name: T.tabs[i],
      page: 'compose.ComposeView',
      data: { book } satisfies ComposePage,
      when: () => book.groups.length > 0,
      dot: () => book.isWaiting,
    })),
    { fun: EQUIP_SYNTHESIS, name: T.displace, page: 'compose.DisplaceView', dot: () => displacing.book.isWaiting },
  ]);
  private readonly followed = new Followed<'chosen'>();
  private chosen: readonly number[] = [];
  private readonly byWorn = new Derived(() => this.readUpgrades());

  protected override newDay(): void {
    displacing.proxy.query();
    this.checkPills();
  }

  protected override registerUI(): void {
    this.hub.register('compose.ComposeDialog');
    registerPackActions(CellMenus.compose, (record) => {
      const { itemTypeId } = (record as { data: Item }).data;
      return [{ name: 'Hợp thành', run: () => DialogUtils.show(EQUIP_SYNTHESIS, Logics.synthsisLogic.checkEquipCanBeComposed(itemTypeId)) }];
    });
  }

  protected override registerEvent(): void {
    this.auto.start();
    Logics.synthsisLogic.composedOf = (typeId) => this.byWorn.value.get(typeId) ?? 0;
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, (item) => { if (item?.isExpMedecine()) this.soon(this.checkPills); });
    // How many pills may still be taken today, and what the next level asks for.
    for (const reason of [ModuleEvent.expitemusenum, ModuleEvent.vip_change, ModuleEvent.gmLevChange, ModuleEvent.player_attribute_level_change])
      this.listen(reason, () => this.soon(this.checkPills));
  }

  /** What the window is opened with for a product: the tab that makes it. */
  openingFor(product: number): HubOpening | undefined {
    const place = this.books.findIndex((book) => book.form.rows().some(({ itemtype }) => itemtype === product));
    return place < 0 ? undefined : { page: this.hub.pages[place], data: { book: this.books[place], product } satisfies ComposePage };
  }

  // ---- ordinary pieces are made of three that the player chooses

  /** The ids of the chosen pieces, as long as they are there. */
  get selectItems(): readonly number[] {
    this.followed.read('chosen');
    const { itemPack, itemStorage } = Logics.itemLogic;
    return this.chosen.filter((id) => itemPack.get(id) ?? itemStorage.get(id));
  }
  set selectItems(ids: readonly number[]) {
    this.chosen = ids.slice(0, CHOSEN);
    this.followed.changed('chosen');
  }

  /** The pieces that a recipe can be made of, the least first. */
  getPackageNeedItemsByPos(row: Recipe): Item[] {
    return piecesHeld(row);
  }

  /** What the dialog for picking shows of a recipe. */
  pickingFor(row: Recipe): Picking {
    const { getPackageNeedItemsByPos } = this;
    return {
      most: CHOSEN,
      get picked() { return composeModule.selectItems; },
      set picked(ids) { composeModule.selectItems = ids; },
      pieces: () => getPackageNeedItemsByPos(row),
    };
  }

  /** Puts in as many as are missing, first those that the player has no other use for. */
  quickPutIn(row: Recipe): void {
    this.selectItems = [...this.selectItems, ...this.quickPicks(row)];
  }

  /** What that would add to those that are chosen. */
  quickPicks(row: Recipe): number[] {
    const others = this.getPackageNeedItemsByPos(row).filter(({ id }) => !this.selectItems.includes(id));
    return spareFirst(others, this.auto).slice(0, CHOSEN - this.selectItems.length).map(({ id }) => id);
  }

  // ---- what others want to know

  /** What worn treasures and spears can become now, by their type. */
  private readUpgrades(): Map<number, number> {
    const [gear] = this.books;
    const rows = gear.groups.filter(({ id }) => id === G.treasures || id === G.spear).flatMap(({ entries }) => entries.flatMap((entry) => entry.rows));
    const found = new Map<number, number>();
    for (const row of rows) if (gear.times(row) > 0) for (const { item } of gear.price(row)) if (!found.has(item)) found.set(item, row.itemtype!);
    return found;
  }

  /** Whether the pills that can be made would bring the next level. */
  private checkPills(): void {
    const { commonLogic, itemLogic } = Logics;
    const { level, exp } = Game.player;
    const [own, before, second] = pillsBelow();
    const made = Math.floor((before.held + Math.floor(second.held / 10)) / 10);
    const isWorth = made > 0 && made * own.exp >= (levels.row(level)?.exp ?? Infinity) - exp;
    commonLogic.setCommonBubbleChange(PILL_BUBBLE, isWorth && level <= PILL_BUBBLE_UP_TO && !itemLogic.getExpUseOverLimit());
  }
}

export const composeModule = new ComposeModule();
