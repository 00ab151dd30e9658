import { rows as monsters } from './monstertype';
import type { Rows } from './Tables';

/** Monsters that can be shown in panels. */
export const rows: Rows<{ id: number }> = Object.fromEntries(Object.values(monsters).map(({ id }) => [id, { id }]));
