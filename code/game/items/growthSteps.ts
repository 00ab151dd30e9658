import { EProperty } from '#game/data/attributes';
import type { Gain } from '#game/data/gains';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, type RowOf, table, type Table } from '#game/data/table';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { StringUtils } from '#game/utils/StringUtils';
import { realmAwakenings } from './activationTables';
import { equipLines, type EquipLineName, type GearSet, lineAt, mainAttribute } from './equipLines';
import { type ItemTypeRow, upLevels } from './itemTables';
import { setGains, suits } from './suits';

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

/** Stars of ice-snow places, by 1000 x place + star. */
export const iceSnowStars = table('iceandsnowequipuplev', { id: num, needitem: maybeNum, neednum: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum });
/** Levels of Valdor places, by 1000 x place + level. */
export const valdorLevels = table('primitiveequipuplev', {
  id: num, needitem: maybeNum, neednum: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum,
  /** So many pieces of the line must be of this grade: 1000 x colour + rank. */
  condition: maybeNum, needequipnum: maybeNum,
});

/** Stars of overlord places, by 1000 x place + star. */
export const overlordStars = table('lordequipuplev', {
  id: num, needitem1: maybeNum, neednum1: maybeNum, needitem2: maybeNum, neednum2: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum, attrnum: maybeNum,
});
/** Stars of the golden bodies' places, by 100 x place + star. */
export const bodyStars = table('deputybodyupstar', { id: num, needitem: maybeNum, neednum: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum, maxstar: maybeNum });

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
 * One way in which a line grows, step by step. Costs, refusals, red dots, requests and what a level gives follow
 * from it, in the game (`SlotStep`) as on the local server, which has no word of its own for a new one.
 */
export interface GrowthStep<Row extends object = object> {
  /** Left out for what all lines have. */
  line?: EquipLineName;
  /** What grows: a level of the place, or the piece itself, which becomes the type that its row names as `targetequip`. */
  level: Level | 'type';
  rows: Table<Row>;
  /** The row of a place at a level: it names what getting there costs, and what the level gives. Pieces have a row by their type, with what the next one costs. */
  key(position: number, level: number): number;
  /** A row's values that a worn piece gets: that of its place's main attribute, or all three. */
  gives: 'main' | 'all';
  /** The column with a share of the piece's own values that comes on top, in 1/10000. */
  share?: string | Readonly<Record<Basic, string>>;
  /** The column with points of Bá Thể. */
  body?: string;
  /** Its values count with nothing worn, too. */
  isBare?: boolean;
  /** Its act on the forge channel, and what is asked; left out where its feature asks under a command of its own (`SlotStep.ask`): the place, with numbers that tell steps of one act apart. The answer says the same, and the new level. */
  act?: number;
  ask?: readonly (number | typeof PLACE)[];
  /** Said at the last level. */
  top: string;
  /** Why a place may not reach a row yet, whatever it costs. */
  gate?(row: Row, position: number, gear: Gear): string | undefined;
  /** Who lacks both hears first of what it costs. */
  costsFirst?: boolean;
}

const [notWorn, topBless, tooFew, , , topBless2] = StringTable.DLG_EQUIP_FORGE_STRINGS_NEW;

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

/** Pieces of a grade, of the line that a place belongs to. */
export function piecesOfGrade({ condition = 0 }: { condition?: number }, position: number, gear: Gear): number {
  const line = lineAt(position);
  let count = 0;
  for (let at = line?.first ?? 0; line && at <= line.last; at++) if ((gear.worn(at)?.id ?? 0) % 100_000 >= condition && gear.worn(at)) count += 1;
  return count;
}
const gradeGate = (row: RowOf<typeof valdorLevels>, position: number, gear: Gear): string | undefined => (piecesOfGrade(row, position, gear) < (row.needequipnum ?? 0) ? tooFew : undefined);

