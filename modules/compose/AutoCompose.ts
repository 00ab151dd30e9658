import { Common } from '#game/Common';
import { ItemEvents } from '#game/items/ItemEvents';
import type { RecipeBook } from '#game/items/RecipeBook';
import { itemTypes } from '#game/items/itemTables';
import { ORDINARY, piecesFor, RARER, type Recipe } from '#game/items/recipes';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { heldAmount } from '#game/shop/costs';
import { rankOf, STORES, wornRanks } from './composing';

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

/** Makes body gear out of lesser pieces as they come, while the player does something else and the assistant works. */
export class AutoCompose {
  private task = -1;

  constructor(private readonly book: RecipeBook) {}

  start(): void {
    const bus = Common.evtMgr;
    bus.listen(ItemEvents.ITEM_COUNT_CHANGE, this, (item) => { if (item?.isEquip) this.soon(); });
    bus.listen(ModuleEvent.hookSetChange, this, this.soon);
    bus.listen(ModuleEvent.smallhelperinfo, this, this.soon);
    bus.listen(ModuleEvent.onsetcomposelev, this, (kind: number) => this.turn(kind === 1 ? ORDINARY : RARER, true));
  }

  /** The ranks that can be made of a kind. */
  ranks(group: BodyGroup): number[] {
    return [...new Set(this.book.form.rows().filter((row) => row.group === group).map(rankOf))].sort((a, b) => a - b);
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
    for (const group of [ORDINARY, RARER] as const) {
      const choice = hookSet[settings[group].on] ? this.next(group, hookSet[settings[group].top]) : undefined;
      if (choice) return Logics.synthsisLogic.toSynthsis(choice.row.id, choice.row.itemtype!, choice.count);
    }
  }

  /** A piece that is wanted on the body, else as many as there can be of the lowest. */
  private next(group: BodyGroup, top: number): { row: Recipe; count: number } | undefined {
    const rows = this.book.groups.find(({ id }) => id === group)?.entries.flatMap((entry) => entry.rows) ?? [];
    const { itemLogic } = Logics;
    // In a full pack a new piece takes the cell of one that it is made of.
    const fits = (row: Recipe): boolean => itemLogic.checkPackageCount(1) || piecesFor(row).some((type) => itemLogic.itemPack.freeOf(type) > 0);
    const made = rows.filter((row) => rankOf(row) <= top && this.book.times(row) > 0 && fits(row));
    const wanted = [...made].sort((a, b) => a.itemtype! - b.itemtype!).find((row) => {
      const worn = itemLogic.itemEquip.get(itemTypes.row(row.itemtype!)?.equipposition ?? 0);
      return (worn?.rank ?? 0) < rankOf(row) && !heldAmount(row.itemtype!, STORES);
    });
    if (wanted) return { row: wanted, count: 1 };
    return made[0] && { row: made[0], count: Math.min(BATCH, this.book.times(made[0])) };
  }

  private soon(): void {
    if (this.task !== -1) return;
    this.task = Common.timMgr.setTimeout(this, () => {
      this.task = -1;
      this._composeBatch();
    }, EVERY_MS);
  }
}
