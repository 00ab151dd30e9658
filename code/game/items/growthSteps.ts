import { assign } from '#engine/assign';
import { EProperty } from '#game/data/attributes';
import type { Gain } from '#game/data/gains';
import { StringTable } from '#game/data/StringTable';
import type { Table } from '#game/data/table';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import type { Progress } from '#game/player/progress';
import { StringUtils } from '#game/utils/StringUtils';
import type { EquipLine, GearSet, Places } from './EquipLine';
import { equipLines, type EquipLineName, lineAt, mainAttribute, type PositionTest, positionTests } from './equipLines';
import { isNoWay } from './anyPieces';
import { inRanges } from './itemFamilies';
import { type ItemTypeRow, itemTypes, upLevels } from './itemTables';
import { between, placeRefusal } from './places';
import { setGains, suits } from './suits';

/** The numbers of a place's record that are levels. */
type Level = 'param1' | 'param2';

/** How far a place has grown. Revelation gear has enchants besides: the progress of each slot, and which are perfect. */
export interface Growth extends Readonly<Record<Level, number>> {
  shenqipro?: Readonly<Record<number, number>>;
  shenqiproisMax?: Readonly<Record<number, number>>;
}

/** What somebody wears in his places, how far they have grown, and how far he has come: the player's own, another one's, anybody's on the local server. */
export interface Gear {
  growth(position: number): Growth;
  worn(position: number): ItemTypeRow | undefined;
  readonly owner: Progress;

  // What some lines have besides their places, as far as it is known of their owner
  readonly armoryLevel?: number;
  /** How many pages of realm gear shine; else as many as their pieces light. */
  readonly realmMagic?: number;
  /** Levels of the golden bodies, counted from 0. */
  bodyLevel?(body: number): number;
  /** Whether a condition is complete. */
  meets?(condition: number): boolean;
  /** Primordial spirits: how far each has come, by the place of its core, and whether their owner has turned into one. */
  readonly spirits?: { degree(core: number): number; readonly isOut: boolean };
  /** Eaten pills of the little beasts, by their kind. */
  readonly miniBeastPills?: readonly number[];
  /** Which of their pages have opened. */
  readonly miniBeastPages?: readonly boolean[];
  /** Whether a place that has to be activated first is. */
  isActivated?(position: number): boolean;
  /** The day of the server on which a place opens that its server keeps closed; nothing where it is open, or nobody has told. */
  opensOn?(position: number): number | undefined;
  /** How far the place of a body piece is awakened, and what has gathered there. */
  awakening?(position: number): { kind: number; level: number; gathered: number } | undefined;
  /** What the skills of spirit beasts count. */
  counted?(type: number): number;
}

/** How many pellets the pieces between two places allow: as many as the least of them. An empty place allows one. */
export function lowestCap(gear: Gear, first: number, last: number): number {
  let least = Infinity;
  for (let place = first; place <= last; place++) least = Math.min(least, gear.worn(place)?.param1 ?? 1);
  return least;
}

/** Stands for the place in what is asked. */
const PLACE = 'place';

/**
 * One way in which a line grows, step by step. Costs, refusals, red dots, requests and what a level gives follow
 * from it (`SlotStep`). The local server goes by it too, but says itself what each level costs (`sandbox/server/tablePrices.ts`).
 */
export interface GrowthStep<Row extends object = object> {
  /** What grows: a level of the place, or the piece itself, which becomes the type that its row names as `targetequip`. */
  level: Level | 'type';
  /** Several steps share that number: this one has the decimal digit of so many tens, units first. */
  digit?: number;
  rows: Table<Row>;
  /** The row of a place at a level: it names what getting there costs, and what the level gives. Pieces have a row by their type, with what the next one costs. */
  key(position: number, level: number): number;
  /** The part of the line that grows so, by its test; else all of it. */
  part?: string;
  /** A row's values that a worn piece gets: that of its place's main attribute, all three, or the one that the row names (`attrtype`, `attr`). */
  gives: 'main' | 'all' | 'named';
  /** The column with a share of the piece's own values that comes on top, in 1/10000. */
  share?: string | Readonly<Record<Basic, string>>;
  /** A column that is attack, whatever it is called. */
  attack?: string;
  /** The column with points of Bá Thể. */
  body?: string;
  /** What a piece gives by itself has its values already (`sum`). */
  isInPiece?: boolean;
  /** Its values count with nothing worn, too. */
  isBare?: boolean;
  /** An empty place grows, too; 'closed': one that is still closed shows at least what it will ask for. */
  growsEmpty?: boolean | 'closed';
  /** Its act on the forge channel, and what is asked; left out where its feature asks under a command of its own (`SlotStep.ask`): the place, with numbers that tell steps of one act apart. The answer says the same, and the new level. */
  act?: number;
  ask?: readonly (number | typeof PLACE)[];
  /** It has one level alone, which its answer need not name. */
  isOnce?: boolean;
  /** Said at the last level. */
  top?: string;
  /** Why a place may not reach a row yet, whatever it costs. */
  gate?(row: Row, position: number, gear: Gear): string | undefined;
  /** Who lacks both hears first of what it costs. */
  costsFirst?: boolean;
}

