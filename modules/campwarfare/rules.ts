import type { PlacePrize } from '#game/arena/ArenaModule';
import { MEDALS } from '#game/arena/bandPrize';
import { maybeNum, num, table, text } from '#game/data/table';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { StringUtils } from '#game/utils/StringUtils';
import { CampWarfareStringTable as T } from './CampWarfareStringTable';

/** The running phases: all fight, a pause for the names of the best, all fight on. */
export const CampState = { first: 2, pause: 3, last: 4 } as const;
const MINUTE = 60_000;
/** So long after the beginning each ends; the last one ends with the event. */
export const phaseEnds: Readonly<Record<number, number | undefined>> = { [CampState.first]: 15 * MINUTE, [CampState.pause]: 15 * MINUTE + 10_000 };

/** What the first three places bring, and in the row behind them what everybody gets who has won points. */
const shanhaiawards = table('shanhaiawards', { id: num, awards: text });
const shanhairules = table('shanhairules', { id: num, type: maybeNum, desc: text });
const EVERYBODY = 4;

const awardsOf = (id: number): readonly Reward[] => rewardsOf(shanhaiawards.row(id)?.awards ?? '');
export const prizesOf = (rank: number): readonly Reward[] => (rank ? [...(rank <= MEDALS ? awardsOf(rank) : []), ...awardsOf(EVERYBODY)] : []);
export const placePrizes = (): PlacePrize[] =>
  shanhaiawards.rows().map(({ id }) => ({ place: id, words: id > MEDALS ? 'Ai có điểm' : '', items: awardsOf(id) }));

/** Headings have no type. */
export const rulesText = (): string => shanhairules.rows().map(({ desc, type }) => (type ? desc : `<font color="#fc9010">${desc}</font>`)).join('<br/>');

/** What stands under the clock: the names of the best, or how soon they come. */
export function announcement(state: number, seconds: number, names: readonly string[]): string {
  const leaders = names.filter(Boolean).join(', ');
  const best = leaders && `${leaders} ${T.announced}`;
  if (state === CampState.pause) return seconds <= 10 ? best : '';
  if (state !== CampState.last) return '';
  const left = seconds % 60;
  if (seconds > 59 && left >= 1 && left <= 5) return StringUtils.format(T.soon, left);
  return left === 0 || left >= 55 ? best : '';
}
