import { EquipBaseStringTable } from '#game/items/EquipBaseStringTable';
import type { ItemRow } from './tables/itemtype';

/** The ranks of a line whose pieces rise colour by colour, from green on: so many steps in each colour, and one at the last. */
export function colourRanks(colours: number, steps = 1): { codes: number[]; names: string; of(rank: number): Partial<ItemRow> } {
  const all = Array.from({ length: (colours - 1) * steps + 1 }, (_, i) => ({ colour: 1 + Math.floor(i / steps), step: i % steps }));
  return {
    codes: all.map(({ colour, step }) => 1000 * colour + step),
    names: all.map(({ colour, step }) => EquipBaseStringTable.colours[colour] + (step ? ` +${step}` : '')).join(', '),
    // Without steps in a colour the rank counts the colours.
    of: (rank) => ({ rank: steps > 1 ? all[rank - 1].step : rank }),
  };
}
