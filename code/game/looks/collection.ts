import { type Gain, gainsOf } from '#game/data/gains';
import type { Table } from '#game/data/table';
import type { Gear } from '#game/items/growthSteps';
import { ItemResource } from '#game/items/ItemResource';
import { type Cost, costs } from '#game/shop/costs';

/** What a player has of one that he owns. */
export interface Owned {
  star: number;
  /** Points towards the next star, where one try does not bring it. */
  process?: number;
}

const TOPS = { stars: 'Đã đạt Max Sao', levels: 'Đã đạt cấp tối đa', grades: 'Đã đạt bậc cao nhất' } as const;
/** Said where nothing is left to raise. */
export const atTop = ({ grows = 'stars' }: Pick<CollectionForm, 'grows'>): string => TOPS[grows];

/**
 * Things that players collect, raise by stars and wear: one description a kind. The client's `Collected` and the local server
 * (`sandbox/server/collected.ts`) both go by it, so it names no screen and asks no logic when it is made.
 *
 *     export const titles: CollectionForm<TitleRow, OwnedTitle> = {
 *       rows: title, steps: titleStars, key: (id, star) => 10 * id + star, isWorn: ({ equip }) => equip,
 *       listed: ({ notice }, isOwned) => isOwned || Boolean(notice),
 *     };
 */
export interface CollectionForm<Row extends { id: number } = { id: number }, Own extends Owned = Owned> {
  /** All there are. */
  rows: Table<Row>;
  /** The colour of its name, where that is not the row's `type`. */
  colour?(row: Row): number | undefined;
  /** Its name, where that is not the row's `name`. */
  called?(row: Row): string | undefined;
  /** The small picture beside its name, where that is not the row's `tagnames`. */
  tag?(row: Row): string | undefined;
  /** What each star costs and brings; star 0 is owning it. Left out for what has no stars, a function where each has a table of its own. */
  steps?: Table<object> | ((id: number) => Table<object> | undefined);
  /** What it is told to have reached at its top, if not its stars. */
  grows?: keyof typeof TOPS;
  /** The number of a star's row there; else 100 x id + star. */
  key?(id: number, star: number): number;
  /** The column of its steps with an item that only names the silver they cost. */
  silver?: string;
  /** The star that owning it brings, and at whose row its price stands; else 0. */
  from?(row: Row): number | undefined;
  /** The points that complete a star, where each try brings some of them; its row is given. */
  points?(step: object): number;
  /** What breaking through to a star costs besides, once its points are complete; other stars come by themselves then. */
  breaks?(step: object): readonly Cost[];
  /** What else a star asks for besides its price. */
  refusal?(id: number, step: object, gear: Gear): string | undefined;
  /** Whoever asks for it has it. */
  isFree?(id: number): boolean;
  /** Its table may name no price: the server is asked, which has one of its own. No dot calls there. */
  mayHidePrice?: true;
  /** The last star; else the last one that has a row. */
  top?(row: Row): number | undefined;
  /** Whether players see it; `ownOf` tells of the others. What is not listed has no red dot either. */
  listed?(row: Row, isOwned: boolean, ownOf: (id: number) => Own | undefined): boolean;
  /** Of those with the same place one is worn; all have one place when nothing is said. */
  place?(id: number): number;
  isWorn?(own: Own): boolean;
  /** The first star at which it can be worn. */
  wearFrom?(row: Row): number | undefined;
  /** What a star brings; else what its row says. */
  brings?(id: number, star: number): readonly Gain[];
  /** What one that is owned adds, where that is more than its star brings; `ownOf` tells of the others. */
  adds?(add: (type: number, value: number) => void, id: number, own: Own, ownOf: (id: number) => Own | undefined): void;
}

/** Where those with five stars are legends: owning one brings two. */
export const legendStar = (top: number | undefined): number => (top === 5 ? 2 : 0);

export const NOT_OWNED = 'Vui lòng kích hoạt trước';

/** The row of a star: what it costs to reach it, and what it brings. */
export function stepOf<Row extends { id: number }, Own extends Owned>({ steps, key }: CollectionForm<Row, Own>, id: number, star: number): object | undefined {
  const table = typeof steps === 'function' ? steps(id) : steps;
  return table?.row(key ? key(id, star) : 100 * id + star);
}

