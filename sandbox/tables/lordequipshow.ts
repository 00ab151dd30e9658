/*
 * Builds the five showcase rows of the overlord pool from item strings that are also exported,
 * beside the rates, for use elsewhere.
 */
import type { overlordPools } from '#game/activity/overlordPool';
import type { RowFor, Rows } from './Tables';

const common = '980006909*30,980006910*20,960000807*1';
const gems = ['950001006*1,950001026*1', '950001007*1,950001027*1', '950001008*1,950001028*1', '950001009*1,950001029*1', '950001010*1,950001030*1'];
const best = ['970020460*1', '970020460*2', '970020161*2', '970020261*2', '970020460*4'];

/** What the overlord's pool holds at each level, in so many of a hundred draws. */
export const poolRates = '35,25,20,9,9,1.5,0.5';
/**
 * Gems and best are paired by index and must stay equally long. Each string lists seven items,
 * matching the seven shares in poolRates.
 */
export const poolItems = best.map((rare, i) => `${common},${gems[i]},980000930*${2 + i},${rare}`);

export const rows: Rows<RowFor<typeof overlordPools>> = Object.fromEntries(poolItems.map((showitem, i) => [i + 1, {
  id: i + 1, showitem, ...(i < best.length - 1 && { desc: 'Trang Bị Bá Vương đạt bậc: %1/12' }),
}]));
