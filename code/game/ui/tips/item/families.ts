/*
 * Chooses the parts that make up an item's tip and collects what they say. `familyOf` searches one
 * of two ordered tables, `gear` for items with a place on the body and `things` for the others,
 * and returns the first family that matches. A caller hands that family's `parts` or `side` list
 * to `said`, which tests the condition of an entry, asks the part, and keeps the answers in list
 * order. Both tables end with a family that has no `is`, so order decides the outcome: a family
 * added below that last one would never be reached.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { activationMaterials, putiAwakenings, realmMaterials } from '#game/items/activationTables';
import { lineAt } from '#game/items/equipLines';
import type { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { inRanges } from '#game/items/itemFamilies';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { suits } from '#game/items/suits';
import { Logics } from '#game/Logics';
import { awakenedParts, awakeningOf, isRealmAwakened } from './parts/awakened';
import { eatenParts } from './parts/eaten';
import { giftParts, sharesGems } from './parts/gifts';
import { grownParts, ringRecord } from './parts/grown';
import { hasHolyBeastSkill, lineSkillParts } from './parts/lineSkills';
import { slotParts } from './parts/slots';
import { specialParts } from './parts/special';
import { usualParts } from './parts/usual';
import type { Part, Said, Showing } from './said';

/** Everything that tips can say, by the names that the families use. */
const parts = {
  ...usualParts,
  ...grownParts,
  ...specialParts,
  ...slotParts,
  ...awakenedParts,
  ...lineSkillParts,
  ...eatenParts,
  ...giftParts,
} satisfies Record<string, Part>;
/**
 * `satisfies` checks the merged object without widening it to a plain record, so its keys remain
 * known here and the entries in the family lists can be checked against them. Where two spread
 * groups share a key, the later one wins.
 */
type PartName = keyof typeof parts;

/**
 * The result is `unknown` because just its truthiness counts. A condition may hand back a table
 * value as it is: `suits.row(equipsetid1)?.magic1_1` yields undefined for a missing row, and that
 * undefined or a 0 leaves the part out.
 */
type When = (item: Item) => unknown;
/** A part, and when it belongs to the tip. One that has nothing to say is left out by itself. */
type Entry = PartName | readonly [part: PartName, when: When];
/** The tests that an item answers. */
type Test = { [K in keyof Item]-?: Item[K] extends () => boolean ? K : never }[keyof Item];

/**
 * One way of telling an item. `familyOf` reads `is` alone; the other fields are for whoever draws
 * the tip. `isThing` does not change which table is searched: WUKUSPE_ITEM_PART_TYPE stands in
 * `gear` because its items have a place above 0, and it would not be found among `things`. An
 * empty `is` array would match nothing, unlike a missing one.
 */
interface Family {
  /** One of them is enough; none: every item. */
  is?: readonly (Test | When)[];
  /** It is worn, yet told like other things. */
  isThing?: boolean;
  /**
   * The order here becomes the order of the Map that `said` returns.
   */
  parts: readonly Entry[];
  /** In a column of their own beside the others; in the pack there is no room for them. */
  side?: readonly Entry[];
  /** The look that the item carries stands beside its parts. */
  hasLook?: boolean;
}

/** Only on the screen of a function, which says so in the item it hands over. */
const from = (functionId: number): When => ({ param1 }) => param1 === functionId;
/**
 * An awakening that is not known counts as -1, so it stays below level 0 too. In the body gear's
 * side list a place at level 2 passes `awakened(1)` and `awakened(2)` but fails `awakened(3)`;
 * TPartActivationProperty3 and TPartActivationProperty4 are asked, TPartActivationProperty5 and
 * TPartSuitSkill2 are not.
 */
const awakened = (level: number): When => (item) => (awakeningOf(item)?.level ?? -1) >= level;
/**
 * The two constants go in as one pair of start and end. The last family of `things` takes in items
 * of many kinds, and this condition keeps TPartBaseProperty to the gems among them.
 */
