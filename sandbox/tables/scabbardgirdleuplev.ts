import type { armoryArms } from '#game/items/lineTables';
import { materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const needs = { needitem1: materialOf('isWuKuEquip', 1), neednum1: 5 };

/** A level of the armory's sword, and of its belt. */
export const rows: Rows<RowFor<typeof armoryArms>> = { 1: { id: 1, ...needs, atk: 300, def: 50, life: 500 }, 2: { id: 2, ...needs, atk: 50, def: 300, life: 2500 } };
