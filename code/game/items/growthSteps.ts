import { EProperty } from '#game/data/attributes';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, type RowOf, table, type Table } from '#game/data/table';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { StringUtils } from '#game/utils/StringUtils';
import { realmAwakenings } from './activationTables';
import { equipLines, type EquipLineName, mainAttribute } from './equipLines';
import type { ItemTypeRow } from './itemTables';

/** Forging of the body's places: 1000 x kind + level. What a row gives is the whole of its level. */
export const forgings = table('normalepforging', {
  id: num,
  /** The first kind's level that the place must have before. */
  needlev: maybeNum,
  needitem: maybeNum,
  neednum: maybeNum,
  needitem2: maybeNum,
  neednum2: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
});

/** Forging of mount gear, by 10000 + level: it adds a share of what the piece gives, in 1/10000. */
export const saddleForgings = table('equippartbless', { id: num, item: maybeNum, num: maybeNum, atkper: maybeNum, defper: maybeNum, lifeper: maybeNum });
/** Grades of mount gear, by 100 x place + grade. */
export const saddleGrades = table('ridingpostleveldata', { id: num, item1: maybeNum, num1: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum });

/** What is worn in the places and how far they have grown: the player's own here, any player's on the local server. */
export interface Gear {
  growth(position: number): Readonly<Record<Level, number>>;
  worn(position: number): ItemTypeRow | undefined;
}

/** How many pellets the pieces between two places allow: as many as the least of them. An empty place allows one. */
export function lowestCap(gear: Gear, first: number, last: number): number {
  let least = Infinity;
  for (let place = first; place <= last; place++) least = Math.min(least, gear.worn(place)?.param1 ?? 1);
  return least;
}

/** The numbers of a place's record that are levels. */
type Level = 'param1' | 'param2';
/** Stands for the place in what is asked. */
const PLACE = 'place';

/**
 * One way in which the places of a line grow, level by level. Costs, refusals, red dots, requests and what a level gives follow
 * from it, in the game (`SlotStep`) as on the local server, which has no word of its own for a new one.
 */
export interface GrowthStep<Row extends object = object> {
  line: EquipLineName;
  level: Level;
  rows: Table<Row>;
  /** The row of a place at a level: it names what getting there costs, and what the level gives. */
  key(position: number, level: number): number;
  /** A row's values that a worn piece gets: that of its place's main attribute, or all three. */
  gives: 'main' | 'all';
  /** The column with a share of the piece's own values that comes on top, in 1/10000. */
  share?: string | Readonly<Record<Basic, string>>;
  /** Its act on the forge channel, and what is asked: the place, with numbers that tell steps of one act apart. The answer says the same, and the new level. */
  act: number;
  ask: readonly (number | typeof PLACE)[];
  /** Said at the last level. */
  top: string;
  /** Why a place may not reach a row yet, whatever it costs. */
  gate?(row: Row, position: number, gear: Gear): string | undefined;
}

const [notWorn, topBless, , , , topBless2] = StringTable.DLG_EQUIP_FORGE_STRINGS_NEW;

const blessGate = ({ needlev = 0 }: RowOf<typeof forgings>, position: number, gear: Gear): string | undefined =>
  gear.growth(position).param1 < needlev ? StringUtils.format('Cần cường hóa đến cấp %1 trước', needlev) : undefined;
const { EquipForgeAction_NormalEquipForging: forging } = EquipForgeAction;

/** How high mount gear can be forged, by its make: ten types each. */
const saddleCaps = [30, 60, 100, 150, 200, 250, 300, 350];
const makeOf = (position: number, gear: Gear): number => (gear.worn(position)?.id ?? 0) % 100;
export const saddleCap = (position: number, gear: Gear): number => saddleCaps[Math.ceil(makeOf(position, gear) / 10) - 1] ?? 0;
const saddleGate = ({ id }: { id: number }, position: number, gear: Gear): string | undefined => {
  const cap = saddleCap(position, gear);
  return id % 10_000 > cap ? StringUtils.format('Yên cương này chỉ chịu được +%1, hãy thay loại tốt hơn', cap) : undefined;
};
const saddleGradeGate = ({ id }: { id: number }, position: number, gear: Gear): string | undefined =>
  id % 100 > Math.floor(makeOf(position, gear) / 10) ? 'Yên cương tốt hơn mới thăng giai tiếp được' : undefined;
