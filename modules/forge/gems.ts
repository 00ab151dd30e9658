import { listOf } from '#engine/counts';
import { realmName } from '#game/actors/actorTables';
import type { Gain } from '#game/data/gains';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { maybeNum, num, type RowOf, table, text } from '#game/data/table';
import { mainAttribute } from '#game/items/equipLines';
import { gemTypes, getGemId } from '#game/items/gemPlaces';
import { ItemPosition } from '#game/items/ItemPosition';
import type { Refusal } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { ForgeStringTable as T } from './ForgeStringTable';

type GemRow = RowOf<typeof gemTypes>;
/** The pages of gems. */
export const gemPages = table('gemstoneopen', { id: num, name: text, openlev: maybeNum, gemtype: num, gemnum: num });
const gemSuits = table('gemstonesuit', { id: num });

const { PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE } = PropertyEnum;
const SMALL_KINDS: Readonly<Record<number, number>> = { [PROPERTY_ATK]: 101, [PROPERTY_PHYDEF]: 102, [PROPERTY_LIFE]: 103 };
const LAST_SMALL_KIND = 103;
export const PLACES = 12;
export const TIERS = [1, 2, 3] as const;
export const lockItem = 980_000_775;
/** Lock items that open a slot, from the second on. */
export const lockPrices = [0, 0, 0, 1, 2, 4, 8];
/** Slots that open with a page: the fifth with the second, the sixth with the third. */
const pageOfSlot: Readonly<Record<number, number>> = { 5: 2, 6: 3 };

export interface SetGem {
  id: number;
  level: number;
}

/** All gems of a player: set ones by their place, loose ones by their id, and the open slots of each piece, a bit each. */
export interface GemState {
  readonly set: Readonly<Record<number, SetGem | undefined>>;
  readonly pack: Readonly<Record<number, number>>;
  readonly masks: readonly number[];
}

/** With the realm that the player has reached: pages ask for one. */
export interface OwnGems extends GemState {
  readonly realm: number;
}

export const kindOf = (id: number): number => Math.floor(id / 10_000);
export const isPageGem = (id: number): boolean => kindOf(id) > LAST_SMALL_KIND;
/** What the server calls a set gem: its level is the end of its number. The row of a page's gem is always that of the first. */
export const gemOf = (id: number): SetGem => ({ id: isPageGem(id) ? 10_000 * kindOf(id) + 1 : id, level: id % 10_000 });
/** A small gem goes as far as the table; a page's own has no last level. */
export const isAtTop = ({ id }: SetGem): boolean => !isPageGem(id) && !gemTypes.row(id + 1);
export const firstOf = (kind: number): GemRow | undefined => gemTypes.row(10_000 * kind + 1);
const tabOf = (place: number): number => Math.floor(place / 10_000);
export const pieceOf = (place: number): number => Math.floor((place % 10_000) / 100);
export const slotOf = (place: number): number => place % 100;
export const smallSlots = ({ gemnum }: { gemnum: number }): number[] => listOf(gemnum, (i) => i + 2);

/** The kind of gem that a place takes: small ones by what the piece is there for. */
export function kindAt(place: number): number {
  if (slotOf(place) === 1) return gemPages.row(tabOf(place))?.gemtype ?? 0;
  return SMALL_KINDS[mainAttribute(ItemPosition.ITEMPOSITION_WRISTBANDS + pieceOf(place) - 1)];
}

/** Pieces that have the gem of a page. */
export const pageGems = (gems: GemState, tab: number, level = 1): number =>
  listOf(PLACES, (i) => gems.set[getGemId(tab, i + 1, 1)]).filter((gem) => gem && gem.level >= level).length;

/** Whether an item is the gem of a page of which there are twelve already, set and loose ones together. */
export function hasAllOf(gems: GemState, item: number): boolean {
  const gem = gemTypes.rows().find(({ showid }) => showid === item);
  const page = gem && gemPages.rows().find(({ gemtype }) => gemtype === kindOf(gem.id));
  return gem !== undefined && page !== undefined && pageGems(gems, page.id) + (gems.pack[gem.id] ?? 0) >= PLACES;
}

/** Why a page is not open yet. The first always is. */
export function pageRefusal(gems: OwnGems, tab: number): string | undefined {
  const [page, before] = [gemPages.row(tab), gemPages.row(tab - 1)];
  if (!page || !before) return undefined;
  if (pageGems(gems, before.id) < PLACES) return T.pageBefore.replace('%1', before.name);
  const { name, openlev = 0 } = page;
  return gems.realm < openlev ? StringUtils.format(T.realm, name, realmName(openlev)) : undefined;
}

export const isOpen = (gems: GemState, place: number): boolean =>
  slotOf(place) <= 2 || Boolean((gems.masks[pieceOf(place) - 1] ?? 0) & (1 << (slotOf(place) - 1)));

/** Why a locked slot cannot be opened. */
export function unlockRefusal(gems: OwnGems, place: number): string | undefined {
  const page = pageOfSlot[slotOf(place)];
  return page && pageRefusal(gems, page) ? T.slotPage.replace('%1', gemPages.row(page)?.name ?? '') : undefined;
}

/** The best loose gem of a kind. */
export function bestOf(gems: GemState, kind: number): number {
  return Math.max(0, ...Object.keys(gems.pack).map(Number).filter((id) => kindOf(id) === kind && gems.pack[id] > 0));
}

