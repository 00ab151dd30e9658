import { activityOf } from '#game/activity/activityTables';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { activities, type ActivityRow } from './activities';
import type { World } from './World';

/** Where a player stands in a race, what he has recharged meanwhile, and when that race began. */
export interface Standing {
  from: number;
  place: number;
  recharged?: number;
}

/** By activity. Who has not been given the last prize yet keeps his place for it. */
export const standingsOf = (player: SavedPlayer): Record<number, Standing> => memoryOf(player, 'races', () => ({}));

export const races = (world: World): ActivityRow[] => activities.all(world).filter(({ rank }) => rank);

/** When the race that runs now began; 0 when none does. */
export const beginOf = (world: World, { id }: ActivityRow): number => (activities.runs(world, activityOf(id)) ? activities.window(world, activityOf(id))!.from : 0);

/** Recharged since the race began, in hundredths of a K Xu. */
export function rechargedIn(player: SavedPlayer, race: ActivityRow, world: World): number {
  const own = standingsOf(player)[activityOf(race.id)];
  return own?.from === beginOf(world, race) ? (own.recharged ?? 0) : 0;
}