const isGem = ({ itemTypeId }: Item): boolean => inRanges([ItemConst.GEM_START, ItemConst.GEM_END], itemTypeId);
/** The last parts of nearly every list. */
const END = ['TPartItemDesc', 'TPartResource'] as const;

/** Body gear bears this set where it belongs to none. */
const UNTOLD_SET = 169;
/**
 * Compares with that one number alone. A piece whose set id is 0 therefore passes, and
 * TPartTaoZhuang itself has to find that there is nothing to tell. The skill part, TPartSuitSkill,
 * stands in the same lists without this condition.
 */
const hasToldSet: When = ({ equipsetid1 }) => equipsetid1 !== UNTOLD_SET;

/** Not every line counts what its types name besides attack, defence and life. */
const givesExtras: When = ({ equipposition }) => lineAt(equipposition)?.sum?.includes('special');
/** A type that names none, but says 0, will never have any. */
const mayHaveExtras: When = ({ typeData: { attrnum = 1 } }) => attrnum > 0;

/**
 * Ids that `from` compares strictly with an item's `param1`. An item that comes without the id, as
 * one straight from its type does, loses the parts bound to a screen: a legend pill then keeps
 * TPartJJLabel and the usual last parts, while with LEGENDPILL in `param1` the two parts about its
 * gains are asked as well.
 */
const { KERUN, WAIGUAN, LEGENDPILL, MINIKERUN, FABAO_VALDOR, OVERLORDEQUIP } = GameFunNumber;

