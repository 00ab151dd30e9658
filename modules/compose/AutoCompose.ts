import { Common } from '#game/Common';
import { Derived } from '#game/data/Derived';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import type { RecipeBook } from '#game/items/RecipeBook';
import { itemTypes } from '#game/items/itemTables';
import { ORDINARY, piecesFor, RARER, type Recipe } from '#game/items/recipes';
import { keepFor, stillWanted } from '#game/items/stillWanted';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { heldAmount } from '#game/shop/costs';
import { piecesHeld, rankOf, STORES, wornRanks } from './composing';

/** So many pieces in one request. */
const BATCH = 12;
/** What comes meanwhile is made together. */
const EVERY_MS = 3000;

/** Where the settings of automatic play keep whether a kind is made by itself, and up to which rank. */
export const settings = {
  [ORDINARY]: { on: 'autoComposeEquipC', top: 'selectedComposeCom' },
  [RARER]: { on: 'autoComposeEquipS', top: 'selectedComposeSpe' },
} as const;
export type BodyGroup = keyof typeof settings;
const groups = [ORDINARY, RARER] as const;

interface Choice {
  row: Recipe;
  count: number;
  /** What it is made of, where that must not be left to the server. */
  pieces?: readonly number[];
}

/** Makes body gear out of lesser pieces as they come, while the player does something else and the assistant works. */
export class AutoCompose {
  private task = -1;

  constructor(private readonly book: RecipeBook) {}

  /** The recipes that lead to something that the player may want. What nobody wants would only be melted again. */
  private readonly worthMaking = new Derived(() => {
    const { hookSet } = Logics.hookLogic;
    const worth = new Set<Recipe>();
    for (const group of groups) {
      const rows = this.rowsUpTo(group, hookSet[settings[group].on] ? hookSet[settings[group].top] : 0);
      // From the top down: a lesser piece is worth making where a better one is made of it.
      const taken = new Set<number>();
      for (const row of rows.reverse()) {
        if (!taken.has(row.itemtype!) && !stillWanted(Item.fromTypeId(row.itemtype!), this)) continue;
        worth.add(row);
        for (const type of piecesFor(row)) taken.add(type);
      }
    }
    return worth;
  });
  private readonly awaited = new Derived(() => new Set([...this.worthMaking.value].flatMap(piecesFor)));

  start(): void {
    keepFor(this, ({ itemTypeId }) => !Logics.commonLogic.isExpireHelper && this.awaited.value.has(itemTypeId));
    const bus = Common.evtMgr;
    bus.listen(ModuleEvent.hookSetChange, this, () => this.worthMaking.dataChanged());
    bus.listen(ItemEvents.ITEM_COUNT_CHANGE, this, (item) => { if (item?.isEquip) this.soon(); });
    bus.listen(ModuleEvent.hookSetChange, this, this.soon);
    bus.listen(ModuleEvent.smallhelperinfo, this, this.soon);
    bus.listen(ModuleEvent.onsetcomposelev, this, (kind: number) => this.turn(kind === 1 ? ORDINARY : RARER, true));
  }

  /** The ranks that can be made of a kind. */
  ranks(group: BodyGroup): number[] {
    return [...new Set(this.rowsUpTo(group).map(rankOf))];
  }

  private rowsUpTo(group: BodyGroup, top = Infinity): Recipe[] {
    return this.book.form.rows().filter((row) => row.group === group && rankOf(row) <= top).sort((a, b) => rankOf(a) - rankOf(b));
  }

  /** The next rank to aim for: the lowest that can be made above the lowest worn. */
  getNextLevByType(group: BodyGroup): number {
    const lowest = Math.min(...wornRanks(group));
    return this.ranks(group).find((rank) => rank > lowest) ?? lowest;
  }

  /** Switches a kind on, up to the rank that is aimed for, or off. */
  turn(group: BodyGroup, isOn: boolean): void {
    const { hookSet } = Logics.hookLogic;
    hookSet[settings[group].on] = Number(isOn);
    if (isOn) this.choose(group, this.getNextLevByType(group));
    else Logics.hookLogic.save();
  }

  choose(group: BodyGroup, rank: number): void {
    // Ranks that close a ten are not made of others.
    Logics.hookLogic.hookSet[settings[group].top] = rank % 10 ? rank : rank - 1;
    Logics.hookLogic.save();
  }

  /** One request: ordinary pieces first. */
  _composeBatch(): void {
    const { hookSet } = Logics.hookLogic;
    if (Logics.commonLogic.isExpireHelper) return;
    for (const group of groups) {
      const choice = hookSet[settings[group].on] ? this.next(group) : undefined;
      if (choice) return Logics.synthsisLogic.toSynthsis(choice.row.id, choice.row.itemtype!, choice.count, choice.pieces, false);
    }
  }

  /** A piece that is wanted on the body, else as many as there can be of the lowest. */
  private next(group: BodyGroup): Choice | undefined {
    const rows = this.book.groups.find(({ id }) => id === group)?.entries.flatMap((entry) => entry.rows) ?? [];
    const { itemLogic } = Logics;
    // In a full pack a new piece takes the cell of one that it is made of.
    const fits = (row: Recipe): boolean => itemLogic.checkPackageCount(1) || piecesFor(row).some((type) => itemLogic.itemPack.freeOf(type) > 0);
    const made = rows.filter((row) => this.worthMaking.value.has(row) && this.book.times(row) > 0 && fits(row)).flatMap((row) => this.choiceOf(row) ?? []);
    const wanted = [...made].sort((a, b) => a.row.itemtype! - b.row.itemtype!).find(({ row }) => {
      const worn = itemLogic.itemEquip.get(itemTypes.row(row.itemtype!)?.equipposition ?? 0);
      return (worn?.rank ?? 0) < rankOf(row) && !heldAmount(row.itemtype!, STORES);
    });
    return wanted ? { ...wanted, count: 1 } : made[0];
  }

  /** What can be made without a piece that the player may want himself. Where such pieces lie among the others, those that pay are named. */
  private choiceOf(row: Recipe): Choice | undefined {
    const held = piecesHeld(row);
    const free = held.filter((item) => !stillWanted(item, this));
    const [{ num }] = this.book.price(row);
    if (free.length < num) return undefined;
    if (free.length < held.length) return { row, count: 1, pieces: free.slice(0, num).map(({ id }) => id) };
    return { row, count: Math.min(BATCH, this.book.times(row)) };
  }

  private soon(): void {
    if (this.task !== -1) return;
    this.task = Common.timMgr.setTimeout(this, () => {
      this.task = -1;
      this._composeBatch();
    }, EVERY_MS);
  }
}
