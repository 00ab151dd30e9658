import { RENAME_CARD } from '#modules/xianmeng/MergeRecords';
import { RENAME_ITEM } from '#modules/xianmeng/XianmengRecords';
import { redPackets } from './itemtype.guild';
import type { Rows } from './Tables';

/** Where to get what guilds give and take. */
export const rows: Rows = Object.fromEntries([...redPackets.map(({ id }) => id), RENAME_ITEM, RENAME_CARD].map((id) => [id, { id, linktype: '1' }]));
