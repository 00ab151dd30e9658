import { ACTIVITYID } from '#game/activity/activityKinds';
import { numbers } from '#game/data/numbers';
import { AltarContent } from '#modules/prayeraltar/contents';
import { PyramidContent } from '#modules/pyramidview1/contents';
import { drawKeys } from './itemtype.draws';
import { activity } from './sevendaylateron';

const { incense, candle, sandalwood, pyramid } = drawKeys;

/** The board is asked for and told in a way of its own. */
export const boardAction = 3313;

/** From the foot of the pyramid to its top, where a missing key costs 500 KNB: the last but two and the last are the player's own. */
const layers = [
  '980000715*60,7*5,960000601*50,950001007*1,950001027*1,950001047*1,45*5', '980000715*80,7*10,960000601*60,950001007*1,950001027*1,45*10', '980000761*10,950001008*1,950001028*1,950001048*1,980000930*3',
  '980000761*15,950001009*1,950001029*1,980000930*5', '980000930*8,950001010*1,95001007*3', '970020131*2,970020360*1', '970020460*1',
];
const keys = [1, 2, 2, 2, 3, 3, 4];

export const rows = {
  ...activity('PRAYERALTAR', numbers.wheels.activity + 10, {
    name: 'Cầu Nguyện', infomodel: 'Đài Cầu Nguyện', contenttype: AltarContent.altars, contentvalue: 'drawn', model: '6-15600', opentype: 1, param1: '24,20,12,12,12,10,7,2,1',
    items: '980000715*50,960000601*40,950001007*1,950001027*1,950001047*1,980000761*10,980000930*3,970020131*1,970020360*1',
  }, [{ condition: '0', condition2: String(incense), coupon: '0' }, { condition: '30', condition2: String(candle), coupon: '200', giftcondition: '1' }, { condition: '100', condition2: String(sandalwood), coupon: '300', giftcondition: '2' }]),

  ...activity('ZMKH', ACTIVITYID.PYRAMID1, {
    actionid: boardAction,
    name: 'Kim Tự Tháp', desc: 'Mỗi lượt mở một ô của tầng đang đứng. Trúng ô đầu tiên là lấy hết cả tầng.', contenttype: PyramidContent.board, items: String(pyramid), opentype: 1,
  }, [{ items: layers.join(','), items1: keys.map((cost) => `${pyramid}*${cost}`).join('|') }]),
};
