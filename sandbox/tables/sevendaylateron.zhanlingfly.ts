/*
 * Builds five passes, each with a free row of gifts and a second one for those who buy the pass.
 * Main makes the head row, with the product that unlocks the paid gifts in giftcondition, and
 * levels or steps make the rows behind it.
 */
import { PassContent } from '#game/activity/passes';
import { numbers } from '#game/data/numbers';
import { activity } from './sevendaylateron';

/** The product that buys the first pass. */
export const passProduct = 861;
/**
 * Passes 1 to 4 get 11 to 14 above the season's base; the first pass keeps its own fixed product.
 */
const product = (pass: number): number => numbers.season.product + 10 + pass;

/**
 * Counts is left out by the pass for levels and rebirths, whose rows name conditions instead of
 * amounts.
 */
interface Told {
  name: string;
  desc: string;
  counts?: string;
  bought: number;
}

/**
 * Bought becomes text here, so callers pass plain numbers.
 */
const main = ({ name, desc, counts = '', bought }: Told) => ({
  name, desc, contenttype: PassContent.bossPass, contentvalue: counts, infotype: 1, infomodel: '', condition1: '68', giftcondition: String(bought), opentype: 1,
});
/** So many are to be felled for each level. */
const levels = (targets: readonly number[], free: number, paid: readonly [number, number]) => targets.map((condition, i) => (
  { condition: String(condition), items: `${free}*${10 * (i + 1)}`, items1: `${paid[0]}*${5 * (i + 1)},${paid[1]}*${i + 1}` }
));

/** Rebirths and levels, which the rows of conditions know by these numbers. */
const steps: readonly (readonly [condition: number, desc: string])[] = [[103, 'Cấp nhân vật đạt 50'], [104, 'Cấp nhân vật đạt 80'], [105, 'Cấp nhân vật đạt 100'], [401, 'Đạt 1 Chuyển'], [402, 'Đạt 2 Chuyển'], [403, 'Đạt 3 Chuyển']];

/**
 * In the first pass, the third level asks for 10 kills and gives 30 of the free item, and 15 and 3
 * of the two paid ones.
 */
export const rows = {
  ...activity('ZHANLINGFLY', 436, main({ name: 'Chiến Lệnh Diệt Yêu', desc: 'Hạ yêu thú để lên bậc. Mua Chiến Lệnh để nhận thêm một phần quà ở mọi bậc.', counts: 'killed', bought: passProduct }),
    levels([2, 5, 10, 20, 40, 80], 980_000_715, [980_000_761, 980_000_930])),
  ...activity('ZHANLINGFLY', 435, main({ name: 'Chiến Lệnh Săn BOSS', desc: 'Mỗi BOSS ngã xuống là một bước lên bậc.', counts: 'bosses', bought: product(1) }),
    levels([1, 3, 6, 10, 15, 25], 960_000_601, [980_000_715, 980_000_930])),
  ...activity('ZHANLINGFLY', 437, main({ name: 'Chiến Lệnh Trảm BOSS', desc: 'Dành cho ai săn BOSS đến quên ngủ.', counts: 'bosses', bought: product(2) }),
    levels([10, 20, 35, 50, 70, 100], 980_000_761, [960_000_052, 980_000_930])),
  ...activity('ZHANLINGFLY', 438, main({ name: 'Chiến Lệnh Phi Thăng', desc: 'Cấp và chuyển sinh càng cao, quà càng nhiều.', bought: product(3) }),
    steps.map(([condition2, desc], i) => ({ condition2: String(condition2), items: `980000715*${15 * (i + 1)}`, items1: `980000930*${2 * (i + 1)}`, desc }))),
  ...activity('ZHANLINGFLY', 440, main({ name: 'Chiến Lệnh Quét Núi', desc: 'Núi nào cũng có yêu, quét mãi chưa sạch.', counts: 'killed', bought: product(4) }),
    levels([50, 100, 200, 300, 450, 600], 980_000_715, [980_000_761, 960_000_010])),
};
