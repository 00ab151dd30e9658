import { assign } from '#engine/assign';
import type { Point } from '#engine/Sprite';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { StringTable } from '#game/data/StringTable';
import { maybeText, num, table, type RowOf } from '#game/data/table';
import { goHunting } from '#game/fight/goAfter';
import { Logics } from '#game/Logics';
import { RenderData } from '#game/ui/RenderData';
import { DialogUtils } from './DialogUtils';
import { openShared } from './screens';

/** Ways to get something: what their button says, a mark beside it, and where they lead. */
export const sources = table('consumerguideresource', {
  id: num,
  txt: maybeText,
  /** Number of a picture of `TAGSKIN`. */
  title: maybeText,
  /** A function and maybe its page, or several things that it opens with, "|" between them. */
  jointype: maybeText,
  /** "3-7": the server's days after the third up to the seventh; "0-7|30-99": those up to the seventh, and from the 31st on. */
  openday: maybeText,
});
/** One of them; a way that the table lacks has its number alone. */
export type Source = Partial<RowOf<typeof sources>> & { readonly id: number };

/** The ways to an item, by its type: ids of sources with "|" between them. */
const itemSources = table('itemresource', { linktype: maybeText });

export function sourcesOf(typeId: number): Source[] {
  return (itemSources.row(typeId)?.linktype ?? '').split('|').filter(Boolean).map((id) => sources.row(id) ?? { id: Number(id) });
}

/** Leads to the king of the land where nobody dreams. */
export const DREAMLESS_HUNT = numbers.additions.other + 75;
/** These lead to a monster, whose type `jointype` names. */
const HUNTS: readonly number[] = [500, 501, DREAMLESS_HUNT];

const linkOf = ({ jointype }: Source): readonly number[] => String(jointype || 0).split('|').map(Number);

export const isHunt = ({ id }: Source): boolean => HUNTS.includes(id);

/** Whether a way is open to the player today. */
export function isSourceOpen(source: Source): boolean {
  const [funId] = linkOf(source);
  return (!funId || isHunt(source) || Logics.distributeLogic.isFunctionOpen(funId)) && isSourceOfToday(source);
}

/** Whether the server is of an age at which a way is open. */
export function isSourceOfToday(source: Source): boolean {
  const [first, second] = String(source.openday || 0).split('|').map((range) => range.split('-').map(Number));
  const today = Common.timMgr.openServerDay;
  if (!first[1]) return true;
  return second ? today <= first[1] || today > second[0] : today > first[0] && today <= first[1];
}

/** Shows ways, by their numbers with "|" between them, in a small window: beside the tracker for its tasks, else at a place of the screen or where the player has pressed. Where none is open, he hears when the first will be. */
export function showWays(ids: string, fun: number, at?: Point): void {
  const ways = ids.split('|').flatMap((id) => sources.row(id) ?? []);
  if (!ways.some(isSourceOpen)) return followSource(ways.find(isSourceOfToday) ?? { id: 0 });
  openShared('MobileHintDialog', [ways.map((data, id) => assign(RenderData.request(), { id, data })), fun, at]);
}

/** Goes where something can be had. */
export function followSource(source: Source): void {
  const { distributeLogic, messageLogic } = Logics;
  const [funId, ...pages] = linkOf(source);
  const [page] = pages;
  const { REALMSHOP, SHOP, YBSHOP } = GameFunNumber;
  // Each shelf of the shop has a time of its own.
  const shelfClosed = funId === SHOP && page ? distributeLogic.refusalOf(YBSHOP + page) : undefined;
  if (!funId) return messageLogic.showSystemTips(StringTable.LINK_STRING);
  if (isHunt(source)) goHunting(funId);
  else if (!distributeLogic.isFunctionOpen(funId, 'tell')) return;
  else if (shelfClosed) messageLogic.showSystemTips(shelfClosed);
  else if (funId === REALMSHOP) Common.dlgMgr.openByName('realmshop', 'RealmshopDialog', page);
  else DialogUtils.show(funId, pages.length > 1 ? pages : page);
}
