import { maybeNum, maybeText, num, table, text } from '#game/data/table';
import { digits, StringsCommonUtils } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import type { Ranking } from './RankList';

export const RankStringTable = {
  noRank: '',
  notRanked: 'Chưa vào BXH',
  myRank: 'Hạng của tôi: %1',
  RANK_NO_PLAYER_STRING: 'Chưa có ai',
  /** A place that nobody reaches, though others stand behind it. */
  FREE: 'Trống',
} as const;

/** The rankings of the server, by type. */
export const rankings = table('rank', {
  id: num,
  name: maybeText,
  sort: num,
  /** The function that shows it; 0 or nothing: always. */
  funid: maybeNum,
  /** Kind of its page. */
  contentype: num,
  /** What a score is, with "%1" in its place. */
  desc: text,
});

/** Its scores are told in tenths. */
const TENTHS = 103;
const HUNDRED_MILLION = 1e8;
const SHORT_FROM = 1e5;

/** A score as a list shows it. */
export function scoreText(type: number, score: number, desc: Ranking['desc'] = rankings.row(type)?.desc ?? ''): string {
  if (typeof desc === 'function') return desc(score);
  const value = type === TENTHS ? Math.floor(score / 10) : score;
  return StringUtils.format(desc, value < SHORT_FROM ? digits(value) : StringsCommonUtils.digitToReferedMeasurement(value, HUNDRED_MILLION, 1));
}