const { wearGearFirst: notWorn } = StringTable;
const TOP = 'Đã đạt cấp tối đa';

/** What all lines have: a piece becomes the next one. */
const up: GrowthStep = {
  level: 'type',
  rows: upLevels,
  key: (_, type) => type,
  gives: 'all',
  act: EquipForgeAction.EquiprorgeAction_PublicEquipUpLevel,
  ask: [PLACE],
};

type Lines = typeof equipLines;
type Steps<Line> = Line extends { steps: infer S } ? S : never;
type All<Union> = (Union extends unknown ? (one: Union) => void : never) extends (all: infer Both) => void ? Both : never;
type LineSteps = All<{ [Name in EquipLineName]: Steps<Lines[Name]> }[EquipLineName]>;
export type GrowthStepName = 'up' | keyof LineSteps;

/** Every step of every line, by its name. */
export const growthSteps = { up } as { up: GrowthStep } & LineSteps;
/** The line that has a step of its own. */
const owners = new Map<GrowthStep, EquipLineName>();
for (const name of Object.keys(equipLines) as EquipLineName[]) {
  for (const [key, step] of Object.entries((equipLines[name] as EquipLine).steps ?? {})) {
    if (key in growthSteps) throw new Error(`two lines have a step ${key}: ${name} is one of them`);
    assign(growthSteps, { [key]: step });
    owners.set(step, name);
  }
}
export const lineOf = (step: GrowthStep): EquipLineName | undefined => owners.get(step);
const allSteps: readonly GrowthStep[] = Object.values(growthSteps);

/** All steps of a line, by their names. */
export const stepsOf = (line: EquipLineName): [name: GrowthStepName, step: GrowthStep][] =>
  (Object.entries(growthSteps) as [GrowthStepName, GrowthStep][]).filter(([, step]) => step === up || owners.get(step) === line);

/** The level of a place by a step. */
export function levelOf({ level, digit }: GrowthStep, growth: Growth): number {
  const all = level === 'type' ? 0 : growth[level];
  return digit === undefined ? all : Math.floor(all / 10 ** digit) % 10;
}

/** What a place has grown once it has reached a level by a step. */
export function grownTo(step: GrowthStep, growth: Growth, reached: number): Partial<Record<Level, number>> {
  const { level, digit } = step;
  if (level === 'type') return {};
  return { [level]: digit === undefined ? reached : growth[level] + (reached - levelOf(step, growth)) * 10 ** digit };
}

/** What the step asks for a place. */
export const askedFor = ({ ask = [] }: GrowthStep, position: number): number[] => ask.map((value) => (value === PLACE ? position : value));

/** Whether a place grows by a step. */
export function growsBy(step: GrowthStep, position: number): boolean {
  const line = owners.get(step);
  if (line) return inRanges(positionTests[(step.part as PositionTest | undefined) ?? line], position);
  const own = lineAt(position);
  return own !== undefined && (!own.up?.part || inRanges(positionTests[own.up.part as PositionTest], position));
}

/** The step that a request or an answer of the forge channel is about, its place, and the level or type that an answer ends with. */
export function stepOf(act: number, values: readonly number[]): { step: GrowthStep; position: number; level: number } | undefined {
  for (const step of allSteps) {
    if (step.act !== act || !step.ask) continue;
    const position = values[step.ask.indexOf(PLACE)];
    if (growsBy(step, position) && step.ask.every((value, i) => value === PLACE || value === values[i]))
      return { step, position, level: step.isOnce ? 1 : values[step.ask.length] };
  }
  return undefined;
}

/** The row of what comes next for a place; nothing at the top. */
export function nextRow<Row extends object>(step: GrowthStep<Row>, position: number, gear: Gear): Row | undefined {
  const { level, rows, key } = step;
  const next = rows.row(key(position, level === 'type' ? (gear.worn(position)?.id ?? 0) : levelOf(step, gear.growth(position)) + 1));
  return next && level === 'type' && isNoWay(next) ? undefined : next;
}

/** Which of the things that its row names a step takes: some lines ask for the first ones alone. */
export const takenBy = <Named>({ level }: GrowthStep, position: number, named: readonly Named[]): readonly Named[] =>
  named.slice(0, level === 'type' ? lineAt(position)?.up?.costs : undefined);

/** Somebody's gear as it would be with a piece in its place. */
export const withPiece = <Kind extends Gear>(gear: Kind, piece: ItemTypeRow): Kind =>
  Object.assign(Object.create(gear) as Kind, { worn: (position: number) => (position === piece.equipposition ? piece : gear.worn(position)) });

/** Whether the piece in a place is too poor to become a better one. Of its colour this is said only where no row tells what it becomes. */
export const isEarly = (step: GrowthStep, position: number, gear: Gear): boolean => {
  const { up } = lineAt(position) ?? {};
  const { color = 0, rank = 0 } = gear.worn(position) ?? {};
  return step.level === 'type' && up !== undefined && (rank < (up.from ?? 0) || (color < (up.colour ?? 0) && !nextRow(step, position, gear)));
};

