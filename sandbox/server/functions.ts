import { functionId, type FunctionKey } from '#game/data/GameFunNumber';
import type { taskInfo } from '#game/net/TaskRecords';
import type { ValueOf } from '#game/net/record';
import { STARS_OF_A_REBIRTH } from '#game/player/rebirths';
import { TaskState } from '#game/task/taskTables';
import { functionRows, type FunctionRow } from '../tables/distribute';
import type { Tables } from '../tables/Tables';
import type { Feature } from './Feature';
import { levelsOf } from './levels';
import type { Player } from './Player';

const byLevel = 1;
const byRealm = 2;
const byRebirth = 3;
const byTask = 6;

export type TaskInfo = ValueOf<typeof taskInfo>;

/** How far the player is with each task that he has had. */
export const tasksOf = (player: Player): Record<number, TaskInfo> => player.memory('tasks', () => ({}));

/** Why a function is still closed to the player. */
export function closedReason(player: Player, id: number): string | undefined {
  const row = player.world.rows<FunctionRow>('distribute')[id];
  const isClosed =
    row?.opentype === byLevel ? player.level < row.openparam : row?.opentype === byTask && tasksOf(player)[row.openparam]?.state !== TaskState.complete;
  return isClosed ? row.error : undefined;
}

/** Whether a function is open to the player, also by his realm and rebirths. */
export function isOpenFor(player: Player, key: FunctionKey): boolean {
  const id = functionId(key);
  const { opentype = 0, openparam = 0 } = player.world.rows<FunctionRow>('distribute')[id] ?? {};
  const { realm, rebirth } = levelsOf(player.saved);
  return (
    (opentype === byRealm ? realm >= openparam : opentype === byRebirth ? rebirth >= STARS_OF_A_REBIRTH * openparam : true) &&
    closedReason(player, id) === undefined
  );
}

/** Whether the player has a use for what a feature lays among the spoils. */
export function hasUseFor(player: Player, { functions = {}, spoilsOf }: Feature): boolean {
  const keys = spoilsOf ? [spoilsOf] : (Object.keys(functions) as FunctionKey[]);
  return !keys.length || keys.some((key) => isOpenFor(player, key));
}

/** Tells the tables which functions the features bring. */
export function openFunctions(tables: Tables, features: readonly Feature[]): void {
  for (const { functions = {} } of features) tables.add('distribute', functionRows(functions));
}
