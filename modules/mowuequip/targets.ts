import { type AnyPieces, anyPieces, askedText, typesAt, typesOf } from '#game/items/anyPieces';
import { EquipBaseStringTable as T } from '#game/items/EquipBaseStringTable';
import { ownGear } from '#game/items/gearOf';
import { growthRefusal, growthSteps, nextRow, withPiece } from '#game/items/growthSteps';
import type { Item } from '#game/items/Item';
import { type ItemTypeRow, itemTypes } from '#game/items/itemTables';
import { line } from '#game/items/lines/isMoWuEquip';
import { between } from '#game/items/places';
import { RecipeBook, type RecipeRow } from '#game/items/RecipeBook';
import { sparesFor } from '#game/items/spares';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { costs, type Refusal, shortOf, WORN } from '#game/shop/costs';

/** A rune that can be reached, and the one that becomes it. */
export interface Target extends RecipeRow {
  itemtype: number;
  position: number;
  source: number;
}

const { up } = growthSteps;
const rising = line.sets[0];
/** From here on the runes that are worn rise together. */
const TOGETHER_FROM = 4;

let known: readonly Target[] | undefined;
/** Every rune above the first of its place. */
const targets = (): readonly Target[] =>
  (known ??= between(rising).flatMap((position) =>
    typesAt(StringTable.EQUIP_RESOURCE[position]).flatMap((type, i, all): Target[] =>
      i === 0
        ? []
        : [
            {
              id: type,
              itemtype: type,
              position,
              source: all[i - 1],
              group: position,
              name: `Phù Văn ${itemTypes.row(all[0])?.equippositionname ?? ''}`,
            },
          ],
    ),
  ));

/** The lowest rank that is worn; 0 while a place is empty. */
function lowestWorn(): number {
  return Math.min(...between(line).map((position) => ownGear.worn(position)?.rank ?? 0));
}

/** The next step of each place is listed, and those behind it. Once all runes are good, only the present one and the next. */
export function isListed({ itemtype, position, source }: Target): boolean {
  const worn = ownGear.worn(position);
  const { rank = 0 } = itemTypes.row(itemtype) ?? {};
  if (lowestWorn() >= TOGETHER_FROM && rank > 0) return worn !== undefined && rank - (worn.rank ?? 0) >= 0 && rank - (worn.rank ?? 0) <= 1;
  return source === StringTable.EQUIP_RESOURCE[position] || (worn?.id ?? 0) >= source;
}

/** The rune that rises: the worn one, else one of the pack. */
export function risingFor({ position, source }: Target): Item | undefined {
  const worn = ownGear.piece(position);
  if (worn?.itemTypeId === source) return worn;
  const { itemPack } = Logics.itemLogic;
  return itemPack.countOf(source) ? itemPack.ofType(source)[0] : undefined;
}

const rowFor = ({ position, source }: Target): object | undefined => nextRow(up, position, withPiece(ownGear, itemTypes.row(source) as ItemTypeRow));
export const askedFor = (target: Target): AnyPieces | undefined => anyPieces(rowFor(target) ?? {});

/** What can pay for a rune, the least first. */
export function payersFor(target: Target): Item[] {
  const any = askedFor(target);
  return any ? sparesFor(any, risingFor(target)) : [];
}

function refusal(target: Target): Refusal | undefined {
  const { itemtype, position, source } = target;
  if (ownGear.worn(position)?.id === itemtype && !rowFor({ ...target, source: itemtype })) return 'Đã đạt cấp tối đa';
  if (!risingFor(target)) return { item: source, num: 1 };
  return growthRefusal<Refusal>(up, position, withPiece(ownGear, itemTypes.row(source) as ItemTypeRow), (next) => {
    const any = anyPieces(next);
    if (!any) return shortOf(costs(next));
    return payersFor(target).length < any.num ? T.upItemNoenough : undefined;
  });
}

/** Once all runes are good the server alone says what a lesser one costs. */
function isUnpriced(target: Target, grade: 'color' | 'rank'): boolean {
  const { [grade]: own = 0 } = itemTypes.row(target.source) ?? {};
  return lowestWorn() >= TOGETHER_FROM && own >= 1 && own <= TOGETHER_FROM;
}

/** Whoever has the rune may ask the server then. */
export const isForServer = (target: Target): boolean => isUnpriced(target, 'color') && risingFor(target) !== undefined;

/** The runes that can be reached, place by place. */
export const runes = new RecipeBook<Target>({
  rows: targets,
  shows: isListed,
  gate: refusal,
  times: () => 1,
  most: 1,
  waits: (target) => !askedFor(target) || !isUnpriced(target, 'rank'),
  price(target) {
    const any = askedFor(target);
    const [item] = any ? typesOf(any) : [];
    return [{ item: target.source, num: 1, stores: [WORN] }, ...(any ? [{ item, num: any.num, anyOf: typesOf(any) }] : costs(rowFor(target)))];
  },
  about(target) {
    const any = askedFor(target);
    return any ? askedText(any) : '';
  },
});

/** Where the player goes on: of the runes that can be reached now the one whose place has the poorest. */
export function firstTarget(): Target | undefined {
  const waiting = runes.groups.flatMap(({ entries }) => entries.flatMap(({ rows }) => rows)).filter((target) => runes.waits(target));
  return waiting.reduce<Target | undefined>((least, target) => (least && colourAt(least) <= colourAt(target) ? least : target), undefined);
}

const colourAt = ({ position }: Target): number => ownGear.worn(position)?.color ?? Infinity;
