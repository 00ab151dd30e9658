import { numbers } from '#game/data/numbers';
import { packsOf, PrivilegeContent } from '#modules/valdprivilege/contents';
import { activity } from './sevendaylateron';
import { rows as privileges, soldOn } from './valdorprivilege';

const { product } = numbers.auction;
const names: Readonly<Record<number, string>> = { 1: 'Yêu Thú Rơi KNB', 3: 'Bản Đồ BOSS' };
const prices = [10, 30, 100];

/** A pack for each privilege of a kind; each asks for the one before. */
export const rows = Object.assign({}, ...Object.entries(soldOn).map(([kind, openvalue]) => {
  const sold = Object.values(privileges).filter(({ id }) => Math.floor(id / 10) === 100 + Number(kind));
  return activity('VALDORPRIVILEGE', packsOf(Number(kind)), { name: names[Number(kind)], contenttype: PrivilegeContent.packs, opentype: 2, openvalue, infotype: 1, infomodel: '', desc: 'Mỗi đặc quyền mua một lần, giữ mãi mãi. Ghé qua mỗi ngày còn có quà.' }, sold.map(({ needitem, name }, i) => ({
    items: `${needitem}*1,980000715*${20 * (i + 1)},980000930*${i + 1}`, name, condition: String(prices[i]), condition1: String(product + 10 * Number(kind) + i), ...(i > 0 && { condition2: String(i) }), ...(i === 2 && { stamp: '1' }),
  })));
})) as ReturnType<typeof activity>;
