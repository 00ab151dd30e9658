import { type Gain, gainsOf } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { fixedRows, type Table } from '#game/data/table';
import type { CollectionForm, Owned } from '#game/looks/collection';
import { type Gear, givenBy, setGainsOf } from './growthSteps';
import type { GearSet } from './EquipLine';
import { itemTypes, pairsOf } from './itemTables';
import { between } from './places';

/** What one pill of a line gives for good. */
interface PillWorth {
  /** Attack, defence and life; else those of its type. */
  each?: readonly [atk: number, def: number, life: number];
  /** So much of what the pieces that it strengthens give, in 1/10000; else as its type says. */
  share?: number;
}

export const pillWorth = {
  legend: { share: 50 },
  hero: {},
  badge: { each: [3000, 3000, 30_000], share: 100 },
  body: { each: [3000, 3000, 30_000], share: 0 },
  snake: { each: [10_000, 10_000, 100_000], share: 0 },
} satisfies Record<string, PillWorth>;

/** Something that a line of gear has besides its places: a level of its own, a pill, or both. */
export interface LinePart {
  id: number;
  name: string;
  /** Colour of the name. */
  type: number;
  /** The places whose pieces its pill strengthens. */
  places?: { first: number; last: number };
  /** Sets there that the pill strengthens as well. */
  sets?: readonly GearSet[];
  pill?: number;
  worth?: PillWorth;
}

export interface Grown extends Owned {
  /** Pills. */
  eaten: number;
}

interface Rules<Part> {
  /** What its levels cost and bring. */
  steps?: Table<object>;
  key?(id: number, level: number): number;
  /** What it gives in a way of its own. */
  also?(part: Part, own: Grown): readonly Gain[];
}

const basics = [P.PROPERTY_ATK, P.PROPERTY_PHYDEF, P.PROPERTY_LIFE] as const;

/**
 * What a line has besides its places, as a collection: `Collected` keeps, raises and sums it up, the local server goes by the same.
 * `gear` is what its owner wears.
 *
 *     export const pillsFor = (gear: Gear) => lineGrowth(elements, gear, { steps: pillStars });
 */
export const lineGrowth = <Part extends LinePart>(
  parts: readonly Part[],
  gear: Gear,
  { steps, key = (id, level) => 100 * id + level, also }: Rules<Part> = {},
): CollectionForm<Part, Grown> => ({
  rows: fixedRows(parts),
  steps,
  key,
  isFree: () => true,
  adds(add, id, own) {
    const part = parts.find((one) => one.id === id)!;
    for (const gains of [gainsOf(steps?.row(key(id, own.star))), eatenGains(part, own.eaten, gear), also?.(part, own) ?? []])
      for (const [type, value] of gains) add(type, value);
  },
});

function eatenGains({ pill, places, sets, worth = {} }: LinePart, eaten: number, gear: Gear): Gain[] {
  const row = itemTypes.row(pill ?? 0);
  if (!eaten || !row) return [];
  const { each = [row.atk ?? 0, row.def ?? 0, row.life ?? 0], share = row.param1 ?? 0 } = worth;
  const given =
    share && places
      ? [...gainsOf(givenBy(gear, places)), ...between(places).flatMap((position) => pairsOf(gear.worn(position) ?? {})), ...setGainsOf(gear, sets)]
      : [];
  return [
    ...basics.map((type, i): Gain => [type, each[i] * eaten]),
    ...given.filter(([type]) => (basics as readonly number[]).includes(type)).map(([type, value]): Gain => [type, (value * share * eaten) / 10_000]),
  ];
}
