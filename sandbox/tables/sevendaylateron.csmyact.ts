/*
 * Sets up four CSMYACT activities: kills counted by day, a sign-in of three days, goals with three
 * gifts each, and a race by kills that pays ranks 1 to 10. All of them have opentype 1, and
 * activity() joins each header with its rows.
 */
import { OfferContent } from '#game/activity/offers';
import { TargetContent } from '#game/activity/targets';
import { numbers } from '#game/data/numbers';
import { CsmyContent } from '#modules/csmyact/contents';
import { activity, byDay } from './sevendaylateron';

/**
 * The divinity festival takes first + 20 and first + 21 from the same base, so offsets are chosen
 * apart: 60 to 62 here.
 */
const { activity: first, ranking } = numbers.festivals;
/**
 * Place matters as much as the number. param1 runs 5, 10, 15, then 15 again at i = 3 and on to 40,
 * and the first seven goals count by day while 50 and 100 do not. The fourth goal (i = 3) gives
 * 20, 20 and 4 of its three items.
 */
const draws = [1, 5, 10, 10, 20, 20, 30, 50, 100];

/** The days against the demons. */
export const rows = {
  ...activity('CSMYACT', 710, {
    name: 'Trừ Ma Vệ Đạo', desc: 'Ngày nào ma khí cũng tràn về. Hạ yêu thú trước khi nó lan rộng.', contenttype: 1, contentvalue: 'killed', limittype: byDay, infotype: 1, infomodel: 'Đã hạ: %1', progress: 1, opentype: 1,
  }, [
    { condition: '3', items: '980000715*5', limittype: byDay, desc: 'Hạ 3 yêu thú' }, { condition: '10', items: '980000761*2', limittype: byDay, desc: 'Hạ 10 yêu thú' },
  ]),
  ...activity('CSMYACT', first + 60, { name: 'Điểm Danh Đổi Màu', desc: 'Mỗi ngày ghé qua, cây đổi một màu. Đủ ba ngày có quà lớn.', contenttype: CsmyContent.signIn, items: '980000930*10', opentype: 1 }, (
    ['980000715*20,960000601*20', '980000761*6', '980000930*2,980000299*2'].map((items, i) => ({ items, desc: `Ngày ${i + 1}` }))
  )),
  ...activity('CSMYACT', first + 61, { name: 'Mục Tiêu Vệ Đạo', desc: 'Tầm bảo, diệt yêu, trợ lực đều được tính.', contenttype: OfferContent.goals, infotype: 1, opentype: 1 }, draws.map((condition, i) => ({
    condition: String(condition), param1: String(i < 3 ? 5 * (i + 1) : 5 * i), items: `980000715*${5 * (i + 1)}`, items1: `960000601*${5 * (i + 1)}`, items2: `980000761*${i + 1}`, ...(i < 7 && { limittype: byDay }),
  }))),
  ...activity('CSMYACT', first + 62, { name: 'BXH Vệ Đạo', contenttype: TargetContent.race, contentvalue: 'killed', rank: ranking + 3, opentype: 1 }, [
    ['1', '10', '980000930*10,980000761*50'], ['2', '5', '980000930*7,980000761*35'], ['3', '3', '980000930*5,980000761*25'], ['4-10', '1', '980000930*3,980000761*15'],
  ].map(([condition, condition1, items]) => ({ condition, condition1, items }))),
};
