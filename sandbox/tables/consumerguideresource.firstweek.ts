/*
 * Defines a single way, numbered 90 above the first week's `other` base; the exported id serves as
 * both key and `id` of the row.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';

/** Leads to the cauldrons. */
export const jubaodingWay = numbers.firstWeek.other + 90;

export const rows: Rows<RowFor<typeof sources>> = { [jubaodingWay]: { id: jubaodingWay, txt: 'Tụ Bảo Đỉnh', jointype: String(GameFunNumber.JUBAODING), title: '', openday: '0' } };
