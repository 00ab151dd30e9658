import { skinunreal, titleStar } from '#game/actors/actorTables';
import { ItemConst } from '#game/items/ItemConst';
import { lookStars } from '#game/items/itemLookups';
import { ItemPosition } from '#game/items/ItemPosition';
import { itemTypes, virtualItems } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { costs, heldAmount } from '#game/shop/costs';

/** What raises a look or a title, and how many of it the player still lacks to its last star. */
export interface Fragments {
  item: number;
  lacks: number;
}

type Steps = (star: number) => object | undefined;
/** Some looks have no stars, and are only had. */
const lookSteps = (look: number): Steps => (star) => (star <= (skinunreal.row(look)?.maxstar ?? 0) ? lookStars.row(100 * look + star) : undefined);
const titleSteps = (title: number): Steps => (star) => titleStar(title, star);

export const lookFragments = (look: number): Fragments => upTo(lookSteps(look), Logics.commonLogic.waiGuanHxInfo[look]?.star);
export const titleFragments = (title: number): Fragments => upTo(titleSteps(title), Logics.commonLogic.tittleMap[title]?.star);

/** Star 0 is owning it. What lies in pack and storage is there already. */
function upTo(stepOf: Steps, own = -1): Fragments {
  const { item, prices } = priced(stepOf);
  const all = prices.slice(own + 1).reduce((sum, price) => sum + price, 0);
  return { item, lacks: Math.max(0, all - heldAmount(item, [ItemPosition.ITEMPOSITION_NORMALPACK, ItemPosition.ITEMPOSITION_STORAGE])) };
}

/** The item that the last star takes, and how many each star takes. */
function priced(stepOf: Steps): { item: number; prices: readonly number[] } {
  let item = 0;
  const prices: number[] = [];
  for (let step = stepOf(0); step; step = stepOf(prices.length)) {
    const [cost] = costs(step);
    item = cost?.item ?? item;
    prices.push(cost?.num ?? 0);
  }
  return { item, prices };
}

/** The look that an item shows and raises; 0 for none. */
export function lookOf(typeId: number): number {
  const look = Number(virtualItems.row(itemTypes.row(typeId)?.rid3d ?? 0)?.rid) || 0;
  return skinunreal.row(look) ? look : 0;
}

/** How many more of an item the player can use, where it is a title or shows a look. */
export function lookNeed(typeId: number): number | undefined {
  if (isTitle(typeId)) return titleFragments(typeId % 1000).lacks;
  const look = lookOf(typeId);
  return look ? lookFragments(look).lacks : undefined;
}

/** The same of titles and of heirlooms that the player owns. */
export function treasureNeed(typeId: number): number | undefined {
  if (isTitle(typeId)) return titleFragments(typeId % 1000).lacks;
  if (typeId < ItemConst.CHUANSHIFABAOSTART || typeId > ItemConst.CHUANSHIFABAOEND) return undefined;
  const kind = Number(itemTypes.row(typeId)?.linktype?.split('-')[1]) + 1;
  return Logics.commonLogic.fabaoInfo[kind] && Logics.commonLogic.getFabaoClipCount(kind);
}

const isTitle = (typeId: number): boolean => typeId >= ItemConst.TITLE_START && typeId <= ItemConst.TITLE_END;
