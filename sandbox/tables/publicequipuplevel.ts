/*
 * Gives each growing piece that has a next type one row, keyed by its own type. The line's `eats`
 * picks the price: pieces of the same colour, a piece of the same place, or a material whose
 * number rises with rank.
 */
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { growsBy, growthSteps } from '#game/items/growthSteps';
import type { upLevels } from '#game/items/itemTables';
import { between } from '#game/items/places';
import { growingPieces, growingType, materialOf, RANKS } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/** Two pieces of the same colour, from any place that rises. */
const anyOfColour = (name: EquipLineName, type: number) => {
  const places = between(equipLines[name]).filter((position) => growsBy(growthSteps.up, position));
  // Here `item1` and `num1` hold the first and last place, not an item and its count. `item2`
  // keeps the last five digits of the type.
  return { materialtype: 1, item1: places[0], num1: places.at(-1), item2: type % 100_000, num2: 2 };
};

/** What pieces of gear become, and what it costs. */
export const rows: Rows<RowFor<typeof upLevels>> = Object.fromEntries(
  growingPieces.filter(({ next }) => next !== undefined).map(({ line: { eats, ranks }, name, position, rank, type, next }) => [type, {
    id: type, targetequip: next, ...(eats === 'any' ? anyOfColour(name, type) : eats ? { item1: growingType(position, name, eats), num1: 1 + rank - eats } : { item1: materialOf(name, 0), num1: (ranks.split(', ').length > RANKS ? 2 : 5) * rank }),
  }]),
);