/** Families of what is worn. First match wins. */
export const gear = {
  WAIGUANUPSTEPEQUIP_PART_TYPE: { is: ['isWaiGuanUpStepEquip', 'isWaiGuanUpLevelEquip'], parts: ['TPartBaseProperty', 'TPartTaoZhuang', ...END] },
  FABAOEQUIP_PART_TYPE: { is: ['isFabaoEquip'], parts: ['TPartBaseProperty', 'TPartTaoZhuang', ...END] },
  GODWEAPONEQUIP_PART_TYPE: {
    is: ['isGodWeaponEquip'],
    parts: [
      'TPartBaseProperty',
      ['TPartGodEquipStepProPerty', (item) => !item.isGodWeaponSpeEquip()],
      'TPartGodEquipDragonProPerty',
      'TPartTaoZhuang',
      ['TPartSuitSkill', ({ equipsetid1 }) => suits.row(equipsetid1)?.magic1_1],
      'TPartSuitSkill1',
      ['TPartGodEquipSuitSkill1', (item) => item.isGodWeaponSpeEquip()], ...END,
    ],
  },
  SHENQIEQUIP_PART_TYPE: { is: ['isShenQiEquip'], parts: ['TPartShenQiEquipBaseProperty', 'TPartShenQiEquipFuLingProperty', ...END] },
  HOLYBEASTEQUIP_PART_TYPE: {
    is: ['isHolyBeastEquip'], parts: ['TPartHolyBeastUpStarProperty', 'TPartBaseProperty', 'TPartHolyBeastTuTengProperty', ...END],
    // Who has learned one sees what comes next.
    side: ['TPartHolyBeastSkill1', ['TPartHolyBeastSkill2', hasHolyBeastSkill(1)], ['TPartHolyBeastSkill3', hasHolyBeastSkill(2)]],
  },
  ZODIAC_BLESS_ITEM_PART_TYPE: {
    is: ['isZodiacBlessEquip'],
    parts: ['TPartBaseProperty', 'TPartZodiacBlessProperty', 'TPartTaoZhuang', 'TPartZodiacSuitSkill', ...END],
  },
  ZODIAC_NORMAL_ITEM_PART_TYPE: {
    is: ['isZodiacNormalEquip'],
    parts: ['TPartBaseProperty', 'TPartTaoZhuang', 'TPartZodiacNormalSuitSkill', 'TPartZodiacNormalSuitSkill2', ...END],
  },
  VALDOR_PART_TYPE: {
    is: ['isValdorEquip'],
    parts: ['TPartBaseProperty', 'TPartTaoZhuang', ['TPartValdorSuitSkill', ({ equipposition }) => equipposition > P.ITEMPOSITION_PRIMITIVEEQUIP], ...END],
  },
  OVERLORD_PART_TYPE: { is: ['isOverlordEquip'], parts: ['TPartBaseProperty', 'TPartTaoZhuang', 'TPartSuitSkill', ...END] },
  LINGSHOU_PART_TYPE: { is: ['isLingShouEquip'], parts: ['TPartLingShouProperty', 'TPartTaoZhuang', 'TPartLingShouSkill', ...END] },
  YUANSHENSPE_PART_TYPE: {
    is: ['isSpeYuanShen'], parts: ['TPartBaseProperty', 'TPartYuanShenUpLevProPerty', 'TPartYuanShenSpeProperty', 'TPartYuanShenSkillInfo', ...END],
  },
  RINGWRAITHS_PART_TYPE: { is: ['isRingWraithsEquip'], parts: ['TPartBaseProperty', 'TPartRingWraithsPreProperty', 'TPartSkillInfo', ...END] },
  YUANSHENEQUIP_PART_TYPE: {
    is: ['isNormalYuanShen', 'isRareYuanShen'],
    parts: ['TPartBaseProperty', 'TPartTaoZhuang', 'TPartSuitSkill', 'TPartSuitSkill3', ...END],
  },
  MIBAOBAODUNEQUIP_PART_TYPE: {
    is: ['isMibaoEquip', 'isMaoDunEquip'],
    parts: [
      'TPartBaseProperty',
      'TpartMbmdAttrProperty',
      ['TpartmdXiyouProperty', (item) => item.isMaoDunEquip()],
      ['TpartItemdescSpecial', (item) => item.isMibaoEquip()],
      'TPartNextPiece',
      ...END,
    ],
  },
  FIREEQUIP_PART_TYPE: {
    is: ['isFireEquip', 'isThunderEquip'],
    parts: [
      'TPartBaseProperty',
      'TpartFengShenEquipAttrProperty',
      ['TPartTaoZhuang', (item) => item.isFireEquip() || item.rank <= 9],
      'TPartSuitSkill',
      ...END,
    ],
  },
  ICESNOWEQUIP_PART_TYPE: { is: ['isIceSnowEquip'], parts: ['TPartBaseProperty', 'TpartAttrProperty', 'TPartTaoZhuang', 'TPartSuitSkill', ...END] },
  SNAKEEQUIP_PART_TYPE: {
    is: ['isSnakeEquip'],
    parts: [
      'TPartBaseProperty',
      'TpartSnakeEquipAttrProperty',
      ['TPartTaoZhuang', (item) => item.equipposition > P.ITEMPOSITION_SNAKE5_END || item.rank <= 9],
      'TPartSkillInfo',
      'TPartSuitSkill',
      'TPartItemDesc',
    ],
  },
  SHANHAIEQUIP_PART_TYPE: {
    is: ['isShanHaiEquip', 'isShanHaiGodEquip'],
    parts: [
      'TPartBaseProperty',
      ['TpartFengShenEquipAttrProperty', (item) => item.isShanHaiGodEquip()],
      ['TPartTaoZhuang', (item) => item.isShanHaiEquip() || item.rank <= 9],
      ['TPartSuitSkill', ({ equipsetid1 }) => suits.row(equipsetid1)?.showskill],
      ...END,
    ],
  },
  FENGSHENFENGSHENEQUIP_PART_TYPE: {
    is: ['isFengShenEquip'],
    parts: ['TPartBaseProperty', ['TpartFengShenEquipAttrProperty', mayHaveExtras], 'TPartTaoZhuang', 'TPartSuitSkill', ...END],
  },
  TOUXIANEQUIP_PART_TYPE: { is: ['isTouXianEquip'], parts: ['TPartBaseProperty', 'TPartTaoZhuang', 'TPartSuitSkill', 'TPartSuitSkill1', ...END] },
  REALMEQUIP_PART_TYPE: {
    is: ['isRealmEquip'], parts: ['TPartBaseProperty', 'TPartRealmProperty', ['TPartTaoZhuang', hasToldSet], 'TPartSuitSkill', ...END],
    side: (
      [
        'TPartRealmActivationProperty1',
        'TPartRealmActivationProperty3',
        'TPartRealmAwakeTaoZhuang',
        'TPartItemDescRealmAwake',
        'TPartRealmActivationImg',
      ] as const
    ).map((part) => [part, isRealmAwakened] as const),
  },
  MINIKERUNSPEEQUIP_PART_TYPE: {
    is: ['isMiniKerunSpeEquip'],
    parts: [
      'TPartBaseProperty',
      ['TPartMiniKerunSuitSkill2', (item) => item.getMiniKerunEquipABC() === 1],
      'TPartTaoZhuang',
      ['TpartItemdescSpecial', (item) => item.getMiniKerunEquipABC() === 3],
      'TpartItemGangCorral',
      ...END,
    ],
  },
  PUTIEQUIP_PART_TYPE: {
    is: ['isPutiEquip'],
    parts: [
      'TPartPutiEquipBaseProperty',
      'TPartOpenLight',
      'TpartPutiAttr',
      'TpartBodhiProperty',
      'TpartBodhiSkill',
      'TpartBodiEffecttips',
      'TpartBodhifightImg',
      ...END,
    ],
  },
  WUKUEQUIP_PART_TYPE: {
    is: ['isWuKuEquip'],
    parts: ['TPartBaseProperty', ['TpartWuKuEquipAttrProperty', mayHaveExtras], 'TPartTaoZhuang', 'TPartTaoZhuang1', 'TPartSecondSuitSkill', ...END],
  },
  WUKUSPE_ITEM_PART_TYPE: { is: ['isWuKuSpeEquip'], isThing: true, parts: ['TPartJJLabel', ...END] },
  /** The body gear, and every piece that no line above knows. */
  BASEEQUIP_PART_TYPE: {
    parts: [
      'TPartBaseProperty',
      ['TPartSpecialProperty', givesExtras],
      'TPartRandomProperty',
      'TPartJinShenProperty',
      ['TPartBaoShi', sharesGems],
      'TPartShenQiEquipBaseProperty1',
      'TPartShenQiEquipFuLingProperty1',
      ['TPartTaoZhuang', hasToldSet], 'TPartSuitSkill', 'TpartItemGangCorral', ...END,
    ],
    side: [
      'TPartActivationProperty1',
      ['TPartActivationProperty3', awakened(1)],
      ['TPartActivationProperty4', awakened(2)],
      ['TPartActivationProperty5', awakened(3)],
      ['TPartSuitSkill2', awakened(3)],
      'TPartActivationTaoZhuang',
      'TPartActivationProperty6',
      'TPartActivationImg',
    ],
  },
} satisfies Record<string, Family>;

