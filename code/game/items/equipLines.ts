import { PropertyEnum } from '#game/data/PropertyEnum';
import { StringTable } from '#game/data/StringTable';
import type { EquipLine, SumStep } from './EquipLine';
import * as lines from './lines/index';

/** What a piece gives when its line has no rule of its own. */
export const plainSum: readonly SumStep[] = ['row', 'activation'];

/** The lines of gear, each under the name of its file. Their positions never meet. */
export const equipLines = lines;
export type EquipLineName = keyof typeof equipLines;

type PartsOf<L> = L extends { parts: infer P } ? keyof P : never;
/** The names of all tests that ask for the position an item is worn at. */
export type PositionTest = EquipLineName | { [K in EquipLineName]: PartsOf<(typeof equipLines)[K]> }[EquipLineName];

const lineNames = Object.keys(equipLines) as EquipLineName[];
const lineByPosition: (EquipLineName | undefined)[] = [];
for (const name of lineNames) {
  const { first, last } = equipLines[name];
  for (let position = first; position <= last; position++) {
    if (lineByPosition[position]) throw new Error(`position ${position} belongs to ${lineByPosition[position]} and ${name}`);
    lineByPosition[position] = name;
    StringTable.EQUIP_POSITION_NAME[position] ??= `${equipLines[name].name} ${position - first + 1}`;
    StringTable.EQUIP_RESOURCE[position] = 100_000_000 + 100_000 * position + ((equipLines[name] as EquipLine).lowest ?? 1001);
  }
}
for (const name of lineNames) {
  const { first, last, pages, takes }: EquipLine = equipLines[name];
  for (let position = first; takes && position <= last; position++) {
    const other = takes(position);
    if (!other) continue;
    StringTable.EQUIP_RESOURCE[position] = StringTable.EQUIP_RESOURCE[other];
    StringTable.EQUIP_POSITION_NAME[position] =
      `${pages?.names?.[Math.floor((position - first) / pages.size)] ?? ''} · ${StringTable.EQUIP_POSITION_NAME[other]}`;
  }
}

/** The line that a position belongs to, or nothing for containers and for no position at all. */
export function lineAt(position: number): EquipLine | undefined {
  const name = lineByPosition[position];
  return name && equipLines[name];
}

/** Which positions each test accepts, first and last in turn. */
export const positionTests = Object.fromEntries(
  lineNames.flatMap((name) => {
    const line: EquipLine = equipLines[name];
    return [[name, [line.first, line.last]], ...Object.entries(line.parts ?? {})];
  }),
) as Record<PositionTest, readonly number[]>;

const { PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE } = PropertyEnum;
const attributeOfLetter: Record<string, number> = { a: PROPERTY_ATK, d: PROPERTY_PHYDEF, l: PROPERTY_LIFE };

/** The attribute that a position is there for: attack, defence or life. */
export function mainAttribute(position: number): number {
  const line = lineAt(position);
  const main = line?.main ?? 'adl';
  return attributeOfLetter[main[(position - (line?.first ?? 0)) % main.length]];
}

/** What pieces of a position carry, the main attribute first. Body gear carries that one alone. */
export function allAttributes(position: number): readonly number[] {
  const main = mainAttribute(position);
  const line = lineAt(position);
  if (!line) return [];
  if (line === equipLines.isPlayerEquip) return [main];
  return [main, ...[PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE].filter((type) => type !== main)];
}
