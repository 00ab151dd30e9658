import type { MapItem } from '#game/actors/MapItem';
import { BOSS_BOX } from '#game/boss/bossBox';
import { maybeNum, table } from '#game/data/table';
import { Logics } from '#game/Logics';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { isExpMedicine } from './itemFamilies';
import { itemTypes } from './itemTables';
import { storeOf } from './stores';

/** What turns into something else when it is picked up: it needs no room. */
const changing = table('dropitem', { id: maybeNum });

/** Monster types that stand for what lies on the ground. */
export const OnGround = { money: 998, item: 999, treasure: 1000 } as const;
/** Gear and goods are picked up while so many cells are free. */
export const CELLS_TO_PICK = 3;

/** Whether it goes into the pack and takes a cell there: on a stack of its kind it needs none. */
export function takesCell({ typeId, itemType, amount }: MapItem): boolean {
  return typeId === OnGround.item && !changing.row(itemType) && Logics.itemLogic.cellsOf(itemType, Math.max(1, amount)) > 0;
}

export function isNear(item: MapItem, range: number): boolean {
  const { player } = Logics.storyLogic;
  return player !== null && Point2DUtils.isInRangeNode(item.nodeX, item.nodeY, player.nodeX, player.nodeY, range);
}

/** Whether the player would want it: within so many nodes, 0 for any distance, and of a kind that he picks up. */
export function isWanted(item: MapItem, range: number, isAuto: boolean): boolean {
  // A chest is opened by hand.
  if (item.typeId === BOSS_BOX || (range > 0 && !isNear(item, range))) return false;
  return (
    item.typeId === OnGround.treasure ||
    isExpMedicine(item.itemType) ||
    (item.typeId === OnGround.item && changing.row(item.itemType) !== undefined) ||
    Logics.hookLogic.checkMapItem(item, isAuto)
  );
}

export function hasRoomFor(item: MapItem, tell?: 'tell'): boolean {
  if (!takesCell(item)) return true;
  // In a store of its own line a piece needs no more room than itself.
  return Logics.itemLogic.checkRoomFor(item.itemType, storeOf(item.itemType) ? 1 : CELLS_TO_PICK, tell);
}

interface Worth {
  /** 0 heaps, 1 goods, 2 equipment: what comes first. */
  order: number;
  /** Of heaps of one kind the largest comes first. */
  amount: number;
  kind: number;
  color: number;
  distance: number;
}

/** What an automatic round goes for next: heaps before goods, goods before equipment, there the plainest first; then the nearest. */
export function nextToPick(items: readonly MapItem[]): MapItem | undefined {
  let best: MapItem | undefined;
  let bestWorth: Worth | undefined;
  for (const item of items) {
    const worth = worthOf(item);
    if (bestWorth && !comesBefore(worth, bestWorth)) continue;
    best = item;
    bestWorth = worth;
  }
  return best;
}

function comesBefore(a: Worth, b: Worth): boolean {
  if (a.order !== b.order) return a.order < b.order;
  // A heap gives way to a larger one of its own kind only.
  if (a.order === 0 && a.kind !== b.kind) return false;
  if (a.amount !== b.amount) return a.amount > b.amount;
  return a.color !== b.color ? a.color < b.color : a.distance < b.distance;
}

function worthOf(item: MapItem): Worth {
  const { typeId, itemType, nodeX, nodeY } = item;
  const { player } = Logics.storyLogic;
  const distance = player ? Point2DUtils.getDistance(nodeX, nodeY, player.nodeX, player.nodeY) : 0;
  if (typeId === OnGround.money || typeId === OnGround.treasure || changing.row(itemType))
    return { order: 0, amount: item.amount, kind: typeId, color: 0, distance };
  const row = itemTypes.row(itemType);
  return { order: row?.equipposition ? 2 : 1, amount: 0, kind: 0, color: row?.color ?? 0, distance };
}