/** Families of everything else. First match wins. */
export const things = {
  DRAGON_PART_TYPE: {
    is: ['isDragonRing'],
    parts: [
      'TPartDRUpStarProPerty',
      'TPartDRCastProPerty',
      'TPartDragonRingUpStarSkill',
      ['TPartDragonRingZhuLongSkill', (item) => (ringRecord(item)?.castLev ?? 0) > 0],
      ...END,
    ],
  },
  DRAGON_STAR_PART_TYPE: { is: ['isDragonRingUpStar'], parts: ['TPartDRUpStarProPerty', 'TPartDragonRingUpStarSkill', ...END] },
  KERUN_PELLET_ITEM_PART_TYPE: {
    is: ['isKerunPellet', 'isRealmMedecine'],
    parts: [
      'TPartJJLabel',
      ['TPartKerunPelletBaseProPerty', (item) => item.isRealmMedecine() || from(KERUN)(item)],
      ['TPartKerunPelletPrecentProPerty', from(KERUN)],
      ['TPartKerunPellettaozhuangProPerty', from(KERUN)],
      ...END,
    ],
  },
  JINSHEN_PELLET_ITEM_PART_TYPE: { is: ['isJinShenPellet'], parts: ['TPartJinShenPelletProPerty', ...END] },
  WAIGUAN_COM_PELLET_ITEM_PART_TYPE: { is: ['isWaiGuanComPellet'], parts: ['TPartJJLabel', ['TPartWaiGuanComPelletBaseProPerty', from(WAIGUAN)], ...END] },
  WAIGUAN_GOD_PELLET_ITEM_PART_TYPE: {
    is: ['isWaiGuanGodPellet'],
    parts: [
      'TPartJJLabel',
      ['TPartWaiGuanGodPelletBaseProPerty', from(WAIGUAN)],
      ['TPartWaiGuanGodPelletPrecentProPerty', from(WAIGUAN)],
      ['TPartWaiGuanGodPellettaozhuangProPerty', from(WAIGUAN)],
      ...END,
    ],
  },
  LEGEND_PILL_ITEM_PART_TYPE: {
    is: ['isLegendPillPellet'],
    parts: ['TPartJJLabel', ['TPartLegendPillBaseProPerty', from(LEGENDPILL)], ['TPartLegendPillPrecentProPerty', from(LEGENDPILL)], ...END],
  },
  MINIKERUN_PELLET_ITEM_PART_TYPE: {
    is: ['isMiniKerunEquipPellet'],
    parts: ['TPartJJLabel', ['TPartMinikerunPelletBaseProPerty', from(MINIKERUN)], ['TPartMinikerunPelletPrecentProPerty', from(MINIKERUN)], ...END],
  },
  SNAKE_PELLET_ITEM_PART_TYPE: {
    is: ['isSnakeEquipPellet'],
    parts: ['TPartJJLabel', 'TPartSnakePelletBaseProPerty', 'TPartSnakePelletPrecentProPerty', ...END],
  },
  FABAO_PELLET_ITEM_PART_TYPE: {
    is: ['isFaBaoPellet'],
    parts: [
      'TPartJJLabel',
      ['TPartKerunPelletBaseProPerty', from(FABAO_VALDOR)],
      ['TPartKerunPelletPrecentProPerty', from(FABAO_VALDOR)],
      ['TParFabaoPellettaozhuangProPerty', from(FABAO_VALDOR)],
      ...END,
    ],
  },
  SHANHAI_PELLET_ITEM_PART_TYPE: {
    is: ['isShanHaiPellet', 'isShanHaiGodEquipPellet'],
    parts: [
      'TPartShanHaiPelletBaseProPerty',
      ['TPartShanHaiPelletPrecentProPerty', ({ itemTypeId }) => Logics.commonLogic.shanhaiPillId.indexOf(itemTypeId) >= 3],
      ...END,
    ],
  },
  SPECIALITEM_PART_TYPE: { is: ['isForgeSpecial'], parts: ['TPartSpecialBaseProperty', 'TPartItemDesc'] },
  SPECIALITEM_PUTITREE_PART_TYPE: { is: ['isPutiTreeItem'], parts: ['TPartItemDesc'] },
  CSFABAOCLIP_PART_TYPE: { is: ['isChuanShiFabaoClip'], parts: ['TPartClipBaseProperty', ...END] },
  REALMEQUIPACTIVATION: {
    is: [({ itemTypeId }) => realmMaterials().has(itemTypeId)],
    parts: ['TPartRealmActivationProperty1', 'TPartRealmActivationProperty3', 'TPartRealmAwakeTaoZhuang', 'TPartItemDescRealmAwake', 'TPartRealmActivationImg'],
  },
  GODEQUIPACTIVATION: {
    is: [({ itemTypeId }) => activationMaterials().get(itemTypeId)?.equipposition],
    parts: [
      'TPartActivationProperty1',
      'TPartActivationProperty3',
      'TPartActivationProperty4',
      'TPartActivationProperty5',
      'TPartActivationProperty7',
      'TPartActivationTaoZhuang',
      'TPartItemDesc',
    ],
  },
  BODHIEQUIPACTIVATION: {
    is: [(item) => item.isPutiEquipActItem() && putiAwakenings.row(item.typeData.qualityorder ?? 0)],
    parts: ['TpartBodhiBaseProperty', 'TpartBodhiProperty', 'TpartBodhiSkill', 'TPartItemDesc'],
  },
  ITEM_PART_TYPE: {
    hasLook: true,
    parts: [
      'TPartJJLabel',
      ['TpartBawangBaseproperty', from(OVERLORDEQUIP)],
      ['TPartKerunPelletPrecentProPerty', from(OVERLORDEQUIP)],
      ['TPartBaseProperty', isGem],
      'TPartBloodKrProPerty',
      ['TPartItemDesc', (item) => !item.isBloodKR()],
      'TPartSkillInfo',
      'TPartResource',
      'TPartOptionGift',
    ],
  },
} satisfies Record<string, Family>;

