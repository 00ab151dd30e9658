/**
 * Numbers that features choose for themselves, where neither the game's server nor its tables have settled them. Every
 * subject has its own, so what is written side by side never meets: `numbers.guild.action + 1`. A new subject takes `ownNumbers`.
 */
const subjects = [
  'unused',
  'localWorld',
  'playTrials',
  'goodsTrials',
  'realm',
  'guild',
  'festivals',
  'divineWeapons',
  'rareBeasts',
  'arenas',
  'bossFamilies',
  'mountainSeaGear',
  'holyBeasts',
  'spirits',
  'rings',
  'towers',
  'daily',
  'auction',
  'recharging',
  'revelation',
  'firstWeek',
  'runes',
  'channels',
  'wheels',
  'fixedHours',
  'wilderness',
  'continents',
  'giftPacks',
  'killPrizes',
  'otherPlayers',
  'season',
  'competition',
  'themedEvents',
  'additions',
  'wholeGame',
] as const;

type Subject = (typeof subjects)[number];

/** The first number of each kind that belongs to a subject, and how many do. */
const kinds = {
  /** Functions: ten thousand, twenty apart, with a family's button of their own. `GameFunNumber` writes them out for the subjects above: 600000, and 10000 for each up to one's own. */
  fun: [600_000, 10_000],
  /** The same within a family that exists, added to its first id: `GameFunNumber.XIANMENG + numbers.guild.member`. */
  member: [5_000, 100],
  /** `MSG_…` */
  command: [1_200, 10],
  /** Generic requests and answers. */
  action: [20_000, 100],
  /** Activities and their content types; an activity's rows are a hundred times as high. */
  activity: [1_000, 100],
  content: [1_000, 100],
  ranking: [1_000, 100],
  /** What is sold for money. */
  product: [1_000, 100],
  /** Gear: a place on somebody. The type of its pieces follows from it. */
  place: [1_000, 40],
  /** All other types of items. */
  item: [981_000_000, 10_000],
  monster: [3_000_000, 10_000],
  map: [50_000, 100],
  /** Whatever else is numbered: tasks, people, sets, kinds of skills, conditions, recipes. */
  other: [15_000, 100],
} as const;

type NumberKind = keyof typeof kinds;

const firsts = (series: number): Readonly<Record<NumberKind, number>> =>
  Object.fromEntries(Object.entries(kinds).map(([kind, [first, size]]) => [kind, first + size * series])) as Record<NumberKind, number>;

export const numbers = Object.fromEntries(subjects.map((subject, i) => [subject, firsts(i + 1)])) as Readonly<
  Record<Subject, Readonly<Record<NumberKind, number>>>
>;

const taken = new Set<number>();
/**
 * Numbers of a subject that no list names: whoever brings it chooses the next free series, and everybody else takes them from him.
 *
 *     export const lanterns = ownNumbers(37);      // lanterns.fun, lanterns.command, lanterns.map
 */
export function ownNumbers(series: number): Readonly<Record<NumberKind, number>> {
  if (series <= subjects.length || taken.has(series)) throw new Error(`Series ${series} has an owner already: the next one may be free`);
  taken.add(series);
  return firsts(series);
}
