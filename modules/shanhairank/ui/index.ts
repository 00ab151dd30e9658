/*
 * Sets up the season's ranking as data, which the inherited view draws. The prizes shown are those
 * of the running month.
 */
import { monthAt } from '#game/activity/mountainSeaSeason';
import { Common } from '#game/Common';
import type { Ranking } from '#game/rank/RankList';
import { RankView } from '#game/ui/rank/RankView';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { PLACES, prizesFor, SEASON_RANKING } from '../prizes';

const LEFT = 'Còn: %1 cho Mùa Giải này';
/**
 * Worked out at each call from the server's clock and zone, so prizes and countdown change with
 * the month while the view stays the same.
 */
const month = () => monthAt(Common.timMgr.serverTime, Common.timMgr.serverTimeZone);

/** Who has the most stars of the season, and what the first hundred places bring at its end. */
export class ShanhaiRankView extends RankView {
  override data: Ranking = {
    type: SEASON_RANKING,
    crossKind: 2,
    opensAt: 3,
    size: 4,
    most: PLACES,
    hasFree: true,
    hidesServers: true,
    desc: '%1Cấp',
    prizes: (place) => prizesFor(place, month().number),
    // The difference is in milliseconds, `timeLeft` is given seconds.
    time: () => StringUtils.format(LEFT, TimeUtils.timeLeft((month().endTime - Common.timMgr.serverTime) / 1000)),
  };
}
