import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { ItemConst as C } from '#game/items/ItemConst';
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { FamilyName } from '#game/ui/tips/item/families';
import { gearType } from './tables/itemtype.gear';
import { gradeSets } from './tables/itemtype.grades';
import { gearSets, lineType, piecesOf } from './tables/itemtype.lines';
import { bodyMaterial, lookPellets } from './tables/itemtype.pills';
import { treasureType } from './tables/itemtype.treasures';
import { bodhiMaterial } from './tables/putiequipawaken';
import { realmMaterial } from './tables/realmequipawaken';

export interface FamilySample {
  type: number;
  /** The function on whose screen the item tells more. */
  screen?: number;
}

const ofSet = (set: number): FamilySample => ({ type: piecesOf(gearSets[set])[0] });

/** One item of each family that has a tip of its own, to look at and to try. */
export const familySamples: Readonly<Record<FamilyName, FamilySample>> = {
  WAIGUANUPSTEPEQUIP_PART_TYPE: { type: piecesOf(gradeSets[1100])[0] },
  FABAOEQUIP_PART_TYPE: ofSet(202),
  GODWEAPONEQUIP_PART_TYPE: ofSet(1003),
  SHENQIEQUIP_PART_TYPE: ofSet(1004),
  HOLYBEASTEQUIP_PART_TYPE: ofSet(1005),
  ZODIAC_BLESS_ITEM_PART_TYPE: ofSet(1006),
  ZODIAC_NORMAL_ITEM_PART_TYPE: { type: piecesOf(gearSets[1006])[1] },
  VALDOR_PART_TYPE: ofSet(1008),
  OVERLORD_PART_TYPE: ofSet(1009),
  LINGSHOU_PART_TYPE: { type: lineType(P.ITEMPOSITION_LINGSHOUEQUIPB, 5) },
  YUANSHENSPE_PART_TYPE: { type: lineType(P.ITEMPOSITION_YUANSHENEQUIP1_SPE, 7) },
  RINGWRAITHS_PART_TYPE: ofSet(1012),
  YUANSHENEQUIP_PART_TYPE: ofSet(1011),
  MIBAOBAODUNEQUIP_PART_TYPE: { type: treasureType(P.ITEMPOSITION_STARSHIELDEQUIP, 2) },
  FIREEQUIP_PART_TYPE: ofSet(1015),
  ICESNOWEQUIP_PART_TYPE: ofSet(1016),
  SNAKEEQUIP_PART_TYPE: ofSet(1017),
  SHANHAIEQUIP_PART_TYPE: ofSet(1018),
  FENGSHENFENGSHENEQUIP_PART_TYPE: ofSet(1019),
  TOUXIANEQUIP_PART_TYPE: ofSet(1020),
  REALMEQUIP_PART_TYPE: ofSet(1021),
  MINIKERUNSPEEQUIP_PART_TYPE: ofSet(1022),
  PUTIEQUIP_PART_TYPE: ofSet(1023),
  WUKUEQUIP_PART_TYPE: ofSet(1024),
  WUKUSPE_ITEM_PART_TYPE: { type: lineType(P.ITEMPOSITION_WUKUSPECIAL_START, 6) },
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
