/*
 * Sets up five BWTREASURE activities: recharge milestones, a shop for points, a daily treasure, a
 * daily shop and a carnival day that is given no rows. Each header goes with its rows through
 * activity(), and the results are spread into one object, where a key that came twice would keep
 * the later value. Goods and targets are written as strings.
 */
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { ShopContent } from '#game/activity/shops';
import { numbers } from '#game/data/numbers';
import { OverlordContent } from '#modules/bwshop/contents';
import { materialOf } from '../gearLines';
import type { ActivityRow } from '../server/activities';
import { overlordPoint } from './itemtype.recharging';
import { activity, byDay } from './sevendaylateron';

/**
 * Taken from the recharging base, so whatever else draws ids from that base has to leave offset 3
 * free. In the shop's rows condition is the higher number and condition2 the lower one (90 and 60
 * for the first), and each row may be had by day with num 3.
 */
export const dayShop = numbers.recharging.activity + 3;

/** The overlord's treasures; their hunt stands with the other hunts. */
export const rows = {
  ...activity('BWTREASURE', 298, { name: 'Mốc Bá Vương', desc: 'Trợ lực càng nhiều, Kho Bá Vương càng mở rộng.', contenttype: 1, contentvalue: 'recharged', infotype: 2, infomodel: 'Đã trợ lực: %1K Xu', opentype: 1 }, (
    [5, 20, 60].map((condition, i) => ({ condition: String(condition), conditiontype: OTHERSYSTEMTYPE.RMB, items: ['95001005*1', '95001006*1', '95001006*3'][i], desc: `Trợ lực đủ ${condition}K Xu` }))
  )),
  ...activity('BWTREASURE', 299, { name: 'Tiệm Điểm', desc: 'Mở kho càng sâu, tiệm càng bày trang bị tốt.', contenttype: OverlordContent.points, items: String(overlordPoint), opentype: 1 }, [{ num: 5 }, { num: 10 }]),
  ...activity('BWTREASURE', 300, { name: 'Tiệm Quý', desc: 'Mỗi ngày một món, hôm sau đã là món khác.', contenttype: OverlordContent.treasures, infotype: 2, opentype: 1 }, [{ name: 'Bảo Vật Bá Vương', limittype: byDay }]),
  ...activity('BWTREASURE', dayShop, { name: 'Tiệm Ngày', desc: 'Trợ lực trong ngày thì được giá ưu đãi.', contenttype: ShopContent.loop, opentype: 1 }, [
    { items: `${materialOf('isOverlordEquip', 0)}*20`, condition: '90', condition2: '60', giftcondition: '5', giftcondition2: '10' }, { items: `${materialOf('isOverlordEquip', 1)}*20`, condition: '160', condition2: '100', giftcondition: '5', giftcondition2: '30' },
    { items: '97000003*5', condition: '500', condition2: '380', giftcondition: '4' }, { items: '980000930*2', condition: '60', condition2: '50', giftcondition: '1' },
  ].map((row): Partial<ActivityRow> => ({ ...row, num: 3, limittype: byDay }))),
  ...activity('BWTREASURE', 301, { contenttype: ShopContent.carnivalDay, opentype: 1 }, []),
};
