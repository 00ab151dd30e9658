import { maybeNum, num, table } from '#game/data/table';

/** Layers of the rare bosses, by their number: the boss through whom each is entered, and the two conditions that open it. */
export const rareLayers = table('xybossshow', { id: num, monstertype: maybeNum, condition1: maybeNum, condition2: maybeNum });
