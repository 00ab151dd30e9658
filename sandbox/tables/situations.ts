import type { situations } from '#game/task/SituationsLogic';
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
  moment(4232, 0, 2, '"À, tiếng này... Kẻ vẫn thì thầm với ngươi là ta, dưới làn nước đen đây... Cảm ơn ngươi. Ta ngủ nhé..."'),
  moment(4407, 0, 3, 'Chiều ấy, chuông Côn Lôn ngân thêm một tiếng. Tiếng thứ sáu.'),
];

export const rows: Rows<Moment> = Object.fromEntries(list.map((row) => [row.id, row]));

function moment(taskid: number, step: number, status: number, talk1: string): Moment {
  return { id: 10_000 * taskid + 100 * step + status, taskid, step, status, talk1 };
}
