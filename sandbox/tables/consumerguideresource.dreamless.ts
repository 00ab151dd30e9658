/*
 * Defines a single way whose target is the last entry of `sleepless`, not a function number.
 */
import { DREAMLESS_HUNT, type sources } from '#game/module/sources';
import { sleepless } from './monstertype.dreamless';
import type { RowFor, Rows } from './Tables';

export const rows: Rows<RowFor<typeof sources>> = { [DREAMLESS_HUNT]: { id: DREAMLESS_HUNT, txt: 'Săn Vua Mất Ngủ', jointype: String(sleepless.at(-1)), title: '1', openday: '0' } };
