/*
 * Builds the week's celebration, in which tasks feed a picture of nine pieces, beside daily
 * sponsor gifts and a recharge race. Tasks pay in PICTURE_KEY, 26 over all seven, while the
 * conditions of the nine pieces add up to 25, so a change to one list should be weighed against
 * the other. The tasks' button leads to the picture by its number, 498, written inside param1, and
 * must follow if that id changes. The first eight pieces cycle through three small gifts, and the
 * ninth repeats the prize shown on the main row.
 */
import { WeekContent } from '#game/activity/sponsors';
import { TargetContent } from '#game/activity/targets';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { PICTURE_KEY } from '#modules/weekcelebrate/contents';
import { activity, byDay } from './sevendaylateron';

/**
 * The sponsors take their activity id from first, the race its ranking from ranking. Both sponsor
 * rewards get condition1 '203' and the daily limit from the shared map, and only the second sets
 * num, to 2, which matches the two further gifts the text promises.
 */
const { activity: first, ranking } = numbers.festivals;
/** What tasks count, by their type. */
export const Task = { kills: 1, spent: 2, recharged: 3 } as const;

/** What the whole picture brings, with its last piece. */
const picture = '980000930*8,980000761*40,146705000*1,5*500';

/** The celebration of the week: a picture, tasks, sponsors, and who helps most. */
export const rows = {
  ...activity('WEEKCELEBRATE', 498, {
    name: 'Thắp Sáng Tranh Lễ', desc: 'Mỗi mảnh một phần quà. Mảnh cuối mở ra cả bức tranh.', contenttype: WeekContent.picture, items: picture, opentype: 1,
  }, [1, 1, 2, 2, 3, 3, 4, 4, 5].map((condition, i) => ({ condition: String(condition), items: i < 8 ? ['980000715*20', '960000601*30', '980000761*4'][i % 3] : picture }))),

  ...activity('WEEKCELEBRATE', 619, {
    name: 'Việc Trong Tuần', desc: 'Làm xong mỗi việc là có Chìa Khóa Tranh Lễ.', contenttype: WeekContent.tasks, infotype: 1, param1: `button|${GameFunNumber.WEEKCELEBRATE},498|Đến bức tranh`, opentype: 1,
  }, [
    [3, Task.kills, "Hạ yêu thú: <font color='%1'>%2</font>", 1], [15, Task.kills, "Hạ yêu thú: <font color='%1'>%2</font>", 3], [50, Task.kills, "Hạ yêu thú: <font color='%1'>%2</font>", 6],
    [100, Task.spent, "Tiêu KNB: <font color='%1'>%2</font>", 2], [500, Task.spent, "Tiêu KNB: <font color='%1'>%2</font>", 5], [5, Task.recharged, "Trợ Lực: <font color='%1'>%2K Xu</font>", 3], [30, Task.recharged, "Trợ Lực: <font color='%1'>%2K Xu</font>", 6],
  ].map(([condition, condition1, desc, keys]) => ({ condition: String(condition), condition1: String(condition1), desc: String(desc), conditionInfoModel: 'Đã làm: %1', items: `${PICTURE_KEY}*${keys},980000715*10` }))),

  ...activity('WEEKCELEBRATE', first + 1, {
    name: 'Kim Chủ Trợ Lực', contenttype: WeekContent.sponsors, infotype: 2, timetype: 1, limittype: byDay, opentype: 1,
    desc: 'Quy Tắc Hoạt Động: Hôm nay có Kim Chủ Trợ Lực vượt 500K Xu, toàn server người chơi đạt Cảnh Giới Đại Đấu Sư trở lên đều được nhận quà! Sau khi nhận quà, tiếp tục Trợ Lực 50K Xu sẽ nhận thêm 2 lượt!',
  }, [{ condition: '500', items: '5*88,980000761*5' }, { condition: '50', items: '5*188,980000761*10', num: 2 }].map((row) => ({ ...row, condition1: '203', limittype: byDay }))),

  ...activity('WEEKCELEBRATE', 499, { name: 'BXH Trợ Lực', contenttype: TargetContent.race, contentvalue: 'recharged', rank: ranking + 1, opentype: 1 }, [
    ['1', '100', '980000930*12,980000761*60'], ['2-3', '50', '980000930*8,980000761*40'], ['4-10', '10', '980000930*3,980000761*15'],
  ].map(([condition, condition1, items]) => ({ condition, condition1, items }))),
};