/** The last star of one. */
export function topOf<Row extends { id: number }, Own extends Owned>(form: CollectionForm<Row, Own>, row: Row): number {
  const told = form.top?.(row);
  if (told !== undefined) return told;
  let star = 0;
  while (stepOf(form, row.id, star + 1)) star++;
  return star;
}

/** The last star of those whose rows stand ten by ten: the one behind the ninth is the next one's first. */
export function lastOfTen(steps: Table<object>, id: number): number {
  let star = 0;
  while (star < 9 && steps.row(10 * id + star + 1)) star++;
  return star;
}

/** The row of what comes next for one: its next star, or owning it. Nothing at the top. */
export function nextStep<Row extends { id: number }, Own extends Owned>(form: CollectionForm<Row, Own>, id: number, own: Own | undefined): object | undefined {
  const row = form.rows.row(id);
  const first = firstStar(form, id);
  if (!own) return stepOf(form, id, first);
  const top = row && form.top?.(row);
  return top !== undefined && own.star >= top ? undefined : stepOf(form, id, Math.max(own.star, first) + 1);
}

/** Whether the points of the next star are complete, and only its break is missing. */
export function isDue<Row extends { id: number }, Own extends Owned>(form: CollectionForm<Row, Own>, id: number, own: Own | undefined): boolean {
  const next = own && form.breaks && nextStep(form, id, own);
  return Boolean(next && form.breaks!(next).length && (own.process ?? 0) >= (form.points?.(next) ?? 0));
}

/** What comes next for one costs: owning it, a try, a star, or breaking through to it. */
export function priceOf<Row extends { id: number }, Own extends Owned>(form: CollectionForm<Row, Own>, id: number, own: Own | undefined): readonly Cost[] {
  const next = nextStep(form, id, own);
  const named = form.silver && (next as Readonly<Record<string, unknown>> | undefined)?.[form.silver];
  const price = named ? costs(next).map((cost) => (cost.item === named ? { ...cost, purse: ItemResource.SPECIAL_EMONEY2 } : cost)) : costs(next);
  return next && isDue(form, id, own) ? [...form.breaks!(next), ...price] : price;
}

/** The star that owning one brings. */
export function firstStar<Row extends { id: number }, Own extends Owned>(form: CollectionForm<Row, Own>, id: number): number {
  const row = form.rows.row(id);
  return (row && form.from?.(row)) ?? 0;
}

/** Why one cannot be worn, whoever asks. */
export function wearRefusal<Row extends { id: number }, Own extends Owned>(
  form: CollectionForm<Row, Own>,
  id: number,
  own: Own | undefined,
): string | undefined {
  const row = form.rows.row(id);
  if (!row || !own) return NOT_OWNED;
  const from = form.wearFrom?.(row) ?? 0;
  return own.star < from ? `Hóa Hình này đạt ${from} Sao có thể Ảo Hóa` : undefined;
}

/** Adds all that one brings to whoever sums up. */
export function addGains<Row extends { id: number }, Own extends Owned>(
  form: CollectionForm<Row, Own>,
  id: number,
  own: Own,
  add: (type: number, value: number) => void,
  ownOf: (id: number) => Own | undefined = () => undefined,
): void {
  if (form.adds) form.adds(add, id, own, ownOf);
  else for (const [type, value] of broughtBy(form, id, own.star)) add(type, value);
}

/** What a star brings. */
export function broughtBy<Row extends { id: number }, Own extends Owned>(form: CollectionForm<Row, Own>, id: number, star: number): readonly Gain[] {
  return form.brings?.(id, star) ?? gainsOf(stepOf(form, id, star));
}

/** What a step costs when another item makes up for what is missing: so many for each. Nothing where its row names none. */
export function madeUp(step: object | undefined, held: (item: number) => number): readonly Cost[] | undefined {
  const [price] = costs(step);
  const {
    replaceitem,
    replaceitemnum = 1,
    replacenum = replaceitemnum,
  } = (step ?? {}) as { replaceitem?: number; replaceitemnum?: number; replacenum?: number };
  if (!price || !replaceitem) return undefined;
  const own = Math.min(price.num, held(price.item));
  return [{ ...price, num: own }, { item: replaceitem, num: (price.num - own) * replacenum }].filter(({ num }) => num > 0);
}
