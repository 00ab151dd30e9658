import type { EquipLineName } from '#game/items/equipLines';
import type { recipes } from '#game/items/recipes';
import { growingPieces, materialOf } from './gearLines';
import type { RowFor, Rows } from './tables/Tables';

/** Recipes of a line that is made rank by rank: a group for each, from `first` on, each piece of the one before. */
export const madeByRank = (line: EquipLineName, first: number): Rows<RowFor<typeof recipes>> =>
  Object.fromEntries(
    growingPieces
      .filter(({ name }) => name === line)
      .map(({ position, rank, rankName, type }) => {
        const group = first + rank - 1;
        const id = 1000 * group + position;
        const material = materialOf(line, 0);
        return [
          id,
          {
            id,
            group,
            name: `Bậc ${rank} · ${rankName}`,
            rank: position,
            itemtype: type,
            ...(rank > 1 ? { needitem1: type - 1, needcount1: 1, needitem2: material, needcount2: 3 * rank } : { needitem1: material, needcount1: 3 }),
          },
        ];
      }),
  );
