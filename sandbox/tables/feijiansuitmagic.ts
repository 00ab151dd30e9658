import { suits } from '#modules/flysword/swords';
import { suitSkill } from '../swords';

/** The skills of the swords' suits. */
export const rows = Object.fromEntries(suits.map((_suit, i) => [i + 1, { id: i + 1, skill: suitSkill(i + 1), needstar: 10 }]));
