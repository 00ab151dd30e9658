import { RENAME_CARD } from '#modules/xianmeng/MergeRecords';
import { RENAME_ITEM } from '#modules/xianmeng/XianmengRecords';
import { redPackets } from './itemtype.guild';
import { shelf } from './shoppingmall';

/** For merit, of which whoever serves his guild has more. The dearest red packets are paid with KNB. */
export const rows = {
  ...shelf(3, 3, redPackets.slice(0, 3).map(({ id }, i) => [id, 1, [20, 60, 160][i], [20, 60, 160][i], 5])),
  ...shelf(1, 1, [...redPackets.slice(3).map(({ id }, i): [number, number, number] => [id, 1, [188, 488][i]]), [RENAME_ITEM, 1, 388], [RENAME_CARD, 1, 188]]),
};
