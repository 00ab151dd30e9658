/*
 * Lays out five levels for each of six places in a row, and works out place and level from one
 * running index. The bonuses and the material needed grow in proportion to the level.
 */
import type { openLights } from '#game/items/lineTables';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const colours = ['Lục', 'Lam', 'Tím', 'Cam', 'Đỏ'];

/** The open light of each bodhi place: 100 x place + level. */
export const rows: Rows<RowFor<typeof openLights>> = Object.fromEntries(
  Array.from({ length: 6 * colours.length }, (_, i) => {
    const level = 1 + (i % colours.length);
    // For i = 7 the level is 1 + 7 % 5 = 3 and the place is the second, so the id ends in 03.
    const id = 100 * (P.ITEMPOSITION_PUTI_BEGIN + Math.floor(i / colours.length)) + level;
    return [id, {
      id, color: level, rank: level, colorname: colours[level - 1], atk: 400 * level, def: 400 * level, life: 4000 * level, baseadd: 200 * level, needitem: materialOf('isPutiEquip', 1), needmnum: 5 * level,
    }];
  }),
);
