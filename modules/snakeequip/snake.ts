import { listOf } from '#engine/counts';
import { conditionRows } from '#game/data/conditions';
import { type Gain, gainsOf } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { maybeNum, num, table } from '#game/data/table';
import { equipLines } from '#game/items/equipLines';
import type { Gear } from '#game/items/growthSteps';
import { ItemConst } from '#game/items/ItemConst';
import { pairsOf } from '#game/items/itemTables';
import { type Grown, lineGrowth, type LinePart, pillWorth } from '#game/items/lineGrowth';
import { snakeBlessings } from '#game/items/lineTables';
import type { CollectionForm } from '#game/looks/collection';

/** Stars of the whole line. */
export const snakeStars = table('snakeyearsupstar', {
  id: num, needitemtype1: maybeNum, needitemnum1: maybeNum, needitemtype2: maybeNum, needitemnum2: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum,
});

const shares: readonly number[] = [P.PROPERTY_ATK_PER, P.PROPERTY_PHYDEF_PER, P.PROPERTY_LIFE_PER];
const PER_PILL = 100;
const { first, last } = equipLines.isSnakeEquip;

export const snakeFor = (gear: Gear): CollectionForm<LinePart, Grown> => ({
  ...lineGrowth<LinePart>([{ id: 1, name: 'Linh Xà', type: 6, pill: ItemConst.SNAKEPELLET_START, worth: pillWorth.snake }], gear, {
    steps: snakeStars,
    key: (_, star) => star,
    also: (_, { eaten }) => shares.map((type): Gain => [type, PER_PILL * eaten]),
  }),
  silver: 'needitemtype2',
});

/** What the first blessing is worth to others, by its level. */
export const blessingValue = (level: number): number => (snakeBlessings.row(100 + level)?.effectvalue ?? 0) / 100;

/** What a blessing's level asks for besides its price, unless `isMet` says that the player has it. */
type Asks = (condition: number) => boolean;

/** The first blessing brings a companion and is told to others, the second raises the percentages that the gear gives. */
export const blessingsFor = (gear: Gear, isMet: Asks = () => true): CollectionForm<LinePart, Grown> => ({
  ...lineGrowth(
    [1, 2].map((id) => ({ id, name: `Chúc Phúc ${id}`, type: 6 })),
    gear,
    {
      steps: snakeBlessings,
      also({ id }, { star }) {
        const effect = id === 2 ? (snakeBlessings.row(100 * id + star)?.effectvalue ?? 0) : 0;
        if (!effect) return [];
        return listOf(last - first + 1, (i) => gear.worn(first + i))
          .flatMap((piece) => (piece ? [...gainsOf(piece), ...pairsOf(piece)] : []))
          .filter(([type]) => shares.includes(type))
          .map(([type, value]): Gain => [type, (value * effect) / 10_000]);
      },
    },
  ),
  refusal(_id, step) {
    const { conditiontype = 0 } = step as { conditiontype?: number };
    return conditiontype && !isMet(conditiontype) ? conditionRows.row(conditiontype)?.desc : undefined;
  },
});
/** It is the only one of its kind. */
export const SNAKE = 1;
