import { ItemConst as C } from './ItemConst';
import { MEDECINE as M } from './MEDECINE';

/**
 * Families of items that are not worn, each under the name of the test that an item answers: first and last type id
 * of every range, both included. A new family is a new row.
 */
export const itemFamilies = {
  isExpMedecine: [M.MEDECINE_START, M.MEDECINE_END],
  isXiuweiDan: [C.REINCARNATION_START, C.REINCARNATION_END, C.REINCARNATION_HEIGHT_START, C.REINCARNATION_HEIGHT_END],
  isExpOrXiuwei: [
    M.MEDECINE_START, M.MEDECINE_END, M.EXPPOINT_START, M.EXPPOINT_END,
    C.REINCARNATION_START, C.REINCARNATION_END, C.REINCARNATION_HEIGHT_START, C.REINCARNATION_HEIGHT_END,
  ],
  isJinShenPellet: [C.JINSHENPELLET_START, C.JINSHENPELLET_END],
  isFaBaoPellet: [C.FABAOPELLET, C.FABAOPELLET],
  isRealmMedecine: [C.REALMMEDECINE, C.REALMMEDECINE],
  isMiniKerunEquipPellet: [C.MINIKERUNPELLET_START, C.MINIKERUNPELLET_END],
  isLegendPillPellet: [C.LEGENDPILL_START, C.LEGENDPILL_END],
  isFengShenPellet: [C.FENGSHENPELLET_START, C.FENGSHENPELLET_END],
  isShanHaiPellet: [C.SHANHAIQIANGDAN, C.SHANHAIZENGFUDAN],
  isShanHaiGodEquipPellet: [C.SHANHAIGODEQUIPPILLB, C.SHANHAIGODEQUIPPILLE],
  isSnakeEquipPellet: [C.SNAKEPELLET_START, C.SNAKEPELLET_END],
  isKerunPellet: [C.KERUNPELLET, C.KERUNPELLET],
  isBawangBadge: [C.BAWANGBADGE, C.BAWANGBADGE],
  isForgeSpecial: [C.FORGEBLESS_START, C.FORGEBLESS_END, C.FORGEGEM_START, C.FORGEGEM_END],
  isProfileHead: [
    980005494, 980005496, C.PROFILEHEAD_START, C.PROFILEHEAD_END,
    C.PROFILEHEADFRAME_START, C.PROFILEHEADFRAME_END, C.PROFILEHEADBUBBLE_START, C.PROFILEHEADBUBBLE_END,
  ],
  isTitle: [C.TITLE_START, C.TITLE_END],
  isGmTitle: [C.GMTITLE_START, C.GMTITLE_END],
  isChuanShiFaBao: [C.CHUANSHIFABAOSTART, C.CHUANSHIFABAOEND],
  isChuanShiFabaoClip: [C.CHUANSHIFABAOCLIP_START, C.CHUANSHIFABAOCLIP_END],
  isDragonRing: [C.DRAGONRING_START, C.DRAGONRING_END],
  isDragonRingUpStar: [C.DRAGONRINGUPSTAR_START, C.DRAGONRINGUPSTAR_END],
  isBloodKR: [C.BLOODKR_START, C.BLOODKR_END],
  isPutiTreeItem: [C.PUTITREE_START, C.PUTITREE_END],
  isBaoShiLiBao: [C.BAOSHILIBAO_START, C.BAOSHILIBAO_END],
} as const satisfies Record<string, readonly number[]>;

export type FamilyTest = keyof typeof itemFamilies;

/** Whether a number lies in one of the ranges, given as first and last in turn. */
export function inRanges(ranges: readonly number[], value: number): boolean {
  for (let i = 0; i < ranges.length; i += 2) if (value >= ranges[i] && value <= ranges[i + 1]) return true;
  return false;
}

/** EXP medicines lie in the pack and take no cell. */
export const isExpMedicine = (type: number): boolean => inRanges(itemFamilies.isExpMedecine, type);
