import { RechargeContent } from '#game/activity/recharges';
import { numbers } from '#game/data/numbers';
import { bodhiMaterial } from './putiequipawaken';
import { activity, byDay } from './sevendaylateron';

const { activity: first, product } = numbers.rings;
/** One awakening item of each place, with what its pieces take. */
const packs = ['Nhất', 'Nhị', 'Tam', 'Tứ', 'Ngũ'].map((name, i) => ({
  items: `980000715*${20 * (i + 1)},${bodhiMaterial + 6 * i + i}*1`, name: `Gói Giác Ngộ ${name}`, ...(i ? { num: 2, condition: String(10 * i), condition2: String(product + i) } : { num: 1, limittype: byDay }),
}));

/** Awakening items are sold when it is begun: "/event 20480 1440" lets it last a day. */
export const rows = {
  ...activity('PUTIJUEXINGBUY', first, { name: 'Bồ Đề Giác Ngộ', desc: 'Mỗi gói một vật phẩm thức tỉnh. Ngồi yên mà mở.', contenttype: RechargeContent.gifts, infotype: 2 }, packs),
};
