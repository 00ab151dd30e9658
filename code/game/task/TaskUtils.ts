import { npcs } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import type { Reward } from '#game/items/rewards';
import { PathUtils } from '#game/map/PathUtils';
import type { TaskInfo } from '#game/net/TaskInfo';
import { progressText } from '#game/utils/StringsCommonUtils';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { AutoTransferInfo, TransferTarget } from './AutoTransferInfo';
import { FAR_AWAY, type TaskRow, tasks, TaskState } from './taskTables';

const COLOR_STRING = ['#DED8C7', '#3BDE1B', '#1BA5DE', '#CE4CF5', '#E59507', '#FFFF00'] as const;
/** Label and colour by a task's sort. */
const sorts: Readonly<Record<number, readonly [text: number, color: number]>> = { 1: [0, 4], 2: [1, 1], 3: [2, 3], 5: [5, 3], 7: [7, 3], 10: [8, 3] };
/** These run only while the server is young. */
const youngTasks: readonly number[] = [4539, 4540, 4541];
const YOUNG_DAYS = 13;
const [DONE, OPEN] = ['#6bff1b', '#ff3d3d'];

export const TaskUtils = {
  COLOR_STRING,

  getTaskSortString(sort: number): string {
    const [text, color] = sorts[sort] ?? [];
    if (text === undefined || color === undefined) return '';
    const label = StringTable.TASK_TYPES[text];
    // The main one closes an attribute of the tag that it is put into.
    if (sort === 1) return `'><span style='color:${COLOR_STRING[color]};text-decoration:underline;font-size:20;'>[${label}]</span>`;
    return `<font color='${COLOR_STRING[color]}'>[<b>${label}</b>]</font>`;
  },

  /** What a task brings to the own role. `isPieceFirst`: whoever gives it holds out the piece, and experience and money follow. */
  getTaskAward(taskId: number, isPieceFirst = false): Reward[] {
    const row = tasks.row(taskId);
    if (!row) return [];
    const isFirst = Game.player.profession % 10 === 1;
    const rest = [{ item: ItemResource.SPECIAL_EXP, num: row.prizeexp ?? 0 }, { item: ItemResource.SPECIAL_EMONEY2, num: row.prizeemoney2 ?? 0 }];
    const piece = { item: (isFirst ? row.prizeitem1 : row.prizeitem2) ?? 0, num: (isFirst ? row.prizenum1 : row.prizenum2) ?? 0 };
    return (isPieceFirst ? [piece, ...rest] : [...rest, piece]).filter(({ item, num }) => item > 0 && num > 0);
  },

  /** Leads to the node `range` nodes before an NPC, and there to a talk with it. */
  createNPCTransInfo(npcId: number, range = 4): AutoTransferInfo {
    const row = npcs.row(npcId);
    if (!row) return new AutoTransferInfo();
    const { x, y } = PathUtils.getFaceTowardPoint(row.posx, row.posy, Math.round((row.dir ?? 0) / 45), range);
    return new AutoTransferInfo(x, y, row.mapid, TransferTarget.npc, npcId);
  },

  /** Whether a task is shown on this day of the server. */
  showTime(taskId: number): boolean {
    if (!youngTasks.includes(taskId)) return true;
    const opened = TimeUtils.millSecondByTimeString(String(Common.timMgr.openServerTime).slice(0, 6), 1);
    return Common.timMgr.serverTime <= opened + YOUNG_DAYS * DAY_MS;
  },

  /**
   * What a task asks for and how far it is, "|" between them. Unless `isApart` the count belongs to the first part.
   * `isPlain`: in one colour.
   */
  getTaskString(row: TaskRow, info: TaskInfo | null, isPlain = false, isApart = false, isUnderlined = false): string {
    const taker = info?.state === TaskState.finishable && row.finishnpc !== FAR_AWAY ? npcs.row(row.finishnpc) : undefined;
    const what = taker ? `Đến gặp ${taker.name}` : row.objective || row.desc;
    const shown = isUnderlined ? `<span style='text-decoration:underline'>${what}</span>` : what;
    const count = info && !taker ? countOf(row, info, isPlain) : '';
    return isApart ? `${shown}|${count}` : `${shown}${count && ` ${count}`}|`;
  },
};

/** "(3/10)" for everything that is counted, or the seconds that are left. One alone needs no count. */
function countOf(row: TaskRow, info: TaskInfo, isPlain: boolean): string {
  const counts = ([[row.amount1, info.progress1], [row.amount2, info.progress2], [row.amount3, info.progress3]] as const).filter(([most = 0]) => most > 0);
  if (info.state === TaskState.accepted && info.remain) return isPlain ? `(${info.remain} giây)` : `<font color='${OPEN}'>(${info.remain} giây)</font>`;
  return counts.filter(([most = 0]) => most > 1 || counts.length > 1).map(([most = 0, now]) => {
    const text = `(${progressText(now, most)})`;
    return isPlain ? text : `<font color='${now >= most ? DONE : OPEN}'>${text}</font>`;
  }).join(' ');
}
