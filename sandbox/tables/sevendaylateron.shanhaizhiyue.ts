/*
 * Defines three activities of a monthly event: a shop, gifts for what is recharged and a ranking
 * by kills. The shop wares are written with just the columns that differ, and a map then gives
 * them all the same number, 20, and the daily limit. The recharge steps take their items by index
 * from a second array, so a new step needs an item list at the same position. The ranking sets out
 * its places as ranges, from "1" to "4-10".
 */
import { OpenType, OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { TargetContent } from '#game/activity/targets';
import { numbers } from '#game/data/numbers';
import { MonthContent } from '#modules/shanhaizhiyue/contents';
import type { ActivityRow } from '../server/activities';
import { activity, byDay } from './sevendaylateron';

/**
 * The shop and the gifts are counted from the festival base at 30 and 31, while the ranking keeps
 * the fixed id 644 and takes its rank from ranking + 2. The holy beast days count from the same
 * base at 10 to 12, so new offsets must keep clear of those. A ware without condition1, such as
 * the first, has the same value in condition and condition2; the others have a lower condition2.
 * The last places of the ranking leave condition1 empty, where the first asks for 20.
 */
const { activity: first, ranking } = numbers.festivals;

/** The month of mountains and seas. */
export const rows = {
  ...activity('SHANHAIZHIYUE', first + 30, { name: 'Chợ Sơn Hải', desc: 'Có thẻ thì được giá ưu đãi. Mỗi ngày bày hàng mới.', contenttype: MonthContent.wares, opentype: 1 }, [
    { items: '980000715*5', condition: '8', condition2: '8' }, { items: '980000761*1', condition: '20', condition1: '1', condition2: '10' }, { items: '980000930*1', condition: '30', condition1: '3', condition2: '25' },
    { items: '980000299*1', condition: '50', condition1: '4', condition2: '25' }, { items: '960000052*1', condition: '10', condition1: '5', condition2: '6', giftcondition2: '10' }, { items: '960000601*10', condition: '10', condition1: '1', condition2: '5' },
  ].map((row): Partial<ActivityRow> => ({ ...row, num: 20, limittype: byDay }))),
  ...activity('SHANHAIZHIYUE', first + 31, { name: 'Quà Sơn Hải', desc: 'Tích lũy trợ lực trong cả tháng.', contenttype: 1, contentvalue: 'recharged', infotype: 2, infomodel: 'Đã trợ lực: %1K Xu', opentype: OpenType.monthly }, (
    [5, 20, 50, 150].map((condition, i) => ({ condition: String(condition), conditiontype: OTHERSYSTEMTYPE.RMB, items: ['980000761*8', '980000930*5', '980000930*12', '980000930*30,146705000*1'][i], desc: `Trợ lực đủ ${condition}K Xu` }))
  )),
  ...activity('SHANHAIZHIYUE', 644, { actionid: 3195, name: 'BXH Sơn Hải', contenttype: TargetContent.race, contentvalue: 'killed', rank: ranking + 2, opentype: 1 }, [
    ['1', '20', '980000930*12,980000761*60'], ['2-3', '10', '980000930*8,980000761*40'], ['4-10', '', '980000930*3,980000761*15'],
  ].map(([condition, condition1, items]) => ({ condition, condition1, items }))),
};
