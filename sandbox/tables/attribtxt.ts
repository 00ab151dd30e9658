import { attributes } from '#game/data/attributes';
import type { Rows } from './Tables';

/** What players read of each attribute. */
export const rows: Rows = Object.fromEntries(attributes.map(({ type, name, des }, i) => [type, { id: type, name, declaration: des, rank: i + 1 }]));