/** Why a place does not reach its next row; with `short`, what the costs say. */
export function growthRefusal<Short = never>(
  step: GrowthStep,
  position: number,
  gear: Gear,
  short: (next: object) => Short | undefined = () => undefined,
): string | Short | undefined {
  const [piece, line] = [gear.worn(position), lineAt(position)];
  if (!piece && !step.growsEmpty) return line?.empty ?? notWorn;
  if (isEarly(step, position, gear)) return StringUtils.format(line?.up?.early ?? '', StringTable.EQUIP_POSITION_NAME[position]);
  const next = growsBy(step, position) ? nextRow(step, position, gear) : undefined;
  if (!next) return step.top ?? TOP;
  const asPiece = step.level === 'type' ? line?.up : undefined;
  const gate = (): string | undefined => placeRefusal(position, gear) ?? step.gate?.(next, position, gear) ?? asPiece?.bar?.(piece!, gear);
  return step.costsFirst ? (short(next) ?? gate()) : (gate() ?? short(next) ?? asPiece?.gate?.(piece!, gear));
}

type Basic = 'atk' | 'def' | 'life';
const basics = ['atk', 'def', 'life'] as const;
/** By the columns of attributes. */
type Gained = Record<Basic | 'bati', number>;

/** What a row gives the piece that is worn in a place. */
export function gainOf({ attack = '', body = '', gives, share }: GrowthStep, row: object, position: number, piece: ItemTypeRow): Gained {
  const main = EProperty[mainAttribute(position)];
  const cells = row as Readonly<Record<string, number | undefined>>;
  const gain = { atk: 0, def: 0, life: 0, bati: cells[body] ?? 0 };
  if (gives === 'named') return { ...gain, [EProperty[cells.attrtype ?? 0]]: cells.attr ?? 0 };
  for (const key of basics)
    if (gives === 'all' || key === main)
      gain[key] = (cells[key] ?? 0) + Math.floor(((piece[key] ?? 0) * (cells[typeof share === 'object' ? share[key] : (share ?? '')] ?? 0)) / 10_000);
  gain.atk += cells[attack] ?? 0;
  return gain;
}

/** What places have grown gives the pieces that are worn there, by the steps named or by all. */
export function gainsOf(gear: Gear, positions: Iterable<number>, steps = allSteps): Gained {
  const sum = { atk: 0, def: 0, life: 0, bati: 0 };
  for (const position of positions) {
    const piece = gear.worn(position);
    for (const step of steps) {
      const row =
        (piece || step.isBare) && step.level !== 'type' && growsBy(step, position)
          ? step.rows.row(step.key(position, levelOf(step, gear.growth(position))))
          : undefined;
      if (!row) continue;
      const gain = gainOf(step, row, position, piece ?? {});
      for (const key of [...basics, 'bati'] as const) sum[key] += gain[key];
    }
  }
  return sum;
}

/** What the pieces between two places give by themselves. */
export function givenBy(gear: Gear, { first, last }: Places): Record<Basic, number> {
  const sum = { atk: 0, def: 0, life: 0 };
  for (let position = first; position <= last; position++) for (const key of basics) sum[key] += gear.worn(position)?.[key] ?? 0;
  return sum;
}

export const placesOf = ({ at, ...places }: GearSet): readonly number[] => at ?? between(places);
/** The sets that the pieces in its places belong to, 0 for none. */
export const setsWorn = (gear: Gear, set: GearSet): number[] => placesOf(set).map((position) => gear.worn(position)?.[set.column ?? 'equipsetid1'] ?? 0);

/** The set that enough of the pieces in its places reach, 0 for none. */
export const setReached = (gear: Gear, set: GearSet): number => setsWorn(gear, set).sort((a, b) => b - a)[(set.need ?? placesOf(set).length) - 1];

const WITHOUT_SET = 8;

/** How many pellets a worn set allows: its first piece says it. */
export function setPellets(set: number): number {
  const first = set ? suits.row(set)?.part?.split('-')[0] : undefined;
  return first ? (itemTypes.row(first)?.param1 ?? 0) : WITHOUT_SET;
}

/** What the sets of a line bring: a group of places as much as its weakest piece, once all are filled. */
export function setGainsOf(gear: Gear, sets: readonly GearSet[] = []): Gain[] {
  return sets.flatMap((set) => {
    if (set.isSkill) return [];
    const worn = setsWorn(gear, set);
    const { bonus, counts: most, isFlagged, need = worn.length } = set;
    // Of most sets hardly anything is worn.
    if (worn.filter(Boolean).length < need) return [];
    const counts = !isFlagged || ((suits.row(Math.max(...worn))?.flag ?? 0) & (1 << (need - 1))) > 0;
    return counts ? setGains(worn, need, bonus, most).filter(([type]) => type !== set.leaves) : [];
  });
}
