import type { signChests } from '#modules/xianmeng/GuildSign';
import type { RowFor, Rows } from './Tables';

/** Chests that a guild's signs open, each day anew. */
export const rows: Rows<RowFor<typeof signChests>> = Object.fromEntries(([
  [3, '4*20000'], [6, '980000715*5', '8*20'], [10, '960000001*2', '8*30'], [15, '980000761*3', '960000001*3', '8*40'], [25, '960000001*6', '4*100000', '8*60'],
] as const).map(([param, award1, award2 = '', award3 = ''], i) => [i + 1, { id: i + 1, param, award1, award2, award3 }]));
