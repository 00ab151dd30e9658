import { EProperty } from '#game/data/attributes';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { mainAttribute } from '#game/items/equipLines';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { beasts } from '../lines/isLingShouEquip';
import { lineType } from '../pieces';
import { qualities, spiritPiece } from './itemtype.giftpacks';
import type { Rows } from './Tables';

const [GOLDEN, GIVES] = [2, 50];
/** What a beast grows into. */
export const grown = beasts.map((_, i) => [1, 2, 3].map((grade) => lineType(P.ITEMPOSITION_LINGSHOUEQUIPB + i, 5, grade)));
const shares: Readonly<Record<string, number>> = { atk: A.PROPERTY_ATK_PER, def: A.PROPERTY_PHYDEF_PER, life: A.PROPERTY_LIFE_PER };

/** Spirit beasts: up to eight effects each, and the skill that they show. The golden pieces of the page before make them stronger. */
export const rows: Rows = Object.fromEntries(beasts.flatMap(([name], i) => [
  ...grown[i],
  // Those that are sold go on from there.
  ...qualities.flatMap((_, quality) => [1, 2].map((rank) => spiritPiece(i, quality, rank))),
].map((id, step) => {
  const position = P.ITEMPOSITION_LINGSHOUEQUIPB + i;
  const grade = step + 1;
  return [id, {
    id, desc: `Mỗi món Cảnh Giới @{[vàng]-#FFFF00||COLOR} trở lên tăng ${(800 * grade).toLocaleString('vi-VN')} HP.\nĐang có %1 món.`, skillshow: '7120001', activitydesc: `${name} từ nay đi cùng bạn.`,
    effecttype1: GOLDEN, effectvalueone1: 800 * grade, effectvaluetwo1: 1201 + Math.floor(i / 2), effecttype2: GIVES, effectvalueone2: shares[EProperty[mainAttribute(position)]], effectvaluetwo2: 150 * grade,
  }];
})));
