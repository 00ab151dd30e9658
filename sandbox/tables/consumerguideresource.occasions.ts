/*
 * Defines three ways and exports their ids. Two open the same function and add, after a bar, which
 * occasion is meant; the third names its function alone.
 */
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';
import { occasion } from './sevendaylateron.occasions';

/**
 * Takes offsets 67 to 69 above a base that other way tables also count from.
 */
const first = numbers.additions.other + 67;
export const toTasks = first;
export const toMeritShop = first + 1;
export const toJade = first + 2;

/** Ways to what feasts and offers take. */
export const rows: Rows<RowFor<typeof sources>> = Object.fromEntries([
  { id: toTasks, txt: 'Diệt BOSS Lập Công', jointype: `${Fun.OPENBETAACT}|${occasion.tasks}` }, { id: toMeritShop, txt: 'Tiệm Công Trạng', jointype: `${Fun.OPENBETAACT}|${occasion.shop}` },
  { id: toJade, txt: 'Trợ Lực Linh Ngọc', jointype: String(Fun.PRERECHARGE) },
].map((row) => [row.id, { title: '', openday: '0', ...row }]));
