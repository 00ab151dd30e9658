/*
 * Ties each type of ladder to an activity and hands the climbing itself to climb. One set of rules
 * serves all ladder types, so both functions below look up the activity from what they are given.
 */
import { typeOf } from '#game/dungeon/dungeonTables';
import { ladderActivity, ladderTypes } from '#modules/fabaoduplicate/ladders';
import { activities } from '../server/activities';
import { climb } from '../server/climbs';
import type { DungeonRules } from '../server/dungeons';
import type { Feature } from '../server/Feature';

/** Each time its event begins, a ladder begins below. */
const ladder: DungeonRules = climb({
  // Progress lies in the activity's own count for this player, not in a record of this feature.
  kept: (player, type) => activities.counted(player, ladderActivity(type)) as { cleared?: number },
  // undefined lets the player in; the text turns him away while the activity is not running.
  refusal: ({ world }, { id }) => (activities.runs(world, ladderActivity(typeOf(id))) ? undefined : 'Hoạt động đã kết thúc'),
});

/** Ladders of stages. "/event 101000 10" begins the second one for ten minutes. */
export const feature: Feature = {
  functions: {
    FABAO_DUPLICATE: { name: 'Vượt Ải Khéo Léo', place: 'trials', icon: ['dungeon-gate', 'jade'], activitytime: 1 },
    KERUN_DUPLICATE: { name: 'Vượt Ải Khéo Léo II', place: 'trials', icon: ['dungeon-gate', 'blue'], activitytime: 1 },
    ZODIAC_DUPLICATE: { name: 'Vượt Ải Khéo Léo III', place: 'trials', icon: ['dungeon-gate', 'gold'], activitytime: 1 },
  },
  dungeons: Object.fromEntries(Object.values(ladderTypes).map((type) => [type, ladder])),
};
