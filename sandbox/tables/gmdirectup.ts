/*
 * Builds the recharge packs, keyed by pack id.
 */
import { numbers } from '#game/data/numbers';
import type { gmPacks } from '#modules/gmuplev/contents';
import type { RowFor, Rows } from './Tables';

const { product } = numbers.recharging;
const packs: readonly [id: number, recharge: number, items: string][] = [
  [1, 10, '980000715*60,960000010*20,980000761*5'], [2, 30, '980000715*120,980000761*15,980000930*2'], [3, 68, '980000761*40,980000930*6,980000299*4'], [4, 128, '980000761*80,980000930*15,980000299*8'],
  [999, 198, ''],
];

/**
 * The buyid follows the place in the list, not the id: pack 999 stands fifth and gets product +
 * 15. Inserting a pack shifts those behind it.
 */
export const rows: Rows<RowFor<typeof gmPacks>> = Object.fromEntries(packs.map(([id, recharge, items], i) => [id, { id, recharge, buyid: product + 11 + i, items }]));
