import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { VipCardType } from '#game/player/VipCardType';
import { isStale } from './AutoResolve';
import type { Item } from './Item';
import { ItemConst } from './ItemConst';
import { MEDECINE } from './MEDECINE';
import { between } from './places';
import { resolvesByItself } from './setAutoResolve';
import { SPECIALITEM as S } from './SPECIALITEM';

/** What the pop-up offers: an item, and what using it does. */
export interface FastUseData {
  item: Item;
  use(): void;
  /** Seconds after which the pop-up uses it by itself. */
  autotime: number;
}

const MEDICINES = 6;
/** An item that is offered only from some amount on. */
const leastAmounts: readonly (readonly [first: number, last: number, least: number])[] = [
  [960000010, 960000010, 2], [960000037, 960000037, 10], [960000038, 960000038, 5], [960001331, 960001360, 5],
];

/** A key for more cells, where all of them are open. */
export const isNeedlessKey = ({ itemTypeId }: Item): boolean =>
  itemTypeId === S.PACKAGE_YAOSHI && Game.player.packageCount >= Logics.itemLogic.maxPackageCount;

export function needfastUse(item: Item, count: number): boolean {
  const { itemTypeId } = item;
  return count >= (leastAmounts.find(([first, last]) => itemTypeId >= first && itemTypeId <= last)?.[2] ?? 1);
}

/** Offers an item that has come to be used at once, where its type and the role allow it. With a silver card experience needs no offer. */
export function offerToUse(item: Item): void {
  if (useExperience(item)) return;
  const offer = offerOf(item);
  if (offer) Logics.fastUseLogic.addFastUseItemArr(item, offer);
}

/** What using it now would do; nothing where that helps no more: the step that a pill is for has passed. */
export const offerOf = (item: Item): FastUseData | undefined => (item.typeData.batch ? offerByType(item) : offerUpLevelPill(item));

/** With a silver card experience and cultivation are used up as they come, but for medicines that are melted as they come. */
export function useExperience(item: Item): boolean {
  if (!item.isExpOrXiuwei() || !Logics.vipCardLogic.hasCard(VipCardType.VIP_SILVER_CARD)) return false;
  if (item.isExpMedecine() && resolvesByItself() && isStale(item)) return false;
  const { itemLogic } = Logics;
  const { kind } = settingOf(item);
  if (kind === 0 || !isForLevel(item) || !isForRebirth(item) || item.checkHasOutTime() || (item.isExpMedecine() && itemLogic.getExpUseOverLimit()))
    return false;
  if (item.isExpMedecine()) itemLogic.useItemMedecine(item);
  else itemLogic.batchUseItem(item);
  return true;
}

/** The column `batch` of a type: kind|least amount|lowest level|highest level|seconds. */
function settingOf(item: Item): { kind: number; least: number; lowest: number; highest: number; autotime: number } {
  const [kind = 0, least = 0, lowest = 0, highest = 0, autotime = 0] = String(item.typeData.batch ?? '').split('|').map((part) => Number(part) || 0);
  return { kind, least, lowest, highest, autotime };
}

/** Whether a level between these two is the first at which an item can be used. */
export function isReached(item: Item, before: number, now: number): boolean {
  const { lowest } = settingOf(item);
  return lowest > before && lowest <= now;
}

function isForLevel(item: Item): boolean {
  const { lowest, highest } = settingOf(item);
  return Game.player.level >= lowest && Game.player.level <= highest;
}

/** Pills of cultivation ask for a number of rebirths. */
function isForRebirth(item: Item): boolean {
  return !item.isXiuweiDan() || Logics.commonLogic.getReinLevel() >= (item.typeData.attrnum ?? 0);
}

/** Only so many medicines can be used a day, whatever they bring: the best go first. */
function isOutdone({ itemTypeId }: Item): boolean {
  const { itemPack } = Logics.itemLogic;
  return between({ first: itemTypeId + 1, last: MEDECINE.MEDECINE_END }).some((type) =>
    itemPack.countOf(type) > 0 && itemPack.ofType(type).some((other) => isForLevel(other) && !other.checkHasOutTime()));
}

function offerByType(item: Item): FastUseData | undefined {
  const { itemLogic } = Logics;
  const { itemTypeId, typeData } = item;
  const { kind, least, autotime } = settingOf(item);
  if (typeData.linktype || !kind || !isForLevel(item) || item.amount < least || item.checkHasOutTime() || !needfastUse(item, item.amount)) return undefined;
  if (item.clientSort === MEDICINES && item.isExpMedecine() && (itemLogic.getExpUseOverLimit() || isOutdone(item))) return undefined;
  if (itemTypeId >= ItemConst.FORGEGEM_START && itemTypeId <= ItemConst.GEM_END) return undefined;
  if (!isForRebirth(item) || isNeedlessKey(item)) return undefined;
  if (itemTypeId === MEDECINE.LEVELUP_DAN && ![148, 149].includes(Game.player.level)) return undefined;
  const uses: Record<number, (() => void) | undefined> = { 2: () => itemLogic.batchUseItem(item), 4: () => itemLogic.useItemMedecine(item) };
  return { item, use: uses[kind] ?? (() => itemLogic.useItem(item)), autotime };
}

/** A pill that raises something by a level is offered when that has come far enough. */
function offerUpLevelPill(item: Item): FastUseData | undefined {
  const { commonLogic, itemLogic } = Logics;
  const { itemTypeId: type, typeData } = item;
  if (!itemLogic.isUplevMedecine(item)) return undefined;
  if (item.isXiuweiDan() || isWithin(type, S.XIUWEILINGYUSTART, S.XIUWEILINGYUEND)) {
    if (commonLogic.getReinLevel() < (typeData.attrnum ?? 0)) return undefined;
  } else if (isWithin(type, S.UPLEVFIVEPELLET, S.UPLEVTENPELLET)) {
    if (Game.player.level <= (type === S.UPLEVFIVEPELLET ? 100 : 150)) return undefined;
  } else if (stepRaisedBy(type) !== Number(typeData.topequip ?? 0)) return undefined;
  return { item, use: () => itemLogic.useItem(item), autotime: 0 };
}

/** Four looks share the range of their pills; the hundreds of a kind tell them apart. */
export const PILLS_OF_A_LOOK = 25;

/** The step of what a pill raises: mount, weapon, wing, fashion or the main treasure. */
function stepRaisedBy(type: number): number {
  const { commonLogic } = Logics;
  if (isWithin(type, S.WAIGUANUPPELLETSTART, S.WAIGUANUPPELLETEND))
    return commonLogic.waiguanStepCom(1 + Math.floor((type - S.WAIGUANUPPELLETSTART) / PILLS_OF_A_LOOK));
  return commonLogic.getFaBaoStepByType(1);
}

function isWithin(type: number, first: number, last: number): boolean {
  return type >= first && type <= last;
}
