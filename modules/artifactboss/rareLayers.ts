import { maybeNum, num, table } from '#game/data/table';

/** Layers of the rare bosses, by their number: the two conditions that open each. */
export const rareLayers = table('xybossshow', { id: num, condition1: maybeNum, condition2: maybeNum });
