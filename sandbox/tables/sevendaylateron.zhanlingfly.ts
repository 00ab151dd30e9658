import { PassContent } from '#game/activity/passes';
import { activity } from './sevendaylateron';

/** The product that buys each pass. */
export const passProduct = 861;

export const rows = activity('ZHANLINGFLY', 436, {
  name: 'Chiến Lệnh Diệt Yêu', desc: 'Hạ yêu thú để lên bậc. Mua Chiến Lệnh để nhận thêm một phần quà ở mọi bậc.', contenttype: PassContent.bossPass, contentvalue: 'killed', infotype: 1, infomodel: '',
  condition1: '68', giftcondition: String(passProduct), opentype: 1,
}, [2, 5, 10, 20, 40, 80].map((condition, i) => ({ condition: String(condition), items: `980000715*${10 * (i + 1)}`, items1: `980000761*${5 * (i + 1)},980000930*${i + 1}`, desc: `Hạ ${condition} yêu thú` })));
