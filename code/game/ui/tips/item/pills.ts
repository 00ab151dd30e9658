/*
 * Describes pills whose effect lasts: how to recognise each kind, how many were eaten, how many
 * may be, and what one gives. pillKindOf picks the kind for an item, and its functions are then
 * called with that same item, since many of them find their entry by its type id. Counts and
 * limits come from Logics and the player's own gear at the moment of the call, so the table holds
 * functions for them instead of numbers. Nothing here changes that state.
 */
import type { Item } from '#game/items/Item';
import { equipLines } from '#game/items/equipLines';
import { lowestCap, setPellets, setReached } from '#game/items/growthSteps';
import { ItemConst as C } from '#game/items/ItemConst';
import type { FamilyTest } from '#game/items/itemFamilies';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { MINIKERUNPellet as M } from '#game/items/MINIKERUNPellet';
import { pillWorth } from '#game/items/lineGrowth';
import { ownGear } from '#game/items/SlotStep';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';

type Triple = readonly [atk: number, def: number, life: number];

/** A kind of pill that raises attributes for good with each one eaten. */
interface PillKind {
  /**
   * Either the name of a test method on the item or a function that takes the item; pillKindOf
   * handles both.
   */
  is: FamilyTest | 'isWaiGuanComPellet' | 'isWaiGuanGodPellet' | ((item: Item) => boolean);
  /**
   * Undefined when the state holds no count for this pill, so a caller must allow for that.
   */
  eaten(item: Item): number | undefined;
  /** How many may be eaten. */
  most?(item: Item): number;
  /** Attack, defence and life that one gives; left out: those of its type. */
  each?: Triple | ((item: Item) => Triple);
  /** Percentage that one gives, in 1/10000, and of what. */
  share?: number | ((item: Item) => number);
  of?: string | ((item: Item) => string);
  /** What is raised, where it is not attack, defence and life. */
  raises?(item: Item): string;
  /** What else those that were eaten bring. */
  also?(item: Item, eaten: number): string;
}

/**
 * Looked up anew at each call, so the table below doesn't hold on to whatever stood there when the
 * module was loaded.
 */
const common = () => Logics.commonLogic;
/**
 * Turns a type id into an index counted from the first of its family: first gives 0, first + 2
 * gives 2. The lists read with it must follow the order of the ids.
 */
const after = (first: number) => ({ itemTypeId }: Item): number => itemTypeId - first;
/**
 * Keys of jinShenInfo in the order of the pill ids, so the spelling has to match that object. An
 * offset outside these four falls back to the last key.
 */
const goldenBodies = ['qPellelt', 'bPellelt', 'zPellelt', 'xPellelt'] as const;
/**
 * Read with the index from godPelletLook, so the order must follow waiguanGodPellet.
 */
const lookNames = ['Chiến Kỵ', 'Thần Binh', 'Thần Dực', 'Chiến Giáp'];
/**
 * The offset 0, 1 or 2 picks both the triple below and the share of 0, 50 or 100; only offset 2
 * also adds levels of suppression.
 */
const miniBeast = after(C.MINIKERUNPELLET_START);
const miniBeastGives: readonly Triple[] = [
  [M.MEDICINE_GOD_ATK1, M.MEDICINE_GOD_DEF1, M.MEDICINE_GOD_LIFE1],
  [M.MEDICINE_GOD_ATK2, M.MEDICINE_GOD_DEF2, M.MEDICINE_GOD_LIFE2],
  [M.MEDICINE_GOD_ATK3, M.MEDICINE_GOD_DEF3, M.MEDICINE_GOD_LIFE3],
];
/**
 * The index of the look that a god pellet belongs to, or -1 for an item that isn't in the list.
 * The same index reads the eaten count, the name and the places of that look.
 */
export const godPelletLook = ({ itemTypeId }: Item): number => common().waiguanGodPellet.indexOf(itemTypeId);

