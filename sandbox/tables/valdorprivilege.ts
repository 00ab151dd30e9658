/*
 * Joins two sets of privilege rows in one table keyed by id: computed ones for the places of the
 * body, and listed ones from `given`. The computed rows grow with their level, while the listed
 * ones carry a name, a rank and a price of one token. Awakening ids run from 2011 to 2124, and a
 * listed id in that range would replace its row, as the listed rows are spread last.
 */
import type { privileges } from '#game/items/activationTables';
import { ItemPosition } from '#game/items/ItemPosition';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { numbers } from '#game/data/numbers';
import { mainAttribute } from '#game/items/equipLines';
import { JuBaoDingConst } from '#modules/jubaoding/cauldrons';
import { CULTIVATION, SILVER } from '#modules/valdprivilege/drops';
import { bodyMaterial } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

const levels = 4;
/**
 * From a plain attribute to its percentage counterpart. A main attribute without an entry would
 * leave `attrtype` undefined.
 */
const shares: Readonly<Record<number, number>> = { [A.PROPERTY_ATK]: A.PROPERTY_ATK_PER, [A.PROPERTY_PHYDEF]: A.PROPERTY_PHYDEF_PER, [A.PROPERTY_LIFE]: A.PROPERTY_LIFE_PER };

/** The kinds of the twelve places of the body. */
export const bodyKinds = Array.from({ length: 12 }, (_, i) => 201 + i);

/** The awakening of body gear, four levels for each place: 10 x kind + level. */
const awakenings: Rows<RowFor<typeof privileges>> = Object.fromEntries(
  Array.from({ length: bodyKinds.length * levels }, (_, i) => {
    // Index 6, for example, is place 1 and level 3, which gives the id 10 x 202 + 3 = 2023.
    const place = Math.floor(i / levels);
    const level = 1 + (i % levels);
    const id = 10 * bodyKinds[place] + level;
    // Positions, kinds and materials all advance by the same `place`, so the three must keep one
    // order.
    const position = ItemPosition.ITEMPOSITION_WRISTBANDS + place;
    const own = mainAttribute(position);
    return [id, {
      id, needitem: bodyMaterial + place, neednum: 5 * level, equipposition: position,
      attrtype: shares[own], attrvalue: 10 * level, attrtype2: own, attrvalue2: (own === A.PROPERTY_LIFE ? 1000 : 100) * level, param1: 500 * level,
    }];
  }),
);

/**
 * Names are matched by index with both id arrays, so their order counts. The double entry points
 * to the fourfold one as its better, which itself points to none.
 */
const cauldrons = ['Bạc', 'thứ hai', 'thứ ba', 'thứ tư', 'thứ năm'].flatMap((name, i) => {
  const [double, fourfold] = [JuBaoDingConst.vltequan_doubleID[i], JuBaoDingConst.vltequan_forthID[i]];
  return [[double, `Tụ Bảo Đỉnh ${name} cho gấp đôi`, fourfold], [fourfold, `Tụ Bảo Đỉnh ${name} cho gấp bốn`]] as const;
});

/** Privileges that a token brings: id, what it does, the better one that takes its place in the list. */
export const given: readonly (readonly [id: number, name: string, show?: number])[] = [
  [1011, 'Yêu thú rơi KNB, mỗi ngày tối đa 100', 1012], [1012, 'Yêu thú rơi KNB, mỗi ngày tối đa 200', 1013], [1013, 'Yêu thú rơi KNB, mỗi ngày tối đa 500'],
  [1031, 'Ở bản đồ BOSS, chỉ đâu đến đó'], [1033, 'Thuấn Di hồi nhanh hơn'],
  [SILVER.id, `Yêu thú rơi Thỏi Bạc, mỗi ngày tối đa ${SILVER.cap.toLocaleString('vi-VN')}`], [CULTIVATION.id, `Yêu thú rơi Tu Vi, mỗi ngày tối đa ${CULTIVATION.cap.toLocaleString('vi-VN')}`],
  ...cauldrons,
  [3011, 'Điện Nguyên Thần: tích được thêm một lượt'], [3021, 'Điện Nguyên Thần: tích được thêm lượt thứ hai'], [3031, 'Điện Nguyên Thần: tích được thêm lượt thứ ba'],
  [4011, 'Thánh Thú rơi thêm một phần quà'], [4021, 'Thánh Thú rơi thêm phần quà thứ hai'], [4031, 'Thánh Thú rơi thêm phần quà thứ ba'],
];

/** Days of the server on which kinds of privileges are sold in packs. */
export const soldOn: Readonly<Record<number, string | undefined>> = { 1: '1-30', 3: '3-30' };

/**
 * Rank and token follow the index in `given`, so an entry put in the middle shifts both for all
 * after it. The pack days come from the tens of the id: 1031 gives 103 - 100 = 3, hence '3-30'.
 */
export const rows: Rows<RowFor<typeof privileges>> = {
  ...awakenings,
  ...Object.fromEntries(given.map(([id, name, show], i) => [id, { id, name, show, rank: i + 1, openvalue: soldOn[Math.floor(id / 10) - 100], level: id < 3000 ? id % 10 : undefined, needitem: numbers.auction.item + 100 + i, neednum: 1 }])),
};
