import { activityOf } from '#game/activity/activityTables';
import { DAY_MS } from '#game/utils/TimeUtils';
import { bestADay } from '../competition';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { activities, type ActivityRow, type Counted, servedBy } from './activities';
import { countedIn } from './competition';
import { isRival } from './rivals';
import type { World } from './World';

/** Where a player stands in a race, what he has recharged meanwhile, and when that race began. */
export interface Standing {
  from: number;
  place: number;
  recharged?: number;
  /** It is over, and he has had its prize. */
  isPaid?: boolean;
}

/** By activity. Who has not been given the last prize yet keeps his place for it. */
export const standingsOf = (player: SavedPlayer): Record<number, Standing> => memoryOf(player, 'races', () => ({}));

export const races = (world: World): ActivityRow[] => activities.all(world).filter(({ rank }) => rank);

/** When the race that runs now began; 0 when none does. */
export function beginOf(world: World, { id, contenttype }: ActivityRow): number {
  if (!activities.runs(world, activityOf(id))) return 0;
  const { from, to } = activities.window(world, activityOf(id))!;
  const { race } = servedBy(world, contenttype);
  return race && world.nowMs >= race.closesAt(world, to) ? 0 : from;
}

/** What somebody has done in a race by now; those whom nobody plays take part in it. */
export const doneIn = (player: SavedPlayer, race: ActivityRow, world: World): number =>
  countedIn(player, world, activityOf(race.id), bestIn(world, race, race.contentvalue));

function bestIn(world: World, { id }: ActivityRow, what: string | undefined): number {
  const { from, to } = activities.window(world, activityOf(id)) ?? { from: 0, to: 0 };
  return ((to - from) / DAY_MS) * (bestADay[what as Counted] ?? 0);
}

/** Recharged since the race began, in hundredths of a K Xu. */
export function rechargedIn(player: SavedPlayer, race: ActivityRow, world: World): number {
  if (isRival(player)) return countedIn(player, world, activityOf(race.id), bestIn(world, race, 'recharged'));
  const own = standingsOf(player)[activityOf(race.id)];
  return own?.recharged && own.from === beginOf(world, race) ? own.recharged : 0;
}
