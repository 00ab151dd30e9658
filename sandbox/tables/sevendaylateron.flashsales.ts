/*
 * Sets up a discounted skill book for server days 1 to 7 and four golden body stages that follow
 * one another from day 3 to day 10. Each stage is made from one tuple of goldenStages, with three
 * targets whose gifts grow by 10 and 2 a step.
 */
import { TargetContent } from '#game/activity/targets';
import { numbers } from '#game/data/numbers';
import { SaleContent } from '#modules/flashsales/contents';
import { BOOK, BOOK_DISCOUNT } from '#modules/flashsales/packs';
import { activity } from './sevendaylateron';

/**
 * The stages take offsets 14 to 17 of the gift packs' base, and offset 18 is in use there, so a
 * fifth stage needs another place.
 */
const golden = numbers.giftPacks.activity + 14;

/** The stages of the golden body, each with its function, its name and what counts. */
export const goldenStages = [
  ['FIRSTJINSHENACT1', 'Kim Thân Sơ Thành', 'killed', 'Hạ %1 yêu thú', [20, 80, 200], '3-4'], ['FIRSTJINSHENACT2', 'Kim Thân Luyện Cốt', 'bosses', 'Hạ %1 BOSS', [2, 6, 15], '5-6'],
  ['FIRSTJINSHENACT3', 'Kim Thân Hoán Huyết', 'spent', 'Tiêu %1 KNB', [200, 800, 2000], '7-8'], ['FIRSTJINSHENACT4', 'Kim Thân Viên Mãn', 'recharged', 'Nạp %1K Xu', [600, 3000, 6800], '9-10'],
] as const;

/**
 * Recharge targets are stored at a hundred for 1K: 600 is shown as 6K Xu, while 2000 KNB is shown
 * as 2.000.
 */
export const rows = {
  ...activity('HEAVENPOWERGIFT', BOOK_DISCOUNT, { name: 'Kỳ Thư Ưu Đãi', contenttype: SaleContent.book, opentype: 2, openvalue: '1-7' }, [
    { items: `${BOOK}*1`, condition: '68', condition1: '402', openvalue: '168', openvalue2: String(numbers.giftPacks.product + 1) },
  ]),
  ...Object.assign({}, ...goldenStages.map(([fun, name, contentvalue, words, targets, openvalue], i) => activity(fun, golden + i, {
    name, desc: 'Lần đầu luyện Kim Thân, mỗi chặng một phần quà.', contenttype: TargetContent.stage, contentvalue, infotype: 2, infomodel: contentvalue === 'recharged' ? 'Hiện tại: %1K Xu' : 'Hiện tại: %1', opentype: 2, openvalue,
  }, targets.map((condition, n) => ({ condition: String(condition), desc: words.replace('%1', (contentvalue === 'recharged' ? condition / 100 : condition).toLocaleString('vi-VN')), items: `980000761*${10 * (n + 1)},980000930*${2 * (n + 1)}` }))))) as ReturnType<typeof activity>,
};
