/*
 * Builds fifteen VIP rows by plain multiples of the level: level 3 gives `5*300`, atk 150 and life
 * 1500.
 */
import type { vipLevels } from '#game/player/levels';
import type { RowFor, Rows } from './Tables';

export type VipRow = RowFor<typeof vipLevels>;

export const rows: Rows<VipRow> = Object.fromEntries(
  Array.from({ length: 15 }, (_, i) => {
    const id = i + 1;
    return [id, { id, prizeitem: `5*${100 * id}|960000010*${id}|980000930*${2 * id}`, atk: 50 * id, def: 25 * id, life: 500 * id }];
  }),
);
