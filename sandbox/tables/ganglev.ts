import type { guildLevels } from '#modules/xianmeng/rules';
import type { RowFor, Rows } from './Tables';

/** Levels of guilds: how many members each holds, and the experience that leads to it. */
export const rows: Rows<RowFor<typeof guildLevels>> = Object.fromEntries(Array.from({ length: 10 }, (_, i) => [i + 1, { id: i + 1, member: 20 + 8 * i + (i === 9 ? 8 : 0), needexp: 500 * i * (i + 1) }]));
