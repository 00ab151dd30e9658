import { maybeNum, num, table } from './table';

/** Skills by id, 1000 x type + level. */
export const skills = table('magiceffecttype', { id: num, type: maybeNum, param0: maybeNum });
