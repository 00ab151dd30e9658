/*
 * Asks the map logic which season map the player is on, and turns the board's season flags into
 * the effect for it.
 */
import type { CommonBoard } from '#game/data/CommonBoard';
import { Logics } from '#game/Logics';

/** The look that each holy land's season shows. */
const seasonOfHolyLand = [0, 1, 2, 4, 3];

export function isSeasonsLand(): boolean {
  const { mapLogic } = Logics;
  return mapLogic.isFourseasonComBossMap() || mapLogic.isFourseasonSpeBossMap() || mapLogic.isFourseasonBloodBossMap();
}

/** Shows the season over its islands. */
export function showSeason({ fourSeasonIndex, fourseasonEffectId, holyLandOpenIndex }: CommonBoard): void {
  if (!fourSeasonIndex.length) return;
  // The last true flag decides: [true, true, false, false] gives 1 + 1 = 2, and no true flag gives
  // 0.
  const season = fourSeasonIndex.lastIndexOf(true) + 1;
  const effect = fourseasonEffectId[season];
  if (!effect) return;
  const { effectLogic, mapLogic } = Logics;
  if (mapLogic.isFourseasonComBossMap() && holyLandOpenIndex) {
    // Here the opened land picks the season instead of the flags: index 3 gives 4.
    const land = seasonOfHolyLand[holyLandOpenIndex];
    effectLogic.fourseasonEffect(true, fourseasonEffectId[land], land);
  } else effectLogic.fourseasonEffect(mapLogic.isFourseasonSpeBossMap() || mapLogic.isFourseasonBloodBossMap(), effect, season);
}
