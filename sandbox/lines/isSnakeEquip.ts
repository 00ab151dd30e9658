/*
 * Describes a line of six words and ten ranks from level 75, each piece of which carries one
 * attribute that grows by 30 with every rank.
 */
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { equipLines } from '#game/items/equipLines';
import type { GrowingLine } from '../gearLines';

/**
 * The order decides which place gets what: places 0 and 3 attack, 1 and 4 defence, 2 and 5 life.
 */
const shares = [P.PROPERTY_ATK_PER, P.PROPERTY_PHYDEF_PER, P.PROPERTY_LIFE_PER];

export const line: GrowingLine = {
  fun: 'SNAKEEQUIP', level: 75, words: 'Vảy Nanh Mắt Mật Da Châu', whose: equipLines.isSnakeEquip.pages.names,
  ranks: 'Mới Nở, Ấu Xà, Thanh Lân, Bạch Lân, Kim Lân, Ngân Mục, Xích Mục, Hóa Mãng, Hóa Giao, Hóa Long', about: 'Lột ra một lần là thêm một tuổi.',
  materials: ['Linh Xà Tinh'], family: 0,
  // What the second blessing raises.
  more: (place, rank) => ({ attrtype: shares[place % shares.length], attrnum: 30 * rank }),
  numbers: { material: 980_006_913, set: 36_000 },
};
