import { listOf } from '#engine/counts';
import { numbers } from '#game/data/numbers';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';

/**
 * Bounty bosses, by 1000 x floor + place; the row without a place tells the floor. Two make a stage, which `tabindex` counts over
 * all floors; those of the first floor make chapters of three besides. The first row of a stage or chapter tells its prize.
 */
export const offerBosses = table('offerboss', {
  id: num,
  name: maybeText,
  /** The boss's row; of a floor all of them. */
  openvalue: maybeText,
  tabindex: maybeNum,
  items: maybeText,
  /** Rebirths, less two, that do for a stage of the floor in place of its kills. */
  reincarnat: maybeNum,
});
export type OfferRow = RowOf<typeof offerBosses>;

export const floorOf = ({ id }: OfferRow): number => Math.floor(id / 1000);
export const bossOf = ({ openvalue }: OfferRow): number => Number(openvalue);
/** All bosses, in the order of their kill flags. */
export const offered = (): readonly OfferRow[] => offerBosses.rows().filter(({ id }) => id % 1000 > 0);

const CHAPTER = 3;
/** Bosses of a stage, by its number from 1. */
export const stageBosses = (stage: number): readonly OfferRow[] => offered().filter(({ tabindex }) => tabindex === stage);
/** Who stands in no stage counts for his chapter alone. */
export const stagesOf = (rows: readonly OfferRow[]): number[] => [...new Set(rows.flatMap(({ tabindex }) => tabindex || []))];
/** Chapters from the first; the last may have fewer bosses. */
export function chapters(): readonly (readonly OfferRow[])[] {
  const first = offered().filter((row) => floorOf(row) === 1);
  return listOf(Math.ceil(first.length / CHAPTER), (i) => first.slice(CHAPTER * i, CHAPTER * (i + 1)));
}

/** So many levels above the player somebody is still only hard to beat. */
const HARD = 50;
/** 0 he is no danger, 1 he is hard to beat, 2 he is deadly: by his level and the player's. */
export const riskOf = (boss: number, player: number): 0 | 1 | 2 => (player > boss ? 0 : player + HARD > boss ? 1 : 2);

/** Rebirths that do for the kills of a stage. */
export const rebirthsFor = (row: OfferRow): number => (offerBosses.row(1000 * floorOf(row))?.reincarnat ?? 0) + 2;

/** What is asked and claimed: a stage or a chapter, by its number from 1. */
export const OfferAction = { query: numbers.killPrizes.action + 1, claim: numbers.killPrizes.action + 2 } as const;
export const OfferKind = { stage: 1, chapter: 2 } as const;