/** Whether all pieces of the group of places before this one are at their top, where a line is opened group by group. */
export function isPageOpen(position: number, gear: Gear): boolean {
  const { first = 0, pages } = lineAt(position) ?? {};
  const start = pages ? position - ((position - first) % pages) : first;
  for (let before = start - (pages ?? 0); before >= first && before < start; before++) {
    const piece = gear.worn(before);
    if (!piece || upLevels.row(piece.id ?? 0)) return false;
  }
  return true;
}

const TOP = 'Đã đạt cấp tối đa';

/** Every step of every line. A new one is a new row. */
export const growthSteps = {
  up: {
    level: 'type', rows: upLevels, key: (_, type) => type, gives: 'all', act: EquipForgeAction.EquiprorgeAction_PublicEquipUpLevel, ask: [PLACE], top: TOP,
    gate: (_row, position, gear) => (isPageOpen(position, gear) ? undefined : 'Trang bị của trang trước chưa đạt cấp tối đa'),
  },
  iceSnowStar: { line: 'isIceSnowEquip', level: 'param1', rows: iceSnowStars, key: (position, star) => 1000 * position + star, gives: 'all', act: EquipForgeAction.EquipForgeAction_IceAndSnowEquipUpLev, ask: [PLACE], top: TOP },
  valdorLevel: { line: 'isValdorEquip', level: 'param1', rows: valdorLevels, key: (position, level) => 1000 * position + level, gives: 'main', act: EquipForgeAction.EquipForgeAction_PrimitiveEquipUpLev, ask: [PLACE], top: TOP, gate: gradeGate, costsFirst: true },
  overlordStar: {
    line: 'isOverlordEquip', level: 'param1', rows: overlordStars, key: (position, star) => 1000 * position + star, gives: 'all', body: 'attrnum', act: EquipForgeAction.EquipForgeAction_LordEquipUpLev, ask: [PLACE],
    top: 'Trang Bị Này Đã Được Tăng Lên Max Sao',
  },
  bodyStar: { line: 'isJinShenSpecialEquip', level: 'param1', rows: bodyStars, key: (position, star) => 100 * position + star, gives: 'all', isBare: true, top: 'Max Sao' },
  bless: { line: 'isPlayerEquip', level: 'param1', rows: forgings, key: (_, level) => 1000 + level, gives: 'main', act: forging, ask: [1, PLACE], top: topBless },
  bless2: { line: 'isPlayerEquip', level: 'param2', rows: forgings, key: (_, level) => 2000 + level, gives: 'all', act: forging, ask: [2, PLACE], top: topBless2, gate: blessGate },
  realmAwakening: { line: 'isRealmEquip', level: 'param1', rows: realmAwakenings, key: (position, level) => (level === 1 ? position : 0), gives: 'main', share: 'addbaseper', act: EquipForgeAction.EquipForgeAction_RealmEquipAwaken, ask: [PLACE], top: StringTable.GODEQUIPACTIVATIONSTR[0] },
  saddle: { line: 'isRidingEquip', level: 'param1', rows: saddleForgings, key: (_, level) => 10_000 + level, gives: 'all', share: { atk: 'atkper', def: 'defper', life: 'lifeper' }, act: EquipForgeAction.EquipForgeAction_RidingEquipForging, ask: [1, PLACE], top: topBless, gate: saddleGate },
  saddleGrade: { line: 'isRidingEquip', level: 'param2', rows: saddleGrades, key: (position, level) => 100 * position + level, gives: 'all', top: 'Đã đạt giai cao nhất', gate: saddleGradeGate },
} satisfies Record<string, GrowthStep>;

const allSteps: readonly GrowthStep[] = Object.values(growthSteps);

/** All steps of a line, by their names. */
export const stepsOf = (line: EquipLineName): [name: GrowthStepName, step: GrowthStep][] =>
  (Object.entries(growthSteps) as [GrowthStepName, GrowthStep][]).filter(([, step]) => !step.line || step.line === line);
export type GrowthStepName = keyof typeof growthSteps;

/** What the step asks for a place. */
export const askedFor = ({ ask = [] }: GrowthStep, position: number): number[] => ask.map((value) => (value === PLACE ? position : value));

