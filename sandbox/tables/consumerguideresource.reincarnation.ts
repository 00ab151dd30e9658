import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';

/** Pellets are sold on the page of rebirths. */
export const rows: Rows<RowFor<typeof sources>> = { 94: { id: 94, txt: 'Chuyển Sinh', jointype: String(F.REINCARNATION), title: '', openday: '0' } };
