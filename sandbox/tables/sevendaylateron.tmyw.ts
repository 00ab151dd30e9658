/*
 * Builds the rows of a festival of three level-gated shops, two shops with reduced prices and a
 * list of goals. Every part goes through activity, which puts the main row at 100 times the
 * activity's id and the rewards in the places right behind it. The results are spread into one
 * flat object keyed by row id, so two parts with the same id would silently overwrite each other.
 * Rewards that name no num get 1, as the first two beast rows do, while the realm shop sets 5 and
 * a daily limit on each row.
 */
import { VIEWTYPE } from '#game/activity/activityKinds';
import { ShopContent } from '#game/activity/shops';
import { numbers } from '#game/data/numbers';
import { DestinyContent, DestinyGoal } from '#modules/tmyw/contents';
import { rareBeastItems } from '../rareBeasts';
import type { ActivityRow } from '../server/activities';
import { activity, byDay } from './sevendaylateron';

/**
 * Base for the three shops at 40 to 42 and for the goals at 43, so a fourth call of shop with
 * place 3 would land on the goals' ids.
 */
const { activity: first } = numbers.festivals;
const { activity: shops } = numbers.recharging;
/**
 * Turns short tuples into shop rows: ['980000761*5', 40, 5, 201] becomes items1 '5*40', limitvalue
 * 5 and condition1 '201'. With no fourth number the condition1 key is left out altogether instead
 * of being written as 'undefined'.
 */
const shop = (place: number, name: string, desc: string, goods: readonly (readonly [items: string, knb: number, most: number, condition?: number])[]) => (
  activity('TMYW', first + 40 + place, { name, desc, contenttype: ShopContent.unlocked, opentype: 1 }, goods.map(([items, knb, limitvalue, condition1]) => ({ items, items1: `5*${knb}`, limitvalue, ...(condition1 && { condition1: String(condition1) }) })))
);

/** The days of destiny: three shops, and goals. */
export const rows = {
  ...shop(0, 'Tiệm Cảnh Giới', 'Lên cảnh giới thì mở thêm hàng.', [['980000715*20', 18, 10], ['980000761*5', 40, 5, 201], ['980000930*1', 25, 5, 202], ['980000930*3', 72, 5, 203]]),
  ...shop(1, 'Tiệm Nhẫn Thần', 'Đá và ngọc để rèn đồ trang sức.', [['950001006*1', 30, 5], ['950001026*1', 30, 5], ['950001046*1', 30, 5], ['950001007*1', 88, 2, 103]]),
  ...shop(2, 'Tiệm Hiếm', 'Hiếm có khó tìm, hết là thôi.', [['980000299*1', 36, 5], ['146705000*1', 240, 1, 104], ['980000930*10', 240, 2, 105]]),
  ...activity('TMYW', shops + 1, { name: 'Tiệm Thần Giới', desc: 'Hàng từ cõi trên. Có thẻ hoặc trợ lực trong ngày thì được giá ưu đãi.', contenttype: ShopContent.realm, opentype: 1 }, [
    { items: '980000715*50', condition: '60', condition2: '45' }, { items: '980000761*10', condition: '120', condition2: '80', giftcondition: '1' }, { items: '980000930*4', condition: '120', condition2: '100', giftcondition: '3' },
    { items: '980000930*8,980000299*1', condition: '290', condition2: '240', giftcondition: '4' }, { items: '980000299*4', condition: '200', condition2: '140', giftcondition: '5', giftcondition2: '10' },
  ].map((row): Partial<ActivityRow> => ({ ...row, num: 5, limittype: byDay }))),
  ...activity('TMYW', shops + 2, { name: 'Tiệm Dị Thú', desc: 'Mảnh dị thú chỉ bán đến khi đủ. Có thẻ thì được giá ưu đãi.', contenttype: ShopContent.beasts, opentype: 1 }, [
    { condition: '30', condition2: '20', giftcondition: '1', viewType: VIEWTYPE.KERUNSUIPIAN, viewvalue: '1' }, { condition: '45', condition2: '30', giftcondition: '3', viewType: VIEWTYPE.KERUNSUIPIAN, viewvalue: '2' },
    { items: `${rareBeastItems.star}*5`, condition: '25', condition2: '15', giftcondition: '1', num: 10 }, { items: `${rareBeastItems.lesson}*5`, condition: '80', condition2: '50', giftcondition: '5', giftcondition2: '10', num: 10 },
    { items: `${rareBeastItems.breaking}*1`, condition: '60', condition2: '45', giftcondition: '4', num: 5 },
  ]),
  ...activity('TMYW', first + 43, { name: 'Mục Tiêu Thiên Mệnh', desc: 'Quay thưởng, tiêu KNB hay nhặt được đồ đều là mệnh trời.', contenttype: DestinyContent.goals, infotype: 1, opentype: 1 }, [
    [1, DestinyGoal.spins, 'Quay thưởng 1 lần'], [10, DestinyGoal.spins, 'Quay thưởng 10 lần'], [50, DestinyGoal.spins, 'Quay thưởng 50 lần'],
    [200, DestinyGoal.spent, 'Tiêu 200 KNB'], [1000, DestinyGoal.spent, 'Tiêu 1.000 KNB'], [20, DestinyGoal.received, 'Nhận 20 vật phẩm'], [100, DestinyGoal.received, 'Nhận 100 vật phẩm'],
  ].map(([condition, conditiontype, desc], i) => ({ condition: String(condition), conditiontype: Number(conditiontype), desc: String(desc), items: `980000761*${2 + 2 * i},980000715*${10 + 5 * i}` }))),
};
