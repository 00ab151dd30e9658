import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import type { meltings } from '#modules/resolveequip/melting';
import { highestRank } from './itemtype.gear';
import type { RowFor, Rows } from './Tables';

const forgeStone = 980_000_715;
const blessingStone = 980_000_716;
const lineColors = [1, 2, 3, 4, 5, 6, 7, 8];
const highestLineRank = 21;

/** What gear of the lines melts into goes by its colour and rank. */
export const lineMelting = (color: number, rank: number): number => 100 * color + Math.max(1, Math.min(rank, highestLineRank));

export const expPills = 11;

/** What an EXP pill of a grade, from 0, melts into. */
export const pillMelting = (grade: number): number => 901 + grade;

/** What a thing melts into, by the `resolveid` of its type: for body gear its rank. */
export const rows: Rows<RowFor<typeof meltings>> = Object.fromEntries([
  ...Array.from({ length: highestRank }, (_, i) => ({ id: i + 1, item1: forgeStone, num1: 2 + 2 * (i + 1) })),
  ...lineColors.flatMap((color) => Array.from({ length: highestLineRank }, (_, i) => ({
    id: lineMelting(color, i + 1), item1: forgeStone, num1: 5 * color * (i + 1), item2: ItemResource.SPECIAL_EMONEY2, num2: 100 * color * (i + 1),
    // Who can set gems has more use for blessings.
    replaceconditionparam1: GameFunNumber.FORGE_GEM, replaceitemtype1: blessingStone, replaceitemnum1: color * (i + 1),
  }))),
  ...Array.from({ length: expPills }, (_, grade) => ({ id: pillMelting(grade), item1: ItemResource.SPECIAL_EMONEY2, num1: 2000 * (grade + 1) })),
].map((row) => [row.id, row]));
