import { listOf, numbersFrom } from '#engine/counts';
import { StringTable } from '#game/data/StringTable';
import type { EquipLine, Places } from './EquipLine';
import { lineAt } from './equipLines';
import type { ClosedPlace } from './gates';
import type { Gear } from './growthSteps';
import { type ItemTypeRow, itemTypes } from './itemTables';

const none: ItemTypeRow = {};

/** The type that stands for an empty place: players see where to get it. */
export function firstPieceOf(position: number): number {
  const type = StringTable.EQUIP_RESOURCE[position];
  const { lowest = 0, orLowest = lowest } = lineAt(position) ?? {};
  return [type, type - lowest + orLowest].find((one) => itemTypes.row(one)) ?? firstTypes().get(position)?.type ?? type;
}

/** What a place is called. Not every piece of it says so. */
export const placeName = (position: number): string =>
  itemTypes.row(firstPieceOf(position))?.equippositionname || firstTypes().get(position)?.name || StringTable.EQUIP_POSITION_NAME[position];

interface First {
  type: number;
  /** The first that one of its pieces names. */
  name?: string;
}
/** By the table's rows: another one may load. */
const found = new WeakMap<readonly ItemTypeRow[], ReadonlyMap<number, First>>();

/** The first type of each place. */
function firstTypes(): ReadonlyMap<number, First> {
  const rows = itemTypes.rows();
  const known = found.get(rows);
  if (known) return known;
  const firsts = new Map<number, First>();
  for (const { id = 0, equipposition, equippositionname: name } of rows) {
    if (!equipposition) continue;
    const first = firsts.get(equipposition);
    if (!first) firsts.set(equipposition, { type: id, name });
    else first.name ||= name;
  }
  found.set(rows, firsts);
  return firsts;
}

const isAt = ({ first, last }: Places, position: number): boolean => position >= first && position <= last;

const known = new WeakMap<EquipLine, readonly Places[]>();

/** The places of each page that stand on no other; a line without pages has one. */
export function pagesOf(line: EquipLine): readonly Places[] {
  let made = known.get(line);
  if (!made) known.set(line, (made = read(line)));
  return made;
}

function read({ first, last, pages }: EquipLine): Places[] {
  if (!pages) return [{ first, last }];
  const { size, shared, first: from = first, last: to = shared && shared.first > from ? shared.first - 1 : last } = pages;
  return listOf(Math.floor((to - from + 1) / size), (page) => ({ first: from + size * page, last: from + size * (page + 1) - 1 }));
}

/** What a page shows: its own places, then those that all pages have, and those of another line. */
export function placesOn(line: EquipLine, page: number): number[] {
  return [pagesOf(line)[page], line.pages?.shared, line.pages?.beside?.(page)].flatMap((places) => (places ? between(places) : []));
}

/** The places that some page shows: of a line with pages not always all between its first and its last one. */
export const shownPlaces = (line: EquipLine): number[] => [
  ...new Set([line.pages?.shared, ...pagesOf(line)].flatMap((places) => (places ? between(places) : []))),
];

/** Whether a place that is not open to somebody yet is shown all the same. */
export function isInSight(position: number, gear: Gear): boolean {
  const { isHiddenWhileClosed: hides } = lineAt(position) ?? {};
  return hides === 'butNext' ? !placeRefusal(position - 1, gear) : !hides;
}

export const between = ({ first, last }: Places): number[] => numbersFrom(first, last);

/** Why a page is not open yet to the owner of the gear. */
export function pageRefusal(line: EquipLine, page: number, gear: Gear): string | undefined {
  const pages = pagesOf(line);
  return pages[page] && line.pages?.gate?.(gear, closed(pages, page, pages[page].first, gear));
}

/** An open place where nothing is worn. */
export const isVacant = (position: number, gear: Gear): boolean => !gear.worn(position) && !placeRefusal(position, gear);

/** Which pages are open to the gear's owner. */
export const openPages = (line: EquipLine, gear: Gear): boolean[] => pagesOf(line).map((_, page) => !pageRefusal(line, page, gear));

/** Whether a page has a tab already. */
export function isPageSeen(line: EquipLine, page: number, gear: Gear): boolean {
  const pages = pagesOf(line);
  return !line.pages?.unseen?.(gear, closed(pages, page, pages[page].first, gear));
}

/** Why a place is not open yet to the gear's owner: for the piece given, else for what is worn there. */
export function placeRefusal(position: number, gear: Gear, piece?: ItemTypeRow): string | undefined {
  const line = lineAt(position);
  if (!line?.gate && !line?.pages?.gate) return undefined;
  const pages = pagesOf(line);
  const page = line.pages ? pages.findIndex((places) => isAt(places, position)) : -1;
  const place = closed(pages, page, position, gear, piece);
  return (page >= 0 ? line.pages?.gate?.(gear, place) : undefined) ?? line.gate?.(gear, place);
}

function closed(pages: readonly Places[], page: number, position: number, gear: Gear, worn?: ItemTypeRow): ClosedPlace {
  const first = (): ItemTypeRow => itemTypes.row(firstPieceOf(position)) ?? none;
  return {
    position,
    page,
    own: pages[page],
    before: pages[page - 1],
    piece: worn ?? gear.worn(position) ?? first(),
    get first() {
      return first();
    },
    isWearing: worn !== undefined,
  };
}
