/*
 * Defines the activities of the holy beast days: a shop, packs, rewards for summons, a shop that
 * opens up with summons and rewards for beaten bosses. Limits are set in different ways: the first
 * shop gets num 3 and the daily limit for all wares through a map, while of the packs just the
 * free one is daily. The boss challenges carry the daily limit on the activity and on the rows
 * alike. The steps for summons and for bosses take their items by index from an array beside them,
 * so both must be the same length.
 */
import { FestivalContent } from '#game/activity/festivals';
import { RechargeContent } from '#game/activity/recharges';
import { numbers } from '#game/data/numbers';
import { BeastContent } from '#modules/shengshouxianshi/contents';
import type { ActivityRow } from '../server/activities';
import { activity, byDay } from './sevendaylateron';

/**
 * Activities 326 and 328 have fixed ids; the rest are first + 10 to first + 12. The three paid
 * packs use product + 1 to product + 3, and the free pack has neither a condition nor a product.
 * In the summon shop the tuples start with condition2, the summons needed, and condition comes
 * second: the first ware has condition2 "10" and condition "20". Swapping the two in the list
 * would turn the price into the threshold.
 */
const { activity: first, product } = numbers.festivals;

/** The days of the holy beasts: all of it goes by summons, which are draws of their hunt. */
export const rows = {
  ...activity('SHENGSHOUXIANSHI', 326, { name: 'Quà Thánh Thú', desc: 'Có thẻ hoặc trợ lực trong ngày thì được giá ưu đãi.', contenttype: RechargeContent.dated, infotype: 1, opentype: 1 }, [
    { items: '980000715*40', condition: '30', condition2: '50' }, { items: '980000761*12', condition: '60', condition2: '120', giftcondition: '1' }, { items: '980000761*20', condition: '90', condition2: '190', giftcondition: '3' },
    { items: '980000930*5', condition: '110', condition2: '150', giftcondition: '4' }, { items: '980000930*4,980000299*4', condition: '100', condition2: '210', giftcondition: '5', giftcondition2: '30' },
  ].map((row): Partial<ActivityRow> => ({ ...row, num: 3, limittype: byDay }))),

  ...activity('SHENGSHOUXIANSHI', 328, { name: 'Gói Thánh Thú', desc: 'Gói đầu mỗi ngày không mất gì.', contenttype: RechargeContent.dated, infotype: 2, opentype: 1 }, [
    { items: '980000761*2,980000715*10', desc: 'Gói tặng', limittype: byDay }, { items: '980000761*15,980000715*60', condition: '5', condition1: String(product + 1), desc: 'Gói nhỏ', num: 3 },
    { items: '980000930*6,980000761*20', condition: '20', condition1: String(product + 2), desc: 'Gói vừa', num: 2 }, { items: '980000930*16,980000299*8', condition: '50', condition1: String(product + 3), desc: 'Gói lớn' },
  ]),

  ...activity('SHENGSHOUXIANSHI', first + 10, { name: 'Thưởng Triệu Hồi', desc: 'Mỗi lượt rút trong Động Thánh Thú là một lần triệu hồi.', contenttype: FestivalContent.summons, infotype: 1, opentype: 1 }, (
    [1, 10, 30, 60, 100].map((condition, i) => ({ condition: String(condition), items: ['980000715*20', '980000761*8', '980000930*3', '980000930*8,980000761*20', '980000930*20,146705000*1'][i], desc: `Triệu hồi ${condition} lần` }))
  )),
  ...activity('SHENGSHOUXIANSHI', first + 11, { name: 'Tiệm Triệu Hồi', desc: 'Triệu hồi càng nhiều, chủ tiệm càng bày hàng tốt.', contenttype: BeastContent.summoned, infotype: 1, opentype: 1 }, [
    ['10', '20', '980000761*6'], ['30', '50', '980000930*3'], ['60', '80', '980000930*6'], ['100', '120', '980000930*12'],
  ].map(([condition2, condition, items]) => ({ condition, condition2, items, num: 2 }))),
  ...activity('SHENGSHOUXIANSHI', first + 12, { name: 'Quà Khiêu Chiến', desc: 'Đánh bại BOSS, mỗi ngày tính lại từ đầu.', contenttype: BeastContent.challenges, infotype: 1, limittype: byDay, opentype: 1 }, (
    [1, 3, 6, 10].map((condition, i) => ({ condition: String(condition), items: ['980000715*20', '980000761*5', '980000761*10', '980000930*3'][i], desc: `Khiêu chiến ${condition} BOSS`, limittype: byDay }))
  )),
};
