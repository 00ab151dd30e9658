/*
 * Defines two ways, to duels and to events, and exports their ids for reference.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';

/**
 * Offsets 33 and 34 must stay clear of those that other tables take from the same base.
 */
export const toDuels = numbers.additions.other + 33;
export const toEvents = numbers.additions.other + 34;

export const rows: Rows<RowFor<typeof sources>> = Object.fromEntries(([[toDuels, 'Đơn Đấu', F.SINGLECROSS], [toEvents, 'Sự Kiện', F.TIMEACTIVITIES]] as const)
  .map(([id, txt, fun]) => [id, { id, txt, jointype: String(fun), title: '', openday: '0' }]));
