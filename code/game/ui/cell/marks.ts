import { realms } from '#game/actors/actorTables';
import type { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { inRanges } from '#game/items/itemFamilies';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { ItemStringTable as T } from '#game/items/ItemStringTable';
import { enchants } from '#game/items/itemTables';
import { awakeningsDone } from '#game/items/lines/isPutiEquip';
import { SPECIALITEM as S } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { ProfileStringTable } from '#game/player/ProfileStringTable';
import { StringUtils } from '#game/utils/StringUtils';
import type { PartName } from './cellParts';

/** Corner of the cell that the same corner of the mark goes to; "r" puts its left upper corner at the right edge. */
export type Corner = 'lt' | 'rt' | 'lb' | 'rb' | 'r';

/** One way to mark an item. A row without a picture, or whose picture turns out to be none, leaves the mark off. */
export interface Mark {
  when(item: Item): unknown;
  skin?(item: Item): string | undefined;
  /** For digits and words. */
  text?(item: Item): string | number;
  at: Corner;
  x?: number;
  y?: number;
}

/** Marks that share a place: the first row that fits counts. */
interface MarkGroup {
  part: PartName;
  scale?: number;
  rows: readonly Mark[];
}

const pelletRanges = [
  S.WAIGUANUPPELLETSTART, S.WAIGUANUPPELLETEND, S.FABAOUPPELLETSTART, S.FABAOUPPELLETEND, S.FABAOUPPELLETSTART2, S.FABAOUPPELLETEND2,
];
const godGiftRange = [S.ZHUSHENEQUIPGIFTSTART, S.ZHUSHENEQUIPGIFTEND];
const realmGiftRange = [S.REALMGIFTSTART, S.REALMGIFTEND];
const gemRange = [ItemConst.GEM_START, ItemConst.GEM_END];
const isOf = (range: readonly number[]) => (item: Item): boolean => inRanges(range, item.itemTypeId);

/** Heirlooms by the second number of their link. */
const heirloomTags = [
  'img_ggjb_tag2_jb', 'img_ggjb_tag2_dd', 'img_ggjb_tag2_zs', 'img_ggjb_tag2_qg', 'img_ggjb_tag2_ms', 'img_ggjb_tag2_jb', 'img_ggjb_tag_lb2',
  'img_ggjb_tag_yn2', 'img_ggjb_tag_zs02', 'img_ggjb_tag_bd2', 'img_ggjb_tag_zy02', 'img_ggjb_tag_my2', 'img_ggjb_tag_ts02',
] as const;

const DIGITS = 'img_ggsz_1.png';
const revelationTag = (item: Item): string => `commonuncompress/items_sj_text_sq${item.rank}.png`;

/** Where a piece lies in the worn equipment of its owner. */
export function wornWith(item: Item): Readonly<Record<number, Item | undefined>> {
  const { itemEquip, otherItemEquip } = Logics.itemLogic;
  return (item.isOthers ? otherItemEquip[item.ownerid] : itemEquip)?.container ?? {};
}

/** The picture of the revelation piece that is worn with a piece of body gear. */
function revelationBeside(item: Item): string | undefined {
  const beside = wornWith(item)[Logics.itemLogic.normaltoshenqiequip[item.position]];
  return beside && revelationTag(beside);
}

/** The first enchant slot that is not full, or the last one. */
export function enchantSlot(item: Item): number {
  for (let slot = 1; slot <= ItemConst.SHENQI_FULING_MAXNUM; slot++) {
    if (item.shenqiPro[slot] !== enchants.row(100 * item.equipposition + slot)?.maxprogess) return slot;
  }
  return ItemConst.SHENQI_FULING_MAXNUM;
}

/** The level that stands behind a "+". Bodhi places keep their awakenings in that number, those of the demon lord five spirits, those of revelation gear an enchant. */
export function grownLevel(item: Item): number {
  if (item.isPutiEquip()) return awakeningsDone(item.bless).length;
  return item.isMoZunEquip() || item.isShenQiEquip() ? 0 : item.bless;
}

const isOnBody = (item: Item): boolean => item.isPlayerEquip() && item.position === item.equipposition;

const rankThenStep = (item: Item): string => item.rank + T.ITEM_TYPE_LEVEL;

/** All that stands on a cell by what the item is. A new family adds its rows here. */
export const markGroups: readonly MarkGroup[] = [
  {
    part: '__imgGod',
    rows: [{
      when: (item) => item.isGodWeaponEquip() && item.bless >= 10 && Logics.itemLogic.itemEquip.get(item.position) === item,
      skin: (item) => `itembg/img_tag_${Math.floor(item.bless / 10)}.png`, at: 'lb', x: -3, y: -1,
    }],
  },
  {
    part: '__imgTag',
    rows: [
      { when: (item) => item.isGodWeaponSpeEquip() && item.rank >= 4, skin: () => 'itembg/img_sqzb_jue.png', at: 'lb', x: 2, y: -1 },
      {
        when: (item) => item.isRealmEquip(), at: 'lb', x: 2, y: -1,
        skin: (item) => {
          const realm = realms.row(item.typeData.realm ?? 0)?.realm;
          return realm === undefined ? undefined : `itembg/img_tbz_jj${realm}.png`;
        },
      },
      { when: (item) => item.isOverlordEquip(), skin: (item) => `itembg/img_tbz_bwhz_${item.rank}.png`, at: 'lb', x: 2, y: -1 },
      {
        when: (item) => (item.isMibaoEquip() || item.isMaoDunEquip()) && item.rank > 1,
        skin: (item) => `itembg/img_tbz_mbpz_${item.rank - 1}.png`,
        at: 'lb',
        x: 2,
        y: -1,
      },
      { when: (item) => item.isShenQiEquip(), skin: revelationTag, at: 'lt', x: -9 },
      { when: (item) => item.isPlayerEquip() && item.position === item.equipposition, skin: revelationBeside, at: 'lt', x: -9 },
      {
        when: (item) => item.isChuanShiFaBao(), at: 'lt',
        skin: (item) => { const tag = heirloomTags[Number(item.typeData.linktype?.split('-')[1]) - 1]; return tag && `common/${tag}.png`; },
      },
    ],
  },
  {
    part: '__imgRein',
    rows: [
      { when: (item) => item.isBaoShiLiBao(), text: (item) => item.rank + T.ITEM_TYPE_LEVEL1, at: 'lb' },
      { when: (item) => (item.typeData.zsrank ?? 0) >= 1, text: (item) => T.ITEM_TYPE_LEVEL1 + item.typeData.zsrank, at: 'lb' },
      // Two or three glyphs from the right edge.
      { when: (item) => isOf(gemRange)(item) && item.rank >= 10, text: (item) => T.ITEM_TYPE_LEVEL1 + item.rank, at: 'r', x: -45 },
      { when: isOf(gemRange), text: (item) => T.ITEM_TYPE_LEVEL1 + item.rank, at: 'r', x: -30 },
    ],
  },
  {
    part: '__fontStar',
    scale: 0.8,
    rows: [
      { when: isOf(pelletRanges), skin: () => DIGITS, text: (item) => T.ITEM_TYPE_LEVEL + (item.typeData.topequip ?? ''), at: 'lb', y: 2 },
      { when: isOf(godGiftRange), skin: () => DIGITS, text: (item) => T.ITEM_TYPE_LEVEL3 + item.rank, at: 'lt' },
      {
        when: (item) => item.isRareYuanShen() || item.isNormalYuanShen(),
        skin: (item) => `itembg/img_ggsz_js10${item.color}.png`,
        text: (item) => T.ITEM_TYPE_LEVEL3 + item.rank,
        at: 'lt',
      },
      { when: (item) => item.isFengShenEquip() || item.isShanHaiEquip() || item.isShanHaiGodEquip(), skin: () => DIGITS, text: rankThenStep, at: 'lb', y: 2 },
      { when: (item) => (item.isWuKuEquip() || item.isSnakeEquip()) && item.rank > 0, skin: () => DIGITS, text: rankThenStep, at: 'lb', y: 2 },
      { when: (item) => item.isMiniKerunEquip() && !item.isMiniKerunSpeEquip(), skin: () => DIGITS, text: rankThenStep, at: 'lb', y: 2 },
      // Beside their star.
      { when: (item) => item.isMiniKerunSpeEquip(), skin: () => DIGITS, text: (item) => String(item.rank), at: 'lb', x: 22, y: 1 },
    ],
  },
  {
    part: '__clipStar',
    rows: [{ when: (item) => item.isMiniKerunSpeEquip(), at: 'lb', x: 2, y: -2 }],
  },
  {
    part: '__imgRealm',
    rows: [
      { when: isOf(realmGiftRange), skin: (item) => `itembg/img_text_jjtag${item.typeData.topequip ?? ''}.png`, at: 'lt' },
      { when: (item) => item.isShenQiEquip(), skin: (item) => `commonuncompress/items_sj_text_wm${enchantSlot(item)}.png`, at: 'lb' },
    ],
  },
  {
    // How far the place that the piece belongs to has grown.
    part: 'growth',
    rows: [{ when: (item) => item.bless > 0 && showsStars(item), text: (item) => `+${grownLevel(item)}`, at: 'lt', x: 3, y: 1 }],
  },
  {
    // Both levels of the body's places stand on what is worn there; the grade fills the foot.
    part: 'forged',
    rows: [{ when: (item) => item.bless > 0 && isOnBody(item), text: (item) => `+${item.bless}`, at: 'rt', x: -3, y: 1 }],
  },
  {
    part: 'blessed',
    rows: [
      { when: (item) => item.bless2 > 0 && isOnBody(item), text: (item) => StringUtils.format(ProfileStringTable.forged, item.bless2), at: 'rt', x: -3, y: 15 },
    ],
  },
  {
    part: 'lines',
    rows: [{ when: (item) => item.randompropertyList.length > 0, text: (item) => `${item.randompropertyList.length} dòng`, at: 'rb', x: -3, y: -2 }],
  },
  {
    part: '__labBoxName',
    rows: [{ when: (item) => item.typeData.giftname && item.typeData.giftname !== '0', text: (item) => item.typeData.giftname!, at: 'rt', x: -2, y: 3 }],
  },
];

/** The lines whose pieces show their growth. */
const starLines = [
  'isGodWeaponEquip', 'isKerunEquip', 'isWaiGuanUpLevelEquip', 'isFabaoEquip', 'isRealmEquip', 'isHolyBeastEquip', 'isTouXianEquip', 'isOverlordEquip',
  'isZodiacEquip', 'isJinShenSpecialEquip', 'isRingWraithsEquip', 'isIceSnowEquip', 'isMiniKerunSpeEquip', 'isPutiEquip',
] as const;

export function showsStars(item: Item): boolean {
  return starLines.some((test) => item[test]());
}

/** Gear whose grade another mark tells, or whose rank is none. */
const gradeToldElsewhere = [
  'isGodWeaponSpeEquip',
  'isRealmEquip',
  'isOverlordEquip',
  'isMibaoEquip',
  'isMaoDunEquip',
  'isShenQiEquip',
  'isYuanShenEquip',
  'isFengShenEquip',
  'isShanHaiEquip',
  'isShanHaiGodEquip',
  'isWuKuEquip',
  'isSnakeEquip',
  'isMiniKerunEquip',
  'isValdorEquip',
  'isHolyBeastEquip',
] as const;

/** Whether a piece shows its grade in digits. */
export function showsGrade(item: Item): boolean {
  return item.isEquip && item.rank > 0 && !item.typeData.zsrank && !gradeToldElsewhere.some((test) => item[test]());
}

/** Golden bodies and their vital pieces show stars of their own. */
export function isGoldenBody({ position }: Item): boolean {
  return position >= P.ITEMPOSITION_DEPUTYBODYEQUIPB && position <= P.ITEMPOSITION_VITALEQUIPE;
}
