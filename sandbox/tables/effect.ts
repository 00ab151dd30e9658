import type { effectTimes } from '#game/fight/effectTables';
import type { RowFor, Rows } from './Tables';

/** How long effects play, in ms, where others must know. */
export const rows: Rows<RowFor<typeof effectTimes> & { id: string }> = Object.fromEntries(Object.entries({
  s_lxhy_danti: 1700, s_hjbx_danti: 1900, s_sfly_danti: 1900, swordCut: 900, thunder: 1900, swordRain: 1500, whirlwind: 1650, bellStrike: 900, bellEcho: 950, bellReturn: 1400, thousandSwords: 2300, dragon: 2100, dash: 900, blink: 1000,
}).map(([id, time]) => [id, { id, time }]));
