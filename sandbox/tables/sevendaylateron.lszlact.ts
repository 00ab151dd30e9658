import { FestivalContent } from '#game/activity/festivals';
import { HourContent } from '#game/activity/hours';
import { TargetContent } from '#game/activity/targets';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { activity } from './sevendaylateron';

const byDay = '1';

/** The treasure days: digging, red packets, signing in, investing. */
export const rows = {
  ...activity('LSZLACT', 655, {
    name: 'Đào Kho Báu', desc: 'Chín ô, mỗi ô một món. Càng đào về sau càng tốn bản đồ. Hạ yêu thú là có.', contenttype: FestivalContent.board, contentvalue: 'recharged', infotype: 1, infomodel: 'Đã đào hết: %1 bảng', opentype: 1,
  }, [{ condition: '0,10,30,60', items: '980000715*30,980000761*5,960000601*30,980000930*2,950001005*1,950001025*1,950001045*1,95001005*1,97000003*2' }]),
  ...activity('LSZLACT', 656, {
    name: 'Lì Xì Theo Giờ', desc: 'Mỗi bao mở trong bốn giờ, quá giờ là lỡ. Qua nửa đêm lại có bao mới.', contenttype: HourContent.packets, infotype: 1, opentype: 1,
  }, [0, 8, 12, 16, 20].map((hour, i) => ({ condition: String(hour), items: `5*${20 * (i + 1)},980000715*10`, limittype: byDay, desc: `Mở từ ${hour}:00 đến ${hour + 4}:00` }))),
  ...activity('LSZLACT', 657, {
    name: 'Săn Bản Đồ', desc: 'Hạ yêu thú mỗi ngày để lấy bản đồ.', contenttype: 1, contentvalue: 'killed', infotype: 1, infomodel: 'Đã hạ: %1', limittype: byDay, opentype: 1,
    param1: `button|${GameFunNumber.LSZLACT},655|Đào kho báu`,
  }, [3, 10, 30, 80].map((condition, i) => ({ condition: String(condition), items: `990000300*${[1, 3, 8, 20][i]}`, limittype: byDay, desc: `Hạ ${condition} yêu thú hôm nay` }))),
  ...activity('LSZLACT', 658, {
    name: 'Đầu Tư Bảy Ngày', desc: 'Đầu tư một lần, mỗi ngày nhận một phần.', contenttype: TargetContent.invest, contentvalue: 'recharged', infotype: 2, infomodel: 'Đã nạp: %1 KNB', param1: '600', opentype: 1,
  }, Array.from({ length: 7 }, (_, i) => ({ condition: String(i + 1), items: `5*${100 * (i + 1)},980000761*${i + 1}`, desc: `Ngày thứ ${i + 1}` }))),
};
