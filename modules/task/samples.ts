/*
 * Supplies the task screens with made-up data, and with functions that bring the player's state to
 * what a screen needs. The samples are what a screen is opened with; the states are further
 * situations by screen and description, which either change Logics or return other data. Tests
 * open their talks and lines with the same samples, so a change here reaches them too.
 */
import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Option, type Talk, type TalkLine } from '#game/task/NpcLogic';
import { TaskInfo } from '#game/net/TaskInfo';
import { realmTasks } from '#game/task/realmTasks';
import { FAR_AWAY, type TaskRow, tasks, TaskSort, TaskState } from '#game/task/taskTables';
import { samplePublished } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import type { LevelHint } from './levelHints';

/**
 * The favour that can be handed in stands second on purpose: a test expects the answer 4210
 * although 4211 comes first.
 */
const talk: Talk = {
  npc: 201, name: 'Trưởng Lão Mộ Dung', text: 'Chín kẻ ngủ, mỗi kẻ gối đầu lên một nguồn nước. Đừng hỏi tên từng kẻ, ta hay lẫn với tên món ăn.',
  lines: [
    { text: 'Chuông Đi Đâu', task: 4211, option: 4211, sort: 1, status: 0 },
    { text: 'Chín Kẻ Ngủ', task: 4210, option: 4210, sort: 1, status: 2 },
    { text: 'Tạm biệt', task: 0, option: 1, sort: 0, status: 0 },
  ],
};

const line = sample(() => ({ type: 1, task: { id: 4208, type: 1, name: 'Chuông Đi Đâu', desc: 'Hỏi Trưởng Lão về tiếng chuông.', minlev: 1 } }));

const FOXES = 4204;
/**
 * Neither has a known gain, so exp is 0 and no share of a level can be told.
 */
const hints: readonly LevelHint[] = [{ desc: 'Săn BOSS', exp: 0, go() {} }, { desc: 'Đi diệt quái', exp: 0, go() {} }];

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  NPCDialog: sample(() => talk),
  SleeperScene: sample(() => ({ moment: { id: 1, taskid: 4439, said: [[0, 'Ngủ ngon nhé...']] } })),
  // The player has to grow first.
  MainTaskRender: sample(() => ({ type: 1, task: { ...tasks.row(FOXES), minlev: 9999 } })),
  BranchTaskRender: line,
  FeatureTaskRender: sample(() => ({ name: 'Tìm Bảo', content: 'Đào ở Thanh Vân Dã', progress: '3/7', click() {} })),
  OtherTipsTaskChildRender: sample(() => ({ data: { kind: 6, url: 'Hồ Sương Muối', count: 0, funID: 0 } })),
  DaramTaskListRender: sample(() => ({ id: 1, txt: 'Uống Kinh Nghiệm Đan' })),
  MainUpLevRender: sample(() => ({ data: hints[0] })),
  MainUpLevDialog: sample(() => hints),
};

/** Somebody far away speaks of a task that is still to be done: nobody has to walk there. */
function about(line: TalkLine): Talk {
  // This replaces the method on the shared logic, so from here on no talk counts as over.
  Logics.taskLogic.isOver = () => false;
  return { ...talk, npc: FAR_AWAY, lines: [line] };
}

/** The player has taken what these of the realm's tasks bring; of his power it is told how much that asked for then. */
const claimed = (moxiuMask: number) => (): void => {
  // A slot without a task is dropped, and a realm without tasks gives an empty list.
  const demands = (realmTasks() ?? []).flatMap((task) => (task ? [[task.condition, { share: 1, claimedAt: 210_000 }]] : []));
  // Bit i of the mask stands for slot i + 1: 0b010 means that the second reward was taken.
  samplePublished({ moxiuMask, realmDemands: Object.fromEntries(demands) });
};

/** How else they may stand. */
export const states: ScreenStates = {
  RealmtaskView: { 'all that the realm asks for is done': claimed(0b1111), 'one is taken': claimed(0b010) },
  TaskPanel: {
    'he hunts foxes, and people ask for more': () => {
      // The branch tasks are used by their place in the table, so it needs at least three of them
      // and one that asks for more than one of something.
      const branches = tasks.rows().filter(({ sort }) => sort === TaskSort.branch);
      const [old, new1, new2] = branches;
      // It is searched from the end, to have one whose count can be under way with 4 done.
      const favour = branches.findLast(({ amount1 = 0 }) => amount1 > 1)!;
      const underWay = [{ id: FOXES, progress1: 3 }, { id: favour.id, progress1: 4 }].map((info) => new TaskInfo({ ...info, state: TaskState.accepted }));
      const infos = Object.fromEntries(underWay.map((info) => [info.id, info]));
      // With the player's own level as the least level, the row is just within his reach.
      const near = (row: TaskRow): TaskRow => ({ ...row, minlev: Game.player.level });
      // The three differ in level: one keeps its own, one is just reached and one stays far out of
      // reach.
      const availableTasks = { [old.id]: old, [new1.id]: near(new1), [new2.id]: { ...new2, minlev: 9999 } };
      assign(Logics.taskLogic, { currentTasks: infos, trackTasks: infos, availableTasks });
    },
  },
  DaramTaskPanel: {
    'there are ways that help': () => void assign(Logics.taskLogic, { currentMainTask: { ...tasks.row(FOXES)!, upway: '1|2|3' } }),
  },
  SituationAsidePanel: { 'the story goes on': () => ({ text: 'Chuông ngân một tiếng, rồi thôi.' }) },
  NPCDialog: {
    'a reward waits': () => about({ text: 'Chín Kẻ Ngủ', task: 4210, option: Option.handIn, sort: 1, status: 2 }),
    'a task to take': () => about({ text: 'Chuông Đi Đâu', task: 4211, option: Option.accept, sort: 1, status: 0 }),
  },
};
