import { functionId, type FunctionKey } from '#game/data/GameFunNumber';
import type { dailyRows } from '#modules/huoyue/activities';
import type { FunctionRow } from '../tables/distribute';
import type { RowFor, Tables } from '../tables/Tables';
import type { Feature } from './Feature';
import type { Player } from './Player';
import type { World } from './World';

export type DailyRow = RowFor<typeof dailyRows>;

/** Something to do each day. Where nothing else is said it has the name of its function and leads there. */
interface DailyTask extends Partial<DailyRow> {
  /** The activeness that each time brings. */
  exp: number;
  /** Times a day that count. */
  times: number;
  /** How often the player has done it today, as the feature keeps it. */
  done(player: Player): number;
  /** Whether it brings him activeness; without it it always does. */
  counts?(player: Player): boolean;
}
export type DailyTasks = Partial<Record<FunctionKey, DailyTask>>;

/** Lists what the features bring for the page of the day's activities. */
export function listDaily(tables: Tables, features: readonly Feature[]): void {
  const functions = tables.get<FunctionRow>('distribute')!;
  const rows = tables.get<DailyRow>('activetasks')!;
  for (const { daily = {} } of features) {
    for (const [name, { done: _, counts: __, ...task }] of entries(daily)) {
      const id = functionId(name);
      rows[task.id ?? id] = { id, name: functions[id].name, icon: id, linktype: String(id), ...task };
    }
  }
}

const entries = (daily: DailyTasks) => Object.entries(daily) as [FunctionKey, DailyTask][];
const tasksOf = (world: World) =>
  world.shared('daily tasks', () => world.features.flatMap(({ daily = {} }) => entries(daily).map(([name, task]) => ({ id: functionId(name), ...task }))));

/** How often the player has done each activity today; more than counts is not told. */
export const doneToday = (player: Player): { id: number; times: number; points: number }[] =>
  tasksOf(player.world).map(({ id, exp, times: most, done, counts }) => {
    const times = Math.min(most, done(player));
    return { id, times, points: counts?.(player) === false ? 0 : exp * times };
  });

export const activenessOf = (player: Player): number => doneToday(player).reduce((sum, { points }) => sum + points, 0);
