import { EProperty } from '#game/data/attributes';
import type { FunctionKey } from '#game/data/GameFunNumber';
import type { EquipLine } from '#game/items/EquipLine';
import { equipLines, type EquipLineName, mainAttribute } from '#game/items/equipLines';
import { growsBy, growthSteps, placesOf } from '#game/items/growthSteps';
import { shownPlaces } from '#game/items/places';
import * as lines from './lines/index';
import { type GearSet, lineType } from './pieces';
import type { FunctionFacts, Functions } from './tables/distribute';
import type { ItemRow } from './tables/itemtype';

/**
 * A line of gear that players raise from rank to rank, as the local host fills it: pieces, sets, costs, sources and spoils follow. It
 * stands in a file of its own in `lines/`, named like the line's own (`code/game/items/lines/`), and is found there by itself.
 */
export interface GrowingLine {
  fun: FunctionKey;
  /** Its function opens at this level. */
  level: number;
  /** Its pieces are made, and become nothing by themselves. */
  isMade?: boolean;
  /** They are found in all ranks, and become nothing by themselves. */
  isFound?: boolean;
  /** What else is to be said of its function: an icon of its own, for one. */
  facts?: Partial<FunctionFacts>;
  /** Pieces rise by others of their place that have this rank, in place of a material; or by so many of their colour, whatever their place. */
  eats?: number | 'any';
  /** Where its pieces come from, by the number of the way, where they do not fall. */
  way?: number;
  /** Functions that lead to its sub-pages. */
  subs?: Functions;
  /** The pieces' own words, by place, and from the first again. */
  words: string;
  /** Whose they are, each time the words begin anew; else each has as many. */
  whose?: readonly string[];
  /** Places that have pieces, where not all do. */
  places?: readonly number[];
  /** Stand behind them, by rank. */
  ranks: string;
  /** 1000 x colour + rank of the pieces, by rank, where these do not just count on from the line's lowest. */
  codes?: readonly number[];
  about: string;
  /** What its sets are called, in the order of the line's; their ranks stand behind. */
  setNames?: readonly string[];
  /** Where a piece is shown as a figure: model and size, by place. */
  models?: readonly (readonly [id: number, scale: number])[];
  /** What raises pieces, and what raises places. */
  materials: readonly [piece?: string, place?: string];
  /** The family of body gear whose colour its pictures have. */
  family: number;
  /** What its pieces give besides, and again at every third rank. */
  special?: readonly [attribute: number, value: number];
  /** A share of the player's own values that a piece adds for each rank, in 1/10000. */
  share?: number;
  /** Skills of its sets, in the order of the line's, or by rank and set. */
  setSkills?:
    | readonly { magic1_1?: number; magic1_2?: number; magic2_1?: number; showskill?: number }[]
    | ((rank: number, set: number) => { magic1_1?: number });
  /** What else the row of a piece says, by its place among the line's and its rank. */
  more?(place: number, rank: number): Partial<ItemRow>;
  /** What shines behind the tips of its last rank. */
  light?: string;
  /** Of its first material and its first set. Saved bags hold them: a line that has them keeps them, a new one needs none. */
  numbers?: { material: number; set: number };
}

/** A line that does not rise from rank to rank: its sets and pieces are told one by one. */
export interface ListedLine {
  /** By their ids. */
  sets?: Readonly<Record<number, GearSet>>;
  /** Pieces that belong to none. */
  pieces?: readonly (Pick<GearSet, 'first' | 'color' | 'rank' | 'name' | 'about' | 'more'> & { word: string })[];
}

const all = Object.entries(lines) as [EquipLineName, GrowingLine | ListedLine][];
export const listedLines = all.flatMap(([, line]) => ('words' in line ? [] : [line]));
export const growingLines = Object.fromEntries(all.filter(([, line]) => 'words' in line)) as Partial<Record<EquipLineName, GrowingLine>>;

export const RANKS = 10;
export const growingNames = Object.keys(growingLines) as EquipLineName[];
const lineOf = (name: EquipLineName): EquipLine => equipLines[name];
/** No two lines share a place, so numbers that are made from the first one never meet. */
const numbersOf = (name: EquipLineName): { material: number; set: number } =>
  growingLines[name]!.numbers ?? { material: 981_000_000 + 3 * lineOf(name).first, set: 1000 * lineOf(name).first };

