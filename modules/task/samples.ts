import { Logics } from '#game/Logics';
import { Option, type Talk, type TalkLine } from '#game/task/NpcLogic';
import { FAR_AWAY } from '#game/task/taskTables';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

const talk: Talk = {
  npc: 201, name: 'Trưởng Lão Mộ Dung', text: 'Chín kẻ ngủ, mỗi kẻ gối đầu lên một nguồn nước. Đừng hỏi tên từng kẻ, ta hay lẫn với tên món ăn.',
  lines: [
    { text: 'Chuông Đi Đâu', task: 4211, option: 4211, sort: 1, status: 0 },
    { text: 'Chín Kẻ Ngủ', task: 4210, option: 4210, sort: 1, status: 2 },
    { text: 'Tạm biệt', task: 0, option: 1, sort: 0, status: 0 },
  ],
};

const line = sample(() => ({ type: 1, task: { id: 4208, type: 1, name: 'Chuông Đi Đâu', desc: 'Hỏi Trưởng Lão về tiếng chuông.', minlev: 1 } }));

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  NPCDialog: sample(() => talk),
  SleeperScene: sample(() => ({ moment: { id: 1, taskid: 4439, said: [[0, 'Ngủ ngon nhé...']] } })),
  MainTaskRender: line,
  BranchTaskRender: line,
};

/** Somebody far away speaks of a task that is still to be done: nobody has to walk there. */
function about(line: TalkLine): Talk {
  Logics.taskLogic.isOver = () => false;
  return { ...talk, npc: FAR_AWAY, lines: [line] };
}

/** How else they may stand. */
export const states: ScreenStates = {
  NPCDialog: {
    'a reward waits': () => about({ text: 'Chín Kẻ Ngủ', task: 4210, option: Option.handIn, sort: 1, status: 2 }),
    'a task to take': () => about({ text: 'Chuông Đi Đâu', task: 4211, option: Option.accept, sort: 1, status: 0 }),
  },
};