/**
 * The names survive because both tables use `satisfies Record<string, Family>` instead of a type
 * annotation, which would have reduced the keys to plain strings.
 */
export type FamilyName = keyof typeof gear | keyof typeof things;

/**
 * `Object.values` keeps the order in which these text keys are written, and "first match wins"
 * rests on that. The arrays are made once, when the module loads, so a family put into `gear` or
 * `things` later would not be found. The casts give the differing literals one shape, so that
 * optional fields such as `is` can be read from any of them.
 */
const all = { worn: Object.values(gear) as readonly Family[], other: Object.values(things) as readonly Family[] };

/**
 * Gives back the table's own object, not a copy. Callers may compare it by identity with an entry
 * of `gear` or `things`, and must not change it, since items of the same family share it.
 */
export function familyOf(item: Item): Family {
  // A test given as a name is called as a method of the item; a function gets the item as its
  // argument. One truthy answer is enough, so a material whose row says `equipposition` 0 does not
  // match GODEQUIPACTIVATION and the search goes on. The `!` holds as long as the last family of
  // both tables has no `is`.
  return (item.equipposition > 0 ? all.worn : all.other).find(({ is }) => !is || is.some((test) => (typeof test === 'string' ? item[test]() : test(item))))!;
}

/** What the parts of a list say of an item, by their names. */
export function said(entries: readonly Entry[] | undefined, item: Item, tip: Showing): Map<string, Said> {
  // A Map keeps the order of insertion and still lets a caller look up an answer by the name of
  // its part.
  const told = new Map<string, Said>();
  // A family without a `side` passes undefined here and gets an empty Map.
  for (const entry of entries ?? []) {
    // A bare name is wrapped into a list of one, which leaves `when` undefined, and that means no
    // condition.
    const [name, when] = typeof entry === 'string' ? [entry] : entry;
    // The condition runs first, and a part whose condition fails is not called at all. A part may
    // thus count on what its entry has tested. The cast drops the literal keys, so that parts with
    // differing signatures can be called in one way.
    const one = !when || when(item) ? (parts as Readonly<Record<string, Part>>)[name](item, tip) : undefined;
    // A part answers undefined when it has nothing to say, for instance because a table row is
    // missing, and then leaves no gap in the result.
    if (one) told.set(name, one);
  }
  // May be empty; callers get a Map in any case.
  return told;
}