/** A page's gem stands among small ones: one of their places in the piece is still empty. */
function lacksSmall(gems: GemState, place: number): boolean {
  const page = gemPages.row(tabOf(place));
  return !page || smallSlots(page).some((slot) => !gems.set[getGemId(1, pieceOf(place), slot)]);
}

const lacking = (kind: number): Refusal => ({ item: firstOf(kind)?.showid ?? 0, num: 1 });

/** Why a place takes no gem now: the one given, or the best there is. */
export function inlayRefusal(gems: OwnGems, place: number, id = bestOf(gems, kindAt(place))): Refusal | undefined {
  if (!isOpen(gems, place)) return T.locked;
  if (slotOf(place) === 1) {
    const tab = tabOf(place);
    const refusal = pageRefusal(gems, tab);
    if (refusal) return refusal;
    if (lacksSmall(gems, place)) return T.smallFirst;
  }
  if (!id) return lacking(kindAt(place));
  if (kindOf(id) !== kindAt(place)) return T.wrongKind;
  return gems.pack[id] > 0 ? undefined : lacking(kindAt(place));
}

/** Why a set gem cannot be raised. */
export function upgradeRefusal(gems: GemState, place: number): Refusal | undefined {
  const gem = gems.set[place];
  if (!gem) return T.empty;
  if (isAtTop(gem)) return T.gemTop;
  const kind = kindOf(gem.id);
  if (isPageGem(gem.id)) {
    if (gem.level === 1 && pageGems(gems, tabOf(place)) < PLACES) return T.allFirst.replace('%1', gemPages.row(tabOf(place))?.name ?? '');
    if (lacksSmall(gems, place)) return T.smallFirst;
    return bestOf(gems, kind) ? undefined : lacking(kind);
  }
  return priceOfUpgrade(gems, place) ? undefined : lacking(kind);
}

/** The loose gems that raise a set one, none above its own level; nothing when they are not enough. */
export function priceOfUpgrade({ pack, set }: GemState, place: number): [id: number, amount: number][] | undefined {
  const gem = set[place];
  if (!gem) return undefined;
  if (isPageGem(gem.id)) return pack[gem.id] > 0 ? [[gem.id, 1]] : undefined;
  let missing = (gemTypes.row(gem.id + 1)?.synthesis ?? Infinity) - (gemTypes.row(gem.id)?.synthesis ?? 0);
  const price: [number, number][] = [];
  // The large ones first. Where smaller ones do not come out even, one more of the larger pays for all of them.
  let rounded: typeof price | undefined;
  for (let id = gem.id; missing > 0 && id % 10_000 > 0; id--) {
    const { synthesis: worth = 0 } = gemTypes.row(id) ?? {};
    const held = worth > 0 ? (pack[id] ?? 0) : 0;
    const amount = held && Math.min(held, Math.floor(missing / worth));
    if (held > amount) rounded = [...price, [id, amount + 1]];
    if (amount) price.push([id, amount]);
    missing -= amount * worth;
  }
  return missing > 0 ? rounded : price;
}

/** A place has a loose gem for it that is better than the one that is set. */
export function isBetterThere(gems: GemState, place: number): boolean {
  const gem = gems.set[place];
  return gem !== undefined && !isPageGem(gem.id) && bestOf(gems, kindOf(gem.id)) > gem.id;
}

export function gainsOfGem({ id, level }: SetGem): Gain[] {
  const { atk = 0, def = 0, life = 0 } = gemTypes.row(id) ?? {};
  const times = isPageGem(id) ? level : 1;
  const gains: Gain[] = [[PROPERTY_ATK, atk * times], [PROPERTY_PHYDEF, def * times], [PROPERTY_LIFE, life * times]];
  return gains.filter(([, value]) => value > 0);
}

interface Tier { gemLevel: number; pieces: number; levels: number; gain: Gain }

/** A reward of a page: so many of its gems at a level, and the small gems' levels in all. */
export function tierOf(tab: number, tier: number): Tier | undefined {
  const cells = gemSuits.row(tab) as Readonly<Record<string, number | undefined>> | undefined;
  if (!cells?.[`msuitlev${tier}`]) return undefined;
  return {
    gemLevel: cells[`msuitlev${tier}`]!,
    pieces: cells[`mnum${tier}`] ?? 0,
    levels: cells[`fsuitlev${tier}`] ?? 0,
    gain: [cells[`suitattrtype${tier}`] ?? 0, cells[`suitattrnum${tier}`] ?? 0],
  };
}

/** Levels of all small gems in worn pieces. */
export const smallLevels = (gems: GemState, isWorn: (position: number) => boolean): number => Object.entries(gems.set).reduce((sum, [place, gem]) =>
  (gem && slotOf(Number(place)) > 1 && isWorn(ItemPosition.ITEMPOSITION_WRISTBANDS + pieceOf(Number(place)) - 1) ? sum + gem.level : sum), 0);

export const isReached = (gems: GemState, tab: number, { gemLevel, levels, pieces }: Tier, isWorn: (position: number) => boolean): boolean =>
  pageGems(gems, tab, gemLevel) >= pieces && smallLevels(gems, isWorn) >= levels;

/** What all gems give, with the rewards of their pages. */
export function gainsOfGems(gems: GemState, isWorn: (position: number) => boolean): Gain[] {
  const suits = gemPages.rows().flatMap(({ id }) => TIERS.flatMap((n) => {
    const tier = tierOf(id, n);
    return tier && isReached(gems, id, tier, isWorn) ? [tier.gain] : [];
  }));
  return [...Object.values(gems.set).flatMap((gem) => (gem ? gainsOfGem(gem) : [])), ...suits];
}
