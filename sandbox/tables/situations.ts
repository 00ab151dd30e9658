/*
 * Builds what is told at points of tasks, keyed by ids that two helpers work out from the task
 * number. One makes a row with a single line in talk1, the other a row with a sleeper and several
 * numbered lines in said. Both are function declarations, so the list can call them before they
 * appear.
 */
import type { situations } from '#game/task/SituationsLogic';
import { lords } from './monstertype.sleepers';
import type { RowFor, Rows } from './Tables';

type Moment = RowFor<typeof situations>;

/** What is told at points of the tasks: at a count and state of one, 0 for any count. */
const list: readonly Moment[] = [
  moment(4203, 1, 1, 'Dưới đáy giếng có ai vừa thở dài, chậm và rất sâu.'),
  moment(4209, 0, 2, 'Từng nét chữ trên bia sáng lên, như có người đang tập đọc trong mơ.'),
  moment(4216, 0, 1, 'Một giọng nói vọng lên từ lòng đất, ngái ngủ: "Này... người không nằm mơ..."'),
  moment(4216, 0, 3, 'Giọng nói nhỏ dần: "Ngươi tốt bụng thật... trong thành có còn... cháo không..."'),
  moment(4220, 0, 2, 'Khói hương bò sát mặt cỏ. Lũ sói nằm xuống trước, rồi tới gió.'),
  moment(4223, 0, 3, 'Quả chuông ngân thử một tiếng. Cả Côn Lôn Thành ngừng tay, không ai nhớ mình đang làm gì.'),
  moment(4407, 0, 3, 'Chiều ấy, chuông Côn Lôn ngân thêm một tiếng. Tiếng thứ sáu.'),
  sleeps(4232, 20_010, [302, 'Ba chậm... hai mau... Nó nghe thấy kìa!'], [0, 'À, tiếng này... Kẻ vẫn thì thầm với ngươi là ta đây. Cảm ơn ngươi. Ta ngủ nhé...']),
  sleeps(4439, 20_019, [208, 'Ngủ ngon nhé, bé con.'], [205, 'Ngủ ngon nhé!'], [201, 'Ngủ ngon nhé. Lão phu nói thật lòng đấy.'], [0, 'Ngươi cũng... ngủ ngon nhé...']),
  sleeps(4452, lords[1].id, [201, 'Nói to lên! Nó ngủ say lắm!'], [205, 'Tổ không cháy đâu! Con canh cho!'], [404, 'Cháo nguội rồi, không hành. Ăn đi con.'], [0, 'Ợ... Không cháy à... Vậy ta ngủ tiếp...']),
  sleeps(4461, lords[2].id, [202, 'Kéo góc bên kia! Lụa thật cả đấy!'], [205, 'Góc này là chăn của con. Ấm lắm.'], [0, 'Ấm thật... Đừng ai kéo nhé...']),
  sleeps(4469, lords[3].id, [401, 'Theo ánh đèn! Tới giường rồi!'], [208, 'Rau muống hai đồng, rau cải ba đồng...'], [0, 'Rau cải... lại lên giá à... Thôi, ngủ...']),
];

/**
 * Ids must differ: a later row with the same id would silently replace the earlier one.
 */
export const rows: Rows<Moment> = Object.fromEntries(list.map((row) => [row.id, row]));

/** One of the nine falls asleep when the task is done. The last words are his own. */
function sleeps(taskid: number, sleeper: number, ...said: NonNullable<Moment['said']>): Moment {
  // Task 4232 gives 42,320,002, the same id as a moment of that task at step 0 and status 2, so a
  // task cannot have both.
  return { id: 10_000 * taskid + 2, taskid, status: 2, sleeper, said };
}

/**
 * Step 1 and status 1 of task 4203 give 42,030,101. Step and status must each stay below 100, or
 * ids run into those of another step or task.
 */
function moment(taskid: number, step: number, status: number, talk1: string): Moment {
  return { id: 10_000 * taskid + 100 * step + status, taskid, step, status, talk1 };
}