/** First match wins. */
const pillKinds: readonly PillKind[] = [
  { is: 'isKerunPellet', eaten: () => common().kerunPelletNum, most: () => setPellets(beastSet()), each: [1500, 1500, 15_000], share: 100, of: 'mọi Dị Thú' },
  {
    is: 'isFaBaoPellet',
    eaten: () => common().fabaoPelletNum,
    // The limit depends on what is worn across this range of places, so it can change whenever the
    // gear does.
    most: () => lowestCap(ownGear, P.ITEMPOSITION_FABAOEQUIP_START, P.ITEMPOSITION_FABAOEQUIP_END),
    each: [1500, 1500, 15_000],
    share: 100,
    of: 'mọi Pháp Bảo',
  },
  { is: 'isRealmMedecine', eaten: () => common().realmMedecine, each: [2500, 2500, 25_000], share: 0, of: 'Cảnh Giới' },
  { is: 'isJinShenPellet', eaten: (item) => common().jinShenInfo?.[goldenBodies[after(C.JINSHENPELLET_START)(item)] ?? 'xPellelt'], ...pillWorth.body },
  { is: 'isLegendPillPellet', eaten: ({ itemTypeId }) => common().legendPillPellet[itemTypeId], ...pillWorth.legend, of: 'trang bị cùng hệ' },
  {
    is: 'isMiniKerunEquipPellet', eaten: (item) => common().minikerunEquipPill[miniBeast(item)], each: (item) => miniBeastGives[miniBeast(item)],
    share: (item) => [0, 50, 100][miniBeast(item)], of: 'trang bị Tiểu Dị Thú', also: (item, eaten) => (miniBeast(item) === 2 ? `Trấn áp +${eaten} cấp` : ''),
  },
  {
    is: 'isShanHaiPellet',
    // The god equipment pellets further down read the same list from the same first id, so the
    // offsets of both kinds share one numbering.
    eaten: (item) => common().shanhaiPillUseNum[after(C.SHANHAIQIANGDAN)(item)],
    // The type's param1 is the share in 1/10000, so a param1 of 200 means 2%; a type without one
    // gives 0.
    share: (item) => item.typeData.param1 ?? 0,
    of: 'sức mạnh trong Sơn Hải',
    raises: ({ itemTypeId }) => (itemTypeId === C.SHANHAIZHUANHUADAN ? 'Lực chiến nhân vật' : 'Lực chiến Sơn Hải'),
  },
  { is: 'isShanHaiGodEquipPellet', eaten: (item) => common().shanhaiPillUseNum[after(C.SHANHAIQIANGDAN)(item)] },
  { is: 'isSnakeEquipPellet', eaten: () => common().snakeEquipPill, ...pillWorth.snake, share: 100, of: 'thuộc tính nhân vật' },
  { is: 'isFengShenPellet', eaten: (item) => common().fengShenEquipPill[after(C.FENGSHENPELLET_START)(item)] },
  {
    is: 'isWaiGuanComPellet',
    // The pill's index in waiguanComPellet picks the look, and slot 0 of its pelletArr holds the
    // common pellets. An unlisted id gives -1, finds no look and ends as undefined.
    eaten: ({ itemTypeId }) => common().waiGuanUpInfo[common().waiguanComPellet.indexOf(itemTypeId)]?.pelletArr[0],
    each: [300, 300, 3000],
  },
  {
    is: 'isWaiGuanGodPellet',
    // Slot 1 of the same pelletArr holds the god pellets; mixing up the slots would show the count
    // of the other kind.
    eaten: (item) => common().waiGuanUpInfo[godPelletLook(item)]?.pelletArr[1],
    each: [1500, 1500, 15_000],
    share: 100,
    of: (item) => lookNames[godPelletLook(item)],
    most: (item) => {
      const places = common().waiGuanEquipPosInfo[godPelletLook(item)];
      // A look without a range of places allows a single pellet.
      return places ? lowestCap(ownGear, places.startPos, places.endPos) : 1;
    },
  },
  { is: ({ itemTypeId }) => itemTypeId in common().lookPellets, eaten: ({ itemTypeId }) => common().lookPellets[itemTypeId] },
  { is: ({ itemTypeId }) => itemTypeId === SPECIALITEM.SKYPELLET, eaten: () => common().skyPelletCount },
  { is: ({ itemTypeId }) => itemTypeId === SPECIALITEM.THROUGHPELLET, eaten: () => common().throughPelletCount },
  { is: 'isBawangBadge', eaten: () => common().bawangBadge, ...pillWorth.badge, of: 'trang bị Bá Vương' },
];

/**
 * Undefined means that the item is none of these pills. Since the search stops at the first match,
 * a new kind whose test overlaps another's must stand before it to be found.
 */
export function pillKindOf(item: Item): PillKind | undefined {
  // A named test is called on the item itself, so that it keeps its this.
  return pillKinds.find(({ is }) => (typeof is === 'string' ? item[is]() : is(item)));
}

/** The set that at least four of the six beast pieces reach; 0 for none. */
export const beastSet = (): number => setReached(ownGear, equipLines.isKerunEquip.sets[0]);
