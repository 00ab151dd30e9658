import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { isStale, resolveFamily, RESOLVEEQUIPINDEX as Family } from '#game/items/AutoResolve';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { itemTypes, upLevels } from '#game/items/itemTables';
import { type Reward, summed } from '#game/items/rewards';
import { stillWanted } from '#game/items/stillWanted';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { meltings, yieldOf } from './melting';
import { ResolveEquipEName } from './ResolveEquipEName';

const { RESOLVE_EQUIP } = GameFunNumber;
const { TYPE_RESOLVE, TYPE_RESOLVECHECK } = ClientControlActionEnum;
/** Tabs of the pack. */
const SORT = { gear: 1, timed: 3, titles: 4, medicines: 6 } as const;
/** So many useless pieces are worth a visit. */
const MANY = 16;
const GOLD = 5;
/** The task that teaches melting, and what it wants melted. */
const LESSON = { task: 4201, rank: 4 };
/** Up to this realm the lower colour of its gear is of no use, above it the higher. */
const REALM = { level: 6, colors: [3, 4] } as const;
/** An investiture piece of this rank leaves the lesser ones without use. */
const INVESTITURE_RANK = 9;

/** From which level on a family's levels have which colour; below all of them the last one. */
const looks = [[7, 5], [4, 4], [2, 3], [0, 2]] as const;
const colors: Readonly<Record<number, readonly (readonly [from: number, color: number])[] | undefined>> = {
  [Family.GODWEAPONEQUIP]: [[16, 10], [13, 9], [10, 8], [7, 7], [4, 6], [3, 5], [2, 4], [0, 3]],
  [Family.RIDEEQUIP]: looks, [Family.GODARMEQUIP]: looks, [Family.FASHIONEQUIP]: looks, [Family.WINGEQUIP]: looks,
  [Family.NORMALEQUIP]: [[30, 6], [20, 5], [10, 4], [5, 3], [0, 2]],
  [Family.YUANSHENEQUIP]: [[150, 9], [120, 8], [90, 7], [60, 6], [30, 5], [20, 4], [10, 3], [0, 2]],
  [Family.REALMEQUIP]: [[4, 4], [3, 3], [0, 2]],
};

/** The resolver: gear of no use melts into materials. */
export class ResolveEquipModule extends ModuleBase {
  override readonly dots = new Dots(RESOLVE_EQUIP, { spare: () => this.hasMuchSpare() }, ResolveEquipEName.spareChanged);
  /** The family with most pieces that are not chosen to be melted; 0 for none. */
  aniIndex = 0;

  override loginOk(): void {
    Logics.sysClientControlLogic.query(TYPE_RESOLVE);
    Logics.sysClientControlLogic.query(TYPE_RESOLVECHECK);
  }

  protected override registerUI(): void {
    DialogUtils.register(RESOLVE_EQUIP, 'resolveequip.ResolveEquipDialog');
  }

