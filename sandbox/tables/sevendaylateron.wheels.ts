/*
 * Builds the wheels and what stands around them: three paid wheels, a treasure bowl with its shop
 * and gifts, a count shared by the server, chests for a machine and a carnival wheel. The paid
 * wheels share one helper and the same prices and prizes, and differ in id, product block and the
 * number in the main row's condition1. The other activities map short tuples into rows by hand.
 * The id of the shared count is exported, so other code can refer to it without repeating the sum.
 */
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { OfferContent } from '#game/activity/offers';
import { TargetContent } from '#game/activity/targets';
import { WheelContent } from '#game/activity/wheels';
import type { FunctionKey } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { BoxContent } from '#modules/hongmengbox/contents';
import { CHEST } from '#modules/krzzzact/machine';
import { drawKeys } from './itemtype.draws';
import { activity } from './sevendaylateron';
import { lookStone } from './skinunreal';

/**
 * Products are dealt in blocks of ten: the paid wheels take 0 to 6, 10 to 16 and 20 to 26 above
 * the base, and the five chests 30 to 34. An eleventh spin on a wheel would reuse the first
 * product of the next block.
 */
const { activity: first, product } = numbers.wheels;
/** Rolls of the bowl, counted for everybody. */
export const together = first + 5;
/** How many times over the prize comes, by the place where the pointer stops. */
const places = '1,2,3,4,5,6,7';
/**
 * Read by the same index as prices, so both lists need the same length; a price without a prize
 * would leave its spin with no items.
 */
const prizes = ['980000715*10', '980000761*3', '980000930*1', '980000761*8', '980000930*3', '980000930*5,980000761*5', '980000930*12'];
/**
 * In thousands of Xu, as the rows' text says. On the wheel with place 1, the third spin costs 10,
 * brings 980000930*1 and is bought with product + 12. That product goes into condition1, except on
 * the first wheel, which asks for condition2.
 */
const prices = [2, 5, 10, 20, 50, 100, 200];

/** Spins that are bought one after the other, each with a product of its own. */
const paid = (fun: FunctionKey, id: number, place: number, lucky: number, name: string, desc: string, column: 'condition1' | 'condition2' = 'condition1') => (
  activity(fun, id, { name, desc, infomodel: desc, contenttype: WheelContent.paid, items1: places, condition1: String(lucky), opentype: 1 }, prices.map((price, i) => ({ items: prizes[i], condition: String(price), [column]: String(product + 10 * place + i), desc: `${price}K Xu quay` })))
);

/**
 * Bowl rows without a conditiontype get no text, since nothing is asked for them. On the carnival
 * wheel the eight items match the eight numbers in condition2, which add up to 100, and items2 has
 * one entry for each of the five steps in condition1. The number 430 appears in both the model and
 * the first prize and should change in both.
 */
