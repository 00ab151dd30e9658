/*
 * Names one item type for every tip family, so that each kind of tip can be shown and tried. Most
 * entries go through of, which takes the first position listed for a test in positionTests and
 * asks pieceAt for the piece there; the others name a type through a helper or a constant. The
 * Record over FamilyName makes the compiler refuse a family without a sample. The table is built
 * while the module loads, so of has to stand above it, and the imported tables must be ready by
 * then.
 */
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { type PositionTest, positionTests } from '#game/items/equipLines';
import { ItemConst as C } from '#game/items/ItemConst';
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { FamilyName } from '#game/ui/tips/item/families';
import { pieceAt } from './gearLines';
import { piecesOf } from './pieces';
import { gearType } from './tables/itemtype.gear';
import { gradeSets } from './tables/itemtype.grades';
import { bodyMaterial, lookPellets } from './tables/itemtype.pills';
import { treasureType } from './tables/itemtype.treasures';
import { bodhiMaterial } from './tables/putiequipawaken';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import { coreType } from './spirits';
import { realmMaterial } from './tables/realmequipawaken';

/**
 * A sample without a screen shows its tip the same way everywhere, so whoever reads the table must
 * cope with screen being undefined. Samples made by of never have one; it is set by hand, as for
 * C.KERUNPELLET with Fun.KERUN. Readonly on the table protects its keys, not the fields in here.
 */
export interface FamilySample {
  /**
   * The item's type number. For VALDOR_PART_TYPE it is pieceAt(positionTests.isValdorEquip[0]).
   * That first position must have a piece, because the "!" in of hides an undefined from the
   * compiler. Some types are counted from a constant instead, such as C.DRAGONRINGUPSTAR_START +
   * 1.
   */
  type: number;
  /** The function on whose screen the item tells more. */
  screen?: number;
}

/** The piece of the first place that a test accepts. */
const of = (test: PositionTest): FamilySample => ({ type: pieceAt(positionTests[test][0])! });

/** One item of each family that has a tip of its own, to look at and to try. */
export const familySamples: Readonly<Record<FamilyName, FamilySample>> = {
  WAIGUANUPSTEPEQUIP_PART_TYPE: { type: piecesOf(gradeSets[1100])[0] },
  FABAOEQUIP_PART_TYPE: of('isFabaoEquip'),
  GODWEAPONEQUIP_PART_TYPE: of('isGodWeaponEquip'),
  SHENQIEQUIP_PART_TYPE: of('isShenQiEquip'),
  HOLYBEASTEQUIP_PART_TYPE: of('isHolyBeastEquip'),
  ZODIAC_BLESS_ITEM_PART_TYPE: of('isZodiacBlessEquip'),
  ZODIAC_NORMAL_ITEM_PART_TYPE: of('isZodiacNormalEquip'),
  VALDOR_PART_TYPE: of('isValdorEquip'),
  OVERLORD_PART_TYPE: of('isOverlordEquip'),
  LINGSHOU_PART_TYPE: of('isLingShouEquip'),
  YUANSHENSPE_PART_TYPE: { type: coreType(spirits[0].id, 5) },
  RINGWRAITHS_PART_TYPE: of('isRingWraithsEquip'),
  YUANSHENEQUIP_PART_TYPE: of('isNormalYuanShen'),
  MIBAOBAODUNEQUIP_PART_TYPE: { type: treasureType(P.ITEMPOSITION_STARSHIELDEQUIP, 2) },
  FIREEQUIP_PART_TYPE: of('isFireEquip'),
  ICESNOWEQUIP_PART_TYPE: of('isIceSnowEquip'),
  SNAKEEQUIP_PART_TYPE: of('isSnakeEquip'),
  SHANHAIEQUIP_PART_TYPE: of('isShanHaiGodEquip'),
  FENGSHENFENGSHENEQUIP_PART_TYPE: of('isFengShenEquip'),
  TOUXIANEQUIP_PART_TYPE: of('isTouXianEquip'),
  REALMEQUIP_PART_TYPE: of('isRealmEquip'),
  MINIKERUNSPEEQUIP_PART_TYPE: of('isMiniKerunSpeEquip'),
  PUTIEQUIP_PART_TYPE: of('isPutiEquip'),
  WUKUEQUIP_PART_TYPE: of('isWuKuEquip'),
  WUKUSPE_ITEM_PART_TYPE: of('isWuKuSpeEquip'),
  BASEEQUIP_PART_TYPE: { type: gearType(P.ITEMPOSITION_WEAPON, 28) },
  DRAGON_PART_TYPE: { type: C.DRAGONRING_START },
  DRAGON_STAR_PART_TYPE: { type: C.DRAGONRINGUPSTAR_START + 1 },
  KERUN_PELLET_ITEM_PART_TYPE: { type: C.KERUNPELLET, screen: Fun.KERUN },
  JINSHEN_PELLET_ITEM_PART_TYPE: { type: C.JINSHENPELLET_START },
  WAIGUAN_COM_PELLET_ITEM_PART_TYPE: { type: lookPellets.common[0], screen: Fun.WAIGUAN },
  WAIGUAN_GOD_PELLET_ITEM_PART_TYPE: { type: lookPellets.divine[0], screen: Fun.WAIGUAN },
  LEGEND_PILL_ITEM_PART_TYPE: { type: C.LEGENDPILL_START, screen: Fun.LEGENDPILL },
  MINIKERUN_PELLET_ITEM_PART_TYPE: { type: C.MINIKERUNPELLET_END, screen: Fun.MINIKERUN },
  SNAKE_PELLET_ITEM_PART_TYPE: { type: C.SNAKEPELLET_START },
  FABAO_PELLET_ITEM_PART_TYPE: { type: C.FABAOPELLET, screen: Fun.FABAO_VALDOR },
  SHANHAI_PELLET_ITEM_PART_TYPE: { type: C.SHANHAIZHUANHUADAN },
  SPECIALITEM_PART_TYPE: { type: C.FORGEBLESS_START },
  SPECIALITEM_PUTITREE_PART_TYPE: { type: C.PUTITREE_START },
  CSFABAOCLIP_PART_TYPE: { type: C.CHUANSHIFABAOCLIP_START },
  REALMEQUIPACTIVATION: { type: realmMaterial },
  GODEQUIPACTIVATION: { type: bodyMaterial + 10 },
  BODHIEQUIPACTIVATION: { type: bodhiMaterial },
  ITEM_PART_TYPE: { type: 970_011_901 },
};
