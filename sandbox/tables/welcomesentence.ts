/*
 * Numbers the greetings from 1 in the order of the provinces, so one put in between shifts the ids
 * of those after it.
 */
import type { welcomes } from '#modules/versionnotice/notice';
import type { RowFor, Rows } from './Tables';

const sentences: Record<string, string> = { 'Hà Nội': 'Mong gió heo may đưa bạn về bình an.', Huế: 'Mong chiều bên sông luôn êm như lời ca.', 'Cần Thơ': 'Mong chợ nổi sáng nào cũng đầy tiếng cười.' };

export const rows: Rows<RowFor<typeof welcomes>> = Object.fromEntries(Object.entries(sentences).map(([province, effectspot], i) => [i + 1, { id: i + 1, province, effectspot }]));
