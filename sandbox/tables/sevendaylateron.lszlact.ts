/*
 * Builds four pages of the treasure days, with amounts mostly computed from the row's index. The
 * packets start at 0, 8, 12, 16 and 20 o'clock and their texts span four hours each, so none is
 * announced between 4:00 and 8:00, and the last one reads 20:00 to 24:00. The investment grows by
 * 100 of item 5 a day, from 100 to 700, which makes 2800 over the seven rows. The race of draws
 * lists its places as ranges in text, and they must not overlap.
 */
import { HourContent } from '#game/activity/hours';
import { TargetContent } from '#game/activity/targets';
import { ThemedContent } from '#game/activity/themed';
import { numbers } from '#game/data/numbers';
import { activity, byDay } from './sevendaylateron';

/**
 * The packs take their product from their position: prices 6, 30 and 68 get `product + 1` to
 * `product + 3`. The free gift stands first with price 0, which leaves both of its conditions
 * empty but still uses up index 0, so moving it would shift the products. The night market draws
 * on the same bases from offset 10 upwards.
 */
const { activity: first, product, ranking } = numbers.themedEvents;

/** The treasure days: red packets, investing, packs that the snake has blessed, a race of draws. */
export const rows = {
  ...activity('LSZLACT', 656, {
    name: 'Lì Xì Theo Giờ', desc: 'Mỗi bao mở trong bốn giờ, quá giờ là lỡ. Qua nửa đêm lại có bao mới.', contenttype: HourContent.packets, infotype: 1, opentype: 1,
  }, [0, 8, 12, 16, 20].map((hour, i) => ({ condition: String(hour), items: `5*${20 * (i + 1)},980000715*10`, limittype: byDay, desc: `Mở từ ${hour}:00 đến ${hour + 4}:00` }))),
  ...activity('LSZLACT', 658, {
    name: 'Đầu Tư Bảy Ngày', desc: 'Đầu tư một lần, mỗi ngày nhận một phần.', contenttype: TargetContent.invest, contentvalue: 'recharged', infotype: 2, infomodel: 'Đã nạp: %1K Xu', param1: '600', opentype: 1,
  }, Array.from({ length: 7 }, (_, i) => ({ condition: String(i + 1), items: `5*${100 * (i + 1)},980000761*${i + 1}`, desc: `Ngày thứ ${i + 1}` }))),
  ...activity('LSZLACT', first, { name: 'Quà Săn Báu', desc: 'Mỗi gói kèm thêm KNB. Chúc phúc Linh Xà càng cao, KNB càng nhiều.', contenttype: ThemedContent.blessed, infotype: 1, infomodel: '', opentype: 1 }, [
    [0, '980000715*5', 1], [6, '97000003*3,980000715*30', 3], [30, '97000003*15,980000761*20', 3], [68, '97000003*40,980000930*10', 2],
  ].map(([price, items, num], i) => ({
    condition: price ? String(price) : '', condition1: price ? String(product + i) : '', items: String(items), num: Number(num), limittype: byDay, name: `Gói ${price}K`, desc: price ? `Gói ${price}K Xu` : 'Quà mỗi ngày',
  }))),
  ...activity('LSZLACT', first + 1, { name: 'BXH Vớt Báu', desc: 'Rút báu càng nhiều, hạng càng cao.', contenttype: TargetContent.race, contentvalue: 'drawn', rank: ranking + 1, opentype: 1 }, [
    ['1', '20', '980000930*12,980000761*60'], ['2-3', '10', '980000930*8,980000761*40'], ['4-10', '', '980000930*3,980000761*15'],
  ].map(([condition, condition1, items]) => ({ condition, condition1, items }))),
};
