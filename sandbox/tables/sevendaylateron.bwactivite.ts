import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { ShopContent } from '#game/activity/shops';
import { activity } from './sevendaylateron';

/** The overlord's treasures; their hunt stands with the other hunts. */
export const rows = {
  ...activity('BWTREASURE', 298, { name: 'Mốc Bá Vương', desc: 'Trợ lực càng nhiều, kho bá vương càng mở rộng.', contenttype: 1, contentvalue: 'recharged', infotype: 2, infomodel: 'Đã trợ lực: %1K Xu', opentype: 1 }, (
    [5, 20, 60].map((condition, i) => ({ condition: String(condition), conditiontype: OTHERSYSTEMTYPE.RMB, items: ['95001005*1', '95001006*1', '95001006*3'][i], desc: `Trợ lực đủ ${condition}K Xu` }))
  )),
  ...activity('BWTREASURE', 301, { contenttype: ShopContent.carnivalDay, opentype: 1 }, []),
};