export const rows = {
  ...paid('ZPBBB', 445, 0, 137, 'Vòng Quay Báu', 'Bảy lượt quay, lượt sau quà lớn hơn.', 'condition2'),
  ...activity('ZPBBB', 446, { name: 'Quà Vòng Quay', desc: 'Quay đủ lượt, nhận thêm quà.', contenttype: WheelContent.gifts, contentvalue: 'drawn', opentype: 1 }, [[1, '980000715*20'], [3, '980000761*10'], [7, '980000930*8,980000761*20']].map(([condition, items]) => (
    { condition: String(condition), items: String(items), desc: `Quay ${condition} lượt` }
  ))),
  ...paid('MAYDAYACTTURN', 264, 1, 136, 'Vòng Quay Chợ Đêm', 'Lượt đầu miễn phí. Kim dừng ở đâu, quà nhân lên bấy nhiêu.'),
  ...paid('TMYW', 673, 2, 114, 'Vòng Thiên Mệnh', 'Trời cho bao nhiêu lần, nhận bấy nhiêu quà.'),

  // The treasure bowl: each roll has a treasure of its own.
  ...activity('OPENBETAACT', 475, { name: 'Tụ Bảo Bồn', desc: 'Thả tiền vào bồn, lấy báu vật ra.', contenttype: WheelContent.steps, contentvalue: 'recharged', condition1: '138', opentype: 1 }, [
    { items: '4*100000', items1: '980000761*5' }, { items: '5*100', items1: '5*188' }, { items: '5*200', items1: '5*388', conditiontype: 10 }, { items: '5*500', items1: '5*888', conditiontype: 50 }, { items: '5*1000', items1: '5*1888', conditiontype: 100 },
  ].map((row) => ({ ...row, ...(row.conditiontype && { desc: `Cần trợ lực đủ ${row.conditiontype}K Xu` }) }))),
  ...activity('OPENBETAACT', first + 1, { name: 'Quầy Hắc Kim', desc: 'Chỉ nhận Hắc Kim Cương.', contenttype: OfferContent.diamonds, opentype: 1 }, [
    { items: '980000715*50', items1: '980005497*20', num: -1 }, { items: '980000761*10', items1: '980005497*40', num: 10 }, { items: '980000930*3', items1: '980005497*60', num: 5, condition2: '1' },
  ]),
  ...activity('OPENBETAACT', first + 2, { name: 'Quà Tụ Bảo', desc: 'Trợ lực trong lễ, nhận thêm quà.', contenttype: 1, contentvalue: 'recharged', infotype: 2, infomodel: 'Đã trợ lực: %1K Xu', opentype: 1 }, [[10, '980000761*5'], [50, '980000930*3'], [100, '980000930*8']].map(([condition, items]) => (
    { condition: String(condition), conditiontype: OTHERSYSTEMTYPE.RMB, items: String(items), desc: `Trợ lực đủ ${condition}K Xu` }
  ))),

  ...activity('OPENBETAACT', together, { name: 'Cùng Tụ Bảo', desc: 'Lượt tụ bảo của mọi người đều được cộng chung.', contenttype: TargetContent.world, contentvalue: 'drawn', condition1: '141', opentype: 1 }, [[5, '980000715*20'], [20, '980000761*8'], [60, '980000930*4']].map(([condition, items]) => (
    { condition: String(condition), items: String(items), desc: `Cả máy chủ tụ bảo ${condition} lượt` }
  ))),

  // Chests for the machine of the little beasts.
  ...activity('HONGMENGBOX', first + 4, { name: 'Rương Hồng Mông', desc: 'Mua rương, bỏ vào máy quay thưởng, đón dị thú về.', contenttype: BoxContent.chests, opentype: 1 }, [
    [2, 1, '', 5], [9, 5, ',980000715*20', 5], [17, 10, ',980000761*5', 5], [45, 30, ',980000930*3', 3], [88, 66, ',980000930*8,981090001*10', 2],
  ].map(([price, count, more, num], i) => ({ items: `${CHEST}*${count}${more}`, condition: String(price), condition1: String(product + 30 + i), num: Number(num), name: `Rương ${i + 1}`, desc: `Rương số ${i + 1}` }))),

  // The carnival's wheel opens at a recharge; its first prize grows with each step.
  ...activity('HXCARNIVAL', first + 3, { name: 'Vòng Hóa Hình', desc: 'Quay đủ lượt mỗi bậc, món đầu tiên lại nhiều hơn.', contenttype: WheelContent.keys, contentvalue: 'recharged', items: String(drawKeys.carnival), condition1: '139', model: `5-430-${lookStone(430)}`, opentype: 1 }, [{
    items: `${lookStone(430)}*1,980000715*20,980000761*5,950001007*1,980000930*2,950001027*1,960000601*30,950001047*1`, items2: '1,2,3,5,8', condition: '10', condition1: '10,30,60,100,200', condition2: '1,25,20,10,9,10,15,10',
  }]),
};
