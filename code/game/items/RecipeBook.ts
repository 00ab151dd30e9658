import { Derived } from '#game/data/Derived';
import { Logics } from '#game/Logics';
import { can, type Cost, isMoney, type Refusal, shortOf, timesPayable } from '#game/shop/costs';
import { itemTypes } from './itemTables';
import { priceOf, type Recipe, recipes } from './recipes';
import { storeOf } from './stores';

/** What recipes of any table have. */
export interface RecipeRow {
  id: number;
  group: number;
  itemtype?: number;
  name?: string;
  subgroupid?: number;
  subgroupname?: string;
  param0?: string;
  desc?: string;
}

/** What holds for recipes. Each rule has its usual answer. */
interface RecipeRules<Row extends RecipeRow = Recipe> {
  /** Whether one is shown now. */
  shows?(row: Row): boolean;
  /** Why one cannot be made, whatever it costs. */
  gate?(row: Row): Refusal | undefined;
  price?(row: Row): readonly Cost[];
  /** How many it gives, where the price alone does not say it. */
  times?(row: Row): number;
  /** So many at a time at the most. */
  most?: number;
  /** A worn piece becomes its product, which needs no room in the pack then. */
  isInPlace?: boolean;
  /** Whether it has a red dot when it can be made. */
  waits?(row: Row): boolean;
  /** What comes into view once it is listed no more: what its product can become, for one. Else what can be made now. */
  goesOn?(row: Row): Row | undefined;
  /** What it is called in the list, where that is not its product. */
  called?(row: Row): string;
  /** What a player should know of it, as rich text. */
  about?(row: Row): string;
  /** Asks the server. */
  make?(row: Row, count: number): void;
  /** Said when materials are missing; null: the player sees where to get the first of them. */
  short?: string | null;
}

/** Where something is made, and what holds there. */
export interface RecipeForm<Row extends RecipeRow = Recipe> extends RecipeRules<Row> {
  /** All it may list, those of a group together. */
  rows(): readonly Row[];
  /** What is different for single groups. */
  groups?: Readonly<Record<number, RecipeRules<Row> | undefined>>;
}

/** Recipes that stand under one entry of the list: mostly one alone. */
export interface RecipeEntry<Row extends RecipeRow = RecipeRow> {
  id: string;
  rows: readonly Row[];
}

interface RecipeGroup<Row extends RecipeRow = RecipeRow> {
  id: number;
  name: string;
  entries: readonly RecipeEntry<Row>[];
}

const MOST = 9999;

/** The recipes of the common table with their groups from `first` to `last`, in the order in which they are shown. */
export function recipesOf(first: number, last: number): readonly Recipe[] {
  const all = recipes.rows();
  const known = chosen.get(all) ?? {};
  chosen.set(all, known);
  return (known[`${first}-${last}`] ??= all
    .filter(({ group }) => group >= first && group <= last)
    .sort((a, b) => a.group - b.group || (a.rank ?? 0) - (b.rank ?? 0)));
}

const chosen = new WeakMap<readonly Recipe[], Record<string, readonly Recipe[]>>();

/**
 * What can be made in one place, and how many of each: worked out again for a recipe only when something that it takes has changed.
 *
 *     readonly making = new RecipeBook({ rows: () => recipesOf(101, 199), shows: (row) => isNextRank(row), most: 1 });
 *     { name: 'Chế Tạo', page: 'common.RecipeView', data: valdorModule.making }
 */
export class RecipeBook<Row extends RecipeRow = Recipe> {
  private readonly counts = new Map<Row, Derived<number>>();
  private readonly entries = new Map<string, RecipeEntry<Row>>();
  private readonly listed = new Derived(() => this.list());

  constructor(readonly form: RecipeForm<Row>) {}

  /** What the player sees now. */
  get groups(): readonly RecipeGroup<Row>[] {
    return this.listed.value;
  }

  rule<Name extends keyof RecipeRules<Row>>(row: Row, name: Name): RecipeRules<Row>[Name] {
    return this.form.groups?.[row.group]?.[name] ?? this.form[name];
  }

  price(row: Row): readonly Cost[] {
    return this.rule(row, 'price')?.(row) ?? priceOf(row as unknown as Recipe);
  }

  /** How many can be made now. */
  times(row: Row): number {
    let count = this.counts.get(row);
    if (!count) this.counts.set(row, (count = new Derived(() => this.count(row))));
    return count.value;
  }

  private count(row: Row): number {
    if (this.rule(row, 'gate')?.(row) !== undefined) return 0;
    return this.rule(row, 'times')?.(row) ?? timesPayable(this.price(row), this.rule(row, 'most') ?? MOST);
  }

  refusal(row: Row): Refusal | undefined {
    if (this.times(row) > 0) return undefined;
    const short = this.rule(row, 'short');
    return this.rule(row, 'gate')?.(row) ?? (short === null ? shortOf(this.price(row)) : short) ?? 'Không đủ nguyên liệu';
  }

  /** Whether it has a red dot. */
  waits(row: Row): boolean {
    return this.times(row) > 0 && (this.rule(row, 'waits')?.(row) ?? true);
  }

  /** Whether anything in a group has one. */
  waitsIn({ entries }: RecipeGroup<Row>): boolean {
    return entries.some(({ rows }) => rows.some((row) => this.waits(row)));
  }

  /** Whether anything here has one. */
  get isWaiting(): boolean {
    return this.groups.some((group) => this.waitsIn(group));
  }

  /** Makes some, or tells why not. */
  make(row: Row, count = 1): boolean {
    if (this.takesCell(row) && !Logics.itemLogic.checkPackageCount(1, 'tell')) return false;
    if (!can(this.refusal(row), 'tell')) return false;
    const make = this.rule(row, 'make');
    if (make) make(row, count);
    else Logics.synthsisLogic.toSynthsis(row.id, row.itemtype!, count);
    return true;
  }

  /** In a store of its own line a piece takes the place of those that it is made of. */
  private takesCell(row: Row): boolean {
    return !storeOf(row.itemtype ?? 0) && !this.rule(row, 'isInPlace');
  }

  private list(): RecipeGroup<Row>[] {
    const groups = new Map<number, { name: string; entries: Map<string, Row[]> }>();
    for (const row of this.form.rows()) {
      const { group, name = '', subgroupid } = row;
      if (!groups.has(group)) groups.set(group, { name, entries: new Map() });
      if (!this.isWhole(row) || this.rule(row, 'shows')?.(row) === false) continue;
      const { entries } = groups.get(group)!;
      const id = subgroupid ? `${group}/${subgroupid}` : String(row.id);
      entries.set(id, [...(entries.get(id) ?? []), row]);
    }
    return [...groups].flatMap(([id, { name, entries }]) =>
      entries.size ? [{ id, name, entries: [...entries].map(([key, rows]) => this.entry(key, rows)) }] : [],
    );
  }

  /** An entry stays the same one, so that the choice stays with it. */
  private entry(id: string, rows: readonly Row[]): RecipeEntry<Row> {
    let entry = this.entries.get(id);
    if (!entry) this.entries.set(id, (entry = { id, rows }));
    entry.rows = rows;
    return entry;
  }

  /** What it makes and takes exists. */
  private isWhole(row: Row): boolean {
    return itemTypes.row(row.itemtype ?? 0) !== undefined && this.price(row).every(({ item }) => isMoney(item) || itemTypes.row(item));
  }
}
