import { FestivalContent } from '#game/activity/festivals';
import { activity } from './sevendaylateron';

const colored = (words: string | number): string => `<font color='%1'>${words}</font>`;
/** Where nobody has been yet, players read what stands as its condition. */
const tier = (count: number) => ({ limitvalue: count, condition: 'Chưa ai đạt', conditionInfoModel: 'Người đầu tiên: %1' });

/** The celebration of the server. The rows of all three stand with the first. */
export const rows = {
  ...activity('ZMKH', 628, { name: 'Quà Khai Hội', desc: 'Một người làm được, cả máy chủ có quà.', contenttype: FestivalContent.celebration, infotype: 1, opentype: 1 }, [
    ...[1, 2, 3].map((condition) => ({ condition: String(condition), items: `980000715*${10 * condition},980000761*${condition}`, desc: `Đăng nhập ngày ${colored('%2')}` })),
    ...[1, 5, 10, 30, 50, 100, 300, 500].map((count, i) => ({ ...tier(count), items: `980000761*${2 + i},980000715*${10 + 5 * i}`, desc: `Trợ lực ${colored(count)}K Xu` })),
    ...[1, 10, 30, 60, 100].map((count, i) => ({ ...tier(count), items: `980000930*${1 + i},960000601*${20 + 10 * i}`, desc: `Tầm bảo ${colored(count)} lần` })),
  ]),
  ...activity('ZMKH', 629, { contenttype: FestivalContent.celebration, opentype: 1 }, []),
  ...activity('ZMKH', 630, { contenttype: FestivalContent.celebration, opentype: 1 }, []),
};
