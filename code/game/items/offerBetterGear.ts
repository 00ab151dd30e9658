import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { RemindKind } from '#game/remind/RemindData';
import { lineAt } from './equipLines';
import { ownGear } from './gearOf';
import type { Item } from './Item';
import { wearRefusal } from './wearing';

const EQUIPMENT = 1;
/** From here on a bubble on the main screen also tells of better gear. */
const BUBBLE_LEVEL = 200;
const PACK_BUBBLE = 1;

/** Reminds the player of the best piece for each place that he could put on. Where there is none, waiting items are offered for use. */
export function offerBetterGear(): void {
  const { itemLogic } = Logics;
  const { hasCheckNotifyEquip, lineStorages } = itemLogic;
  const best = new Map<number, Item>();
  for (const store of [gearInPack(), ...lineStorages.flatMap(({ isApart, items }) => (isApart ? [] : items))]) {
    for (const item of Object.values(store.container)) {
      if (!shouldWear(item)) continue;
      const other = best.get(item.equipposition);
      if (!other || isAbove(item, other)) best.set(item.equipposition, item);
    }
  }
  const offered = [...best.values()].filter(({ id }) => !hasCheckNotifyEquip.has(id));
  offered.forEach(remind);
  showBubble();
  if (!offered.length) Logics.fastUseLogic.showFastUseView();
}

/** Whether something better than what the player wears lies in the pack. What lies in the storage of a line is not to be found there. */
export const isBetterInPack = (): boolean => Object.values(gearInPack().container).some((item) => Logics.itemLogic.checkEquip(item));

const gearInPack = () => Logics.itemLogic.itemPack.getItemPack(EQUIPMENT);

/** What the player could put on in a place that takes pieces of another one, the best first. */
export function fittingFor(position: number): Item[] {
  const own = lineAt(position)?.takes?.(position);
  return own ? Logics.itemLogic.itemPack.getItemArrayBypos(own).filter((item) => !wearRefusal(item, position)).sort((a, b) => (isAbove(a, b) ? -1 : 1)) : [];
}

/** All that the player has for a place besides what is worn there. */
export function unwornFor(position: number): Item[] {
  const { itemPack, lineStorages } = Logics.itemLogic;
  return [itemPack, ...lineStorages.map(({ items }) => items)].flatMap((store) => store.getItemArrayBypos(position));
}

/** The best piece that the player has for a place and could put on there now. */
export function betterFor(position: number): Item | undefined {
  const line = lineAt(position);
  if (line?.follows)
    return Logics.itemLogic.itemPack
      .getItemArrayBypos(position)
      .filter((item) => !wearRefusal(item))
      .sort((a, b) => b.itemTypeId - a.itemTypeId)[0];
  if (line?.takes?.(position)) {
    const [best] = fittingFor(position);
    const worn = ownGear.piece(position);
    return best && (!worn || isAbove(best, worn)) ? best : undefined;
  }
  return unwornFor(position).filter(shouldWear).reduce<Item | undefined>((best, item) => (best && !isAbove(item, best) ? best : item), undefined);
}

/** Whether a place calls for a piece that the player has. Some lines call for their empty places alone. */
export function callsAt(position: number): boolean {
  return betterFor(position) !== undefined && !(isByType(position) && ownGear.worn(position));
}

function remind(item: Item): void {
  const { itemLogic, notifyLogic } = Logics;
  itemLogic.hasCheckNotifyEquip.add(item.id);
  notifyLogic.showRemind({
    remindType: RemindKind.equip,
    mainID: GameFunNumber.PROFILE_BASE + item.equipposition,
    params: item,
    priority: 3,
    isNeedAutoCallBack: true,
    isNeedCloseCallBack: true,
    callback: () => itemLogic.useItem(item, Game.player.id),
    isDue: () => itemLogic.findUnworn(item.id) === item && shouldWear(item),
  });
}

const isOffered = (item: Item): boolean => item.color <= (lineAt(item.equipposition)?.offeredUpTo ?? Infinity);
const shouldWear = (item: Item): boolean => isOffered(item) && Logics.itemLogic.checkEquip(item);

const isByType = (position: number): boolean => lineAt(position)?.better === 'type';

function isAbove(item: Item, other: Item): boolean {
  if (isByType(item.equipposition) || lineAt(item.equipposition)?.better === 'grade') return item.itemTypeId > other.itemTypeId;
  const [own, others] = [item.calcBaseFromProperty(), other.calcBaseFromProperty()];
  return own === others ? item.rank > other.rank : own > others;
}

function showBubble(): void {
  const { commonLogic, notifyLogic } = Logics;
  // A reminder says the same.
  commonLogic.setCommonBubbleChange(PACK_BUBBLE, Game.player.level >= BUBBLE_LEVEL && !notifyLogic.isRemindEquipViewShow() && isBetterInPack());
}
