import { ACTIVITYID } from '#game/activity/activityKinds';
import { numbers } from '#game/data/numbers';
import { AltarContent } from '#modules/prayeraltar/contents';
import { PyramidContent } from '#modules/pyramidview1/contents';
import { drawKeys } from './itemtype.draws';
import { activity } from './sevendaylateron';

const { incense, candle, sandalwood, pyramid } = drawKeys;

/** The board is asked for and told in a way of its own. */
export const boardAction = 3313;

/** From the foot of the pyramid to its top: the last but two and the last are the player's own. */
const layers = [
  '980000715*10,7*5,960000601*10,950001004*1,950001024*1,950001044*1,45*5', '980000715*20,7*10,960000601*20,950001005*1,950001025*1,45*10', '980000761*5,950001006*1,950001026*1,950001046*1,980000930*1',
  '980000761*10,950001007*1,950001027*1,980000930*2', '980000930*5,950001009*1,95001007*3', '970020131*2,970020360*1', '970020460*1',
];

export const rows = {
  ...activity('PRAYERALTAR', numbers.wheels.activity + 10, {
    name: 'Cầu Nguyện', infomodel: 'Đài Cầu Nguyện', contenttype: AltarContent.altars, contentvalue: 'drawn', model: '6-15600', opentype: 1, param1: '24,20,12,12,12,10,7,2,1',
    items: '980000715*20,960000601*20,950001006*1,950001026*1,950001046*1,980000761*5,980000930*1,970020131*1,970020360*1',
  }, [{ condition: '0', condition2: String(incense), coupon: '0' }, { condition: '30', condition2: String(candle), coupon: '200', giftcondition: '1' }, { condition: '100', condition2: String(sandalwood), coupon: '500', giftcondition: '2' }]),

  ...activity('ZMKH', ACTIVITYID.PYRAMID1, {
    actionid: boardAction,
    name: 'Kim Tự Tháp', desc: 'Mỗi lượt mở một ô của tầng đang đứng. Trúng ô đầu tiên là lấy hết cả tầng.', contenttype: PyramidContent.board, items: String(pyramid), opentype: 1,
  }, [{ items: layers.join(','), items1: [1, 2, 3, 5, 8, 12, 20].map((cost) => `${pyramid}*${cost}`).join('|') }]),
};