/** What raises the pieces of a line (0), and its places (1). */
export const materialOf = (name: EquipLineName, kind: 0 | 1): number => numbersOf(name).material + kind;
/** What a line is called in the cheat that puts it on. */
export const wordOf = (name: EquipLineName): string => name.replace(/^is|Equip$/g, '').toLowerCase();
export const materialsOf = (name: EquipLineName): number[] => growingLines[name]!.materials.map((_, kind) => materialOf(name, kind as 0 | 1));
const codeOf = (name: EquipLineName, rank: number): number => growingLines[name]!.codes?.[rank - 1] ?? (lineOf(name).lowest ?? 1001) + rank - 1;
export const growingType = (position: number, name: EquipLineName, rank: number): number => 100_000_000 + 100_000 * position + codeOf(name, rank);

interface GrowingPiece {
  name: EquipLineName;
  line: GrowingLine;
  position: number;
  rank: number;
  type: number;
  word: string;
  whose?: string;
  rankName: string;
  /** The type that it becomes; none at the top, and where pieces are made. */
  next?: number;
  /** The number of its set, 0 where its place belongs to none, and which of the line's it is. */
  set: number;
  group: number;
  /** The same of a second set, which its other column names. */
  set2: number;
  group2: number;
}

/** Every piece of every such line. */
export const growingPieces: readonly GrowingPiece[] = growingNames.flatMap((name) => {
  const line = growingLines[name]!;
  const { sets = [], up } = lineOf(name);
  const words = line.words.split(' ');
  const ranks = line.ranks.split(', ');
  const places = line.places ?? shownPlaces(lineOf(name)).sort((a, b) => a - b);
  return places.flatMap((position, i) =>
    ranks.map((rankName, r): GrowingPiece => {
      const word = words[i % words.length];
      const rises =
        !line.isMade &&
        !line.isFound &&
        growsBy(growthSteps.up, position) &&
        r + 1 >= (up?.from ?? 1) &&
        (!up?.colour || Math.floor(codeOf(name, r + 1) / 1000) >= up.colour) &&
        r + 1 < ranks.length;
      const [group, group2] = ['equipsetid1', 'equipsetid2'].map((column) =>
        sets.findIndex((set) => (set.column ?? 'equipsetid1') === column && placesOf(set).includes(position)),
      );
      const setOf = (n: number): number => (n < 0 ? 0 : numbersOf(name).set + 100 * n + r + 1);
      return {
        name,
        line,
        position,
        rank: r + 1,
        type: growingType(position, name, r + 1),
        word,
        rankName,
        whose: line.whose?.[Math.floor(i / Math.min(words.length, Math.ceil(places.length / line.whose.length)))],
        next: rises ? growingType(position, name, r + 2) : undefined,
        group,
        set: setOf(group),
        group2,
        set2: setOf(group2),
      };
    }),
  );
});

/** The first piece of a line in one of its ranks. */
export const firstOf = (name: EquipLineName, rank: number): number => growingPieces.find((one) => one.name === name && one.rank === rank)!.type;

/** A piece that stands for a place: one of the middle ranks, or the one that there is; none where the line has nothing yet. */
export function pieceAt(position: number): number | undefined {
  const grown = growingPieces.filter((piece) => piece.position === position);
  if (grown.length) return grown[Math.floor(grown.length / 2)].type;
  for (const { sets = {}, pieces = [] } of listedLines) {
    for (const { first, words, color, rank } of Object.values(sets))
      if (position >= first && position < first + words.split(' ').length) return lineType(position, color, rank);
    for (const { first, color } of pieces) if (first === position) return lineType(first, color);
  }
  return undefined;
}

/** What became of a piece that a line had before it grew: the one of its place and rank. */
export function heirOf(type: number): number | undefined {
  const [position, rank] = [Math.floor((type - 100_000_000) / 100_000), type % 1000];
  const ranks = growingPieces.filter((piece) => piece.position === position);
  return ranks[Math.min(rank, ranks.length) - 1]?.type;
}

/** Values of a rank: most of it in the place's main attribute, or all where only that counts. */
export function worthOf(position: number, rank: number, isMainOnly = false): Record<'atk' | 'def' | 'life', number> {
  const main = EProperty[mainAttribute(position)];
  const share = (key: string, worth: number): number => (key === main ? 3 * worth : isMainOnly ? 0 : worth);
  const worth = 100 * rank * (rank + 1);
  return { atk: share('atk', worth), def: share('def', worth), life: share('life', 10 * worth) };
}