  protected override registerEvent(): void {
    const { itemInfoLogic } = Logics;
    // Body gear goes by the settings of automatic play.
    this.listen(ModuleEvent.resolveset, (text) =>
      numbersOf(text).forEach((rank, family) => {
        if (family !== Family.NORMALEQUIP) itemInfoLogic.resolveSet[family] = rank;
      }),
    );
    this.listen(ModuleEvent.resolvecbset, (text) => numbersOf(text).forEach((isOn, family) => { itemInfoLogic.resolvecheckSet[family] = isOn; }));
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, (item) => { if (item?.clientSort === SORT.gear) this.dots.dataChanged(); });
    this.listen(ResolveEquipEName.spareChanged, () => Common.evtMgr.dispatch(ModuleEvent.equipResolveWarning, this.dots.has('spare')));
  }

  /** Keeps up to which level a family is melted by itself, and whether it is at all. */
  save(family: number, rank: number, isOn: boolean): void {
    const { resolveSet, resolvecheckSet } = Logics.itemInfoLogic;
    resolveSet[family] = rank;
    resolvecheckSet[family] = Number(isOn);
    Logics.sysClientControlLogic.save(TYPE_RESOLVE, resolveSet.join('-'));
    Logics.sysClientControlLogic.save(TYPE_RESOLVECHECK, resolvecheckSet.join('-'));
  }

  // ---- what can be melted

  /** All that can be, by its type. */
  items(): Item[] {
    const { bawangItemStorage } = Logics.itemLogic;
    return [
      ...inPack(SORT.gear).filter((item) => item.isResolveEquip() && this.isOffered(item)),
      ...Object.values(bawangItemStorage.container).filter((item) => Logics.itemLogic.checkCanExtraBawang(item)),
      ...inPack(SORT.titles).filter((item) => item.isResolveEquip() && (!item.isTitle() || Logics.itemInfoLogic.checkTitleResolve(item.itemTypeId))),
      ...inPack(SORT.timed).filter((item) => item.isResolveEquip() && item.checkHasOutTime()),
      ...inPack(SORT.medicines).filter((item) => item.isExpMedecine() && isStale(item)),
    ].filter((item) => !item.isEquipLock).sort((a, b) => a.itemTypeId - b.itemTypeId);
  }

  private isOffered(item: Item): boolean {
    const worn = Logics.itemLogic.itemEquip.get(item.equipposition);
    if (item.isRealmEquip()) return !this.checkEquipUp(item);
    if (item.isFengShenEquip()) return (worn?.rank ?? 0) >= INVESTITURE_RANK;
    return !item.isMiniKerunSpeEquip() || (worn !== undefined && !itemTypes.row(worn.itemTypeId + 1));
  }

  /** Whether a piece is chosen before the player has looked: never one that he may still want. */
  isChosenFirst(item: Item): boolean {
    if (stillWanted(item)) return false;
    const isPrecious = item.color === GOLD || item.isOverlordEquip() || item.isTouXianEquip() || item.isMiniKerunEquip();
    return !isPrecious || this.checkItemIsSelect(item);
  }

  /** Whether it has the arrow of what is worth wearing. */
  isBetter(item: Item): boolean {
    const { itemLogic } = Logics;
    if (item.isExpMedecine()) return false;
    return item.isRealmEquip() ? itemLogic.checkEquip(item) : itemLogic.checkIsBatter(item);
  }

  /** Whether the rules pick an item of value all the same. */
  checkItemIsSelect(item: Item): boolean {
    if (Logics.taskLogic.currentMainTask?.id === LESSON.task) return item.isPlayerEquip() && item.rank <= LESSON.rank;
    if (item.isExpMedecine() || item.isTitle() || isLowRealmGear(item)) return true;
    return Logics.itemInfoLogic.checkItemIsSelect(item);
  }

  /** Whether realm gear is kept: it is better than the worn piece, or raises it. */
  checkEquipUp(item: Item): boolean {
    const { itemLogic } = Logics;
    if (isLowRealmGear(item)) return false;
    if (itemLogic.checkIsBatter(item)) return true;
    if (!itemLogic.checkEquipItem(item)) return false;
    const worn = itemLogic.itemEquip.get(item.equipposition);
    if (!worn) return true;
    const { item1, item2, item3 } = upLevels.row(worn.itemTypeId) ?? {};
    return [item1, item2, item3].includes(item.itemTypeId);
  }

  /** What items melt into, by type. */
  yieldOf(items: readonly Item[]): Reward[] {
    const isOpen = (functionId: number): boolean => Logics.distributeLogic.isFunctionOpen(functionId);
    const all = items.flatMap(({ amount, typeData }) =>
      yieldOf(meltings.row(typeData.resolveid ?? 0), isOpen).map(({ item, num }) => ({ item, num: num * amount })),
    );
    return summed(all).sort((a, b) => a.item - b.item);
  }

  /** Body gear is melted piece by piece, all else in groups. */
  melt(items: readonly Item[]): void {
    const { itemLogic } = Logics;
    for (const item of items) if (item.isPlayerEquip()) itemLogic.toExtraction([item]);
    itemLogic.toExtraction(items.filter((item) => !item.isPlayerEquip()));
  }

  // ---- families

  getColorByType(family: number, level: number): number {
    if (family === Family.OVERLORDEQUIP || family === Family.OVERLORDSPECIALEQUIP) return level;
    return colors[family]?.find(([from]) => level >= from)?.[1] ?? 0;
  }

  /** Of which family most pieces are left out: its settings are pointed at. The overlord's are left out on purpose. */
  checkItemNum(leftOut: readonly Item[]): void {
    const counts = new Map<number, number>();
    for (const item of leftOut) {
      if (item.isOverlordEquip()) continue;
      const family = resolveFamily(item);
      if (family > Family.NORMALEQUIP) counts.set(family, (counts.get(family) ?? 0) + 1);
    }
    const most = [...counts].sort(([a, n], [b, m]) => m - n || a - b)[0];
    this.aniIndex = most?.[0] ?? 0;
    Common.evtMgr.dispatch(ResolveEquipEName.SETRESOLVEEQUIPANI);
  }

  private hasMuchSpare(): boolean {
    let spare = 0;
    for (const item of inPack(SORT.gear)) if (Logics.itemLogic.checkCanExtraction(item) && ++spare === MANY) return true;
    return false;
  }
}

const inPack = (sort: number): Item[] => Object.values(Logics.itemLogic.itemPack.getItemPack(sort).container);
const numbersOf = (text: string): number[] => text.split('-').map((part) => Number(part) || 0);
const isLowRealmGear = (item: Item): boolean => item.isRealmEquip() && item.color <= REALM.colors[Logics.commonLogic.realmlevel <= REALM.level ? 0 : 1];

export const resolveEquipModule = new ResolveEquipModule();
