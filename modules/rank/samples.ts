/*
 * Prepares the data behind the rank screens and gives each screen its named states. A state is a
 * function that first fills the shared logics with a player and then returns what the screen opens
 * with, be it an id or an object with `data`. The states of another player also replace three
 * getters of the profile logic, and the replacement stays in place until something sets those
 * getters again, so the state run last decides what they tell.
 */
import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import { gradeRanking } from '#game/looks/grades';
import { samplePlayer, theirGear } from '#game/player/samplePlayer';
import { otherLooks } from '#game/net/OtherRecords';
import { sampleRanking } from '#game/rank/sampleRanking';
import type { ScreenStates } from '#game/ui/screenSamples';

const ofHim = { 'he has come far': samplePlayer };
const ranked = (type: number) => ({
  'people stand there': () => {
    samplePlayer();
    sampleRanking();
    return { data: { type } };
  },
});

/**
 * Treasure and wings share the number 3 but are looked up apart: the one keys the treasures, the
 * other the looks.
 */
const [TREASURE, BEAST, WINGS] = [3, 102, 3];
/** Another player has come far too, with other companions and looks. */
function sampleOther(hasTreasure = true, hasBeast = hasTreasure): number {
  const owner = samplePlayer();
  const treasure = { type: TREASURE, step: 4, star: 6, skillLevels: [1] };
  assign(Logics.profileLogic, {
    // Nothing owned is told as type 0 with an empty `info`. `sampleOther(false)` leaves out the
    // beast as well, since `hasBeast` follows `hasTreasure`; `sampleOther(false, true)` keeps it
    // alone.
    getOtherTreasures: () => ({ unRealType: hasTreasure ? TREASURE : 0, step: 4, pelletnum: 9, info: hasTreasure ? { [TREASURE]: treasure } : {} }),
    // As many stars as one of its levels has.
    getOtherBeasts: () => ({
      unRealType: hasBeast ? BEAST : 0,
      usPelletNum: 2,
      kerunPower: 700,
      info: hasBeast ? { [BEAST]: { star: 20, degree: 2, skilllev: 3 } } : {},
    }),
    // Wings are told of whatever the two flags say.
    getotherPlayerSkin: () => ({
      [WINGS]: otherLooks.make({ playerId: owner, kind: WINGS, usStar: 28, usPellet1: 3, usPellet2: 11, looks: [{ type: 301, star: 1 }] }),
    }),
  });
  return owner;
}
const another = { 'he goes with something else': () => ({ data: { owner: sampleOther(), kind: WINGS } }) };

/** How else its screens may stand. */
export const states: ScreenStates = {
  RankProfileDialog: ofHim, RankSkinDialog: ofHim,
  RankMiFaDialog: { ...ofHim, 'nothing goes with him': () => sampleOther(false), 'a beast alone goes with him': () => sampleOther(false, true) },
  RankProfilePropertyView: { 'he has come far': () => ({ data: samplePlayer() }) },
  RankFabaoView: { ...theirGear, ...another }, RankKerunView: { ...theirGear, ...another }, RankWaiGuanUpView: { ...theirGear, ...another },
  RankBaseView: ranked(101), RankDemonSoulView: ranked(104), RankWaiGuanEquipView: ranked(gradeRanking(1)),
};
