import { heroes } from '#modules/fengshenequip/heroes';
import type { MonsterRow } from './monstertype';
import { boss } from './monstertype.bosses';
import type { Rows } from './Tables';

const FIRST = 80_100;
/** In the world and in windows: three are people, one is a great ape. */
const sizes = [[1.15, 1.15], [1, 0.95], [0.4, 0.42], [1, 0.85]] as const;

/** The heroes of the investiture, who walk beside players. */
export const rows: Rows<MonsterRow> = Object.fromEntries(heroes.map(({ name }, i) => [FIRST + i, { ...boss([FIRST + i, name, 1, FIRST + i], 1, 1), scale: sizes[i][0], uiscale: sizes[i][1], showtube: 0 }]));
