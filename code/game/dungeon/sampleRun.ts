import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { duplicates, GROUPS, stepId } from './dungeonTables';

/** For tests and pages of samples: the player fights in a stage, some of whose monsters have fallen. */
export function sampleRun(type: number, stage: number, secondsLeft = 95): void {
  const row = duplicates.row(stepId(type, stage));
  const kills = GROUPS.map((n) => Math.floor((row?.[`monstertypenum${n}`] ?? 0) / 2));
  const run = { id: row?.id, row, mapId: row?.mapid, status: 1, kills, endsAtMs: Common.timMgr.serverTime + 1000 * secondsLeft, isOver: false, isWon: false };
  Reflect.set(Logics.commonduplicateLogic, 'run', run);
}
