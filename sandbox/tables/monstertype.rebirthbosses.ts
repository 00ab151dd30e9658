/*
 * Turns each entry of `rebirthBosses` into a boss row keyed by its id; of two entries with the
 * same id only the later would remain.
 */
import { MonsterSort } from '#game/story/MonsterSort';
import { figureOf } from '../bossFamilies';
import { rebirthBosses } from '../rebirthBosses';
import type { MonsterRow } from './monstertype';
import { boss } from './monstertype.bosses';
import type { Rows } from './Tables';

export const rows: Rows<MonsterRow> = Object.fromEntries(rebirthBosses.map(({ id, name, level, figure }) => [id, boss([id, name, level, figureOf(figure), 2], MonsterSort.rebirthBoss, 90)]));