const isIn = ({ line }: GrowthStep, position: number): boolean => (line ? position >= equipLines[line].first && position <= equipLines[line].last : lineAt(position) !== undefined);

/** The step that a request or an answer of the forge channel is about, its place, and the level or type that an answer ends with. */
export function stepOf(act: number, values: readonly number[]): { step: GrowthStep; position: number; level: number } | undefined {
  for (const step of allSteps) {
    if (step.act !== act || !step.ask) continue;
    const position = values[step.ask.indexOf(PLACE)];
    if (isIn(step, position) && step.ask.every((value, i) => value === PLACE || value === values[i])) return { step, position, level: values[step.ask.length] };
  }
  return undefined;
}

/** The row of what comes next for a place; nothing at the top. */
export function nextRow<Row extends object>({ level, rows, key }: GrowthStep<Row>, position: number, gear: Gear): Row | undefined {
  return rows.row(key(position, level === 'type' ? (gear.worn(position)?.id ?? 0) : gear.growth(position)[level] + 1));
}

/** Why a place does not reach its next row; with `short`, what the costs say. */
export function growthRefusal<Short = never>(step: GrowthStep, position: number, gear: Gear, short: (next: object) => Short | undefined = () => undefined): string | Short | undefined {
  if (!gear.worn(position)) return lineAt(position)?.empty ?? notWorn;
  const next = nextRow(step, position, gear);
  if (!next) return step.top;
  const gate = (): string | undefined => step.gate?.(next, position, gear);
  return step.costsFirst ? (short(next) ?? gate()) : (gate() ?? short(next));
}

type Basic = 'atk' | 'def' | 'life';
const basics = ['atk', 'def', 'life'] as const;
/** By the columns of attributes. */
type Gained = Record<Basic | 'bati', number>;

/** What a row gives the piece that is worn in a place. */
export function gainOf({ body = '', gives, share }: GrowthStep, row: object, position: number, piece: ItemTypeRow): Gained {
  const main = EProperty[mainAttribute(position)];
  const cells = row as Readonly<Record<string, number | undefined>>;
  const gain = { atk: 0, def: 0, life: 0, bati: cells[body] ?? 0 };
  for (const key of basics) if (gives === 'all' || key === main) gain[key] = (cells[key] ?? 0) + Math.floor(((piece[key] ?? 0) * (cells[typeof share === 'object' ? share[key] : (share ?? '')] ?? 0)) / 10_000);
  return gain;
}

/** What places have grown gives the pieces that are worn there, by the steps named or by all. */
export function gainsOf(gear: Gear, positions: Iterable<number>, steps = allSteps): Gained {
  const sum = { atk: 0, def: 0, life: 0, bati: 0 };
  for (const position of positions) {
    const piece = gear.worn(position);
    for (const step of steps) {
      const row = (piece || step.isBare) && step.level !== 'type' && isIn(step, position) ? step.rows.row(step.key(position, gear.growth(position)[step.level])) : undefined;
      if (!row) continue;
      const gain = gainOf(step, row, position, piece ?? {});
      for (const key of [...basics, 'bati'] as const) sum[key] += gain[key];
    }
  }
  return sum;
}

/** What the pieces between two places give by themselves. */
export function givenBy(gear: Gear, { first, last }: { first: number; last: number }): Record<Basic, number> {
  const sum = { atk: 0, def: 0, life: 0 };
  for (let position = first; position <= last; position++) for (const key of basics) sum[key] += gear.worn(position)?.[key] ?? 0;
  return sum;
}

/** What the sets of a line bring: a group of places as much as its weakest piece, once all are filled. */
export function setGainsOf(gear: Gear, sets: readonly GearSet[] = []): Gain[] {
  return sets.flatMap(({ first, last, need = last - first + 1, bonus, isFlagged }) => {
    const worn = Array.from({ length: last - first + 1 }, (_, i) => gear.worn(first + i)?.equipsetid1 ?? 0);
    const counts = !isFlagged || ((suits.row(Math.max(...worn))?.flag ?? 0) & (1 << (need - 1))) > 0;
    return counts ? setGains(worn, need, bonus) : [];
  });
}