const { EquipForgeAction_RidingEquipForging: saddling } = EquipForgeAction;

/** Every step of every line. A new one is a new row. */
export const growthSteps = {
  bless: { line: 'isPlayerEquip', level: 'param1', rows: forgings, key: (_, level) => 1000 + level, gives: 'main', act: forging, ask: [1, PLACE], top: topBless },
  bless2: { line: 'isPlayerEquip', level: 'param2', rows: forgings, key: (_, level) => 2000 + level, gives: 'all', act: forging, ask: [2, PLACE], top: topBless2, gate: blessGate },
  realmAwakening: { line: 'isRealmEquip', level: 'param1', rows: realmAwakenings, key: (position, level) => (level === 1 ? position : 0), gives: 'main', share: 'addbaseper', act: EquipForgeAction.EquipForgeAction_RealmEquipAwaken, ask: [PLACE], top: StringTable.GODEQUIPACTIVATIONSTR[0] },
  saddle: { line: 'isRidingEquip', level: 'param1', rows: saddleForgings, key: (_, level) => 10_000 + level, gives: 'all', share: { atk: 'atkper', def: 'defper', life: 'lifeper' }, act: saddling, ask: [1, PLACE], top: topBless, gate: saddleGate },
  saddleGrade: { line: 'isRidingEquip', level: 'param2', rows: saddleGrades, key: (position, level) => 100 * position + level, gives: 'all', act: saddling, ask: [2, PLACE], top: 'Đã đạt giai cao nhất', gate: saddleGradeGate },
} satisfies Record<string, GrowthStep>;

const allSteps: readonly GrowthStep[] = Object.values(growthSteps);

/** What the step asks for a place. */
export const askedFor = ({ ask }: GrowthStep, position: number): number[] => ask.map((value) => (value === PLACE ? position : value));

/** The step that a request or an answer of the forge channel is about, its place, and the level that an answer ends with. */
export function stepOf(act: number, values: readonly number[]): { step: GrowthStep; position: number; level: number } | undefined {
  for (const step of allSteps) {
    const position = values[step.ask.indexOf(PLACE)];
    const { first, last } = equipLines[step.line];
    if (step.act === act && position >= first && position <= last && step.ask.every((value, i) => value === PLACE || value === values[i])) return { step, position, level: values[step.ask.length] };
  }
  return undefined;
}

/** Why a place does not reach its next row, costs aside. */
export function growthRefusal(step: GrowthStep, next: object | undefined, position: number, gear: Gear): string | undefined {
  if (!gear.worn(position)) return notWorn;
  return next ? step.gate?.(next, position, gear) : step.top;
}

type Basic = 'atk' | 'def' | 'life';
const basics = ['atk', 'def', 'life'] as const;

/** What a row gives the piece that is worn in a place. */
export function gainOf({ gives, share }: GrowthStep, row: object, position: number, piece: ItemTypeRow): Record<Basic, number> {
  const main = EProperty[mainAttribute(position)];
  const cells = row as Readonly<Record<string, number | undefined>>;
  const gain = { atk: 0, def: 0, life: 0 };
  for (const key of basics) if (gives === 'all' || key === main) gain[key] = (cells[key] ?? 0) + Math.floor(((piece[key] ?? 0) * (cells[typeof share === 'object' ? share[key] : (share ?? '')] ?? 0)) / 10_000);
  return gain;
}

/** What places have grown gives the pieces that are worn there, by the steps named or by all. `rowOf` reads a step's table. */
export function gainsOf(gear: Gear, positions: Iterable<number>, rowOf: (step: GrowthStep, key: number) => object | undefined, steps = allSteps): Record<Basic, number> {
  const sum = { atk: 0, def: 0, life: 0 };
  for (const position of positions) {
    const piece = gear.worn(position);
    for (const step of steps) {
      const { first, last } = equipLines[step.line];
      const row = piece && position >= first && position <= last ? rowOf(step, step.key(position, gear.growth(position)[step.level])) : undefined;
      if (!row) continue;
      const gain = gainOf(step, row, position, piece!);
      for (const key of basics) sum[key] += gain[key];
    }
  }
  return sum;
}
