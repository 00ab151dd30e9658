/*
 * Describes the Phong Thần line, laid out in four pages of seven places, one for each hero. The
 * hero's index from 0 ties everything together: it picks the tab name, the pill, the page and the
 * set, so these lists must keep the same order and length.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { StringUtils } from '#game/utils/StringUtils';
import type { EquipLine } from '../EquipLine';
import { afterFilledPage, afterPage } from '../gates';
import { ItemConst } from '../ItemConst';
import { ItemPosition as P } from '../ItemPosition';

export const FengShenEquipStringTable = {
  TAB_NAMES: ['Trang Bị Na Tra', 'Trang Bị Ngao Bính', 'Trang Bị Ngộ Không Đen', 'Trang Bị Dương Tiễn'],
  needsAllAtTop: 'Cần tất cả các vị trí đạt Max Bậc %1',
  notEnough: '%1 không đủ',
} as const;
const { TAB_NAMES } = FengShenEquipStringTable;

/** A pill for each hero. */
export const heroPills = TAB_NAMES.map((_, hero) => ItemConst.FENGSHENPELLET_START + hero);

/**
 * The sets step by 7 but span 6 places: the second hero's runs from offset 7 to 12, and offset 13
 * stays outside it.
 */
export const line = {
  name: 'Phong Thần',
  promises: StringTable.posTipsGrowth,
  lowest: 6001,
  orLowest: 7001,
  first: P.ITEMPOSITION_FENGSHENEQUIP_BEGIN,
  last: P.ITEMPOSITION_FENGSHENEQUIP_END,
  fn: F.FENGSEHNEQUIP,
  risesByPlace: true,
  sum: ['row', 'special'],
  better: 'rank',
  isKept: true,
  pages: {
    size: 7,
    names: ['Na Tra', 'Ngao Bính', 'Ngộ Không', 'Dương Tiễn'],
    gate: afterPage((before) => StringUtils.format(FengShenEquipStringTable.needsAllAtTop, TAB_NAMES[before])),
    unseen: afterFilledPage,
  },
  isIdleWhileClosed: true,
  up: { costs: 1 },
  // The seventh piece of a hero is a special one.
  sets: [0, 1, 2, 3].map((hero) => P.ITEMPOSITION_FENGSHENEQUIP_BEGIN + 7 * hero).map((first) => ({ first, last: first + 5 })),
} as const satisfies EquipLine;
