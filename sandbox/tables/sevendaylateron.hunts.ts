import { HuntContent } from '#game/activity/hunts';
import { WheelContent } from '#game/activity/wheels';
import { activity } from './sevendaylateron';

const key = '97000003';
const chances = { items: '960000601*20,980000715*20,950001005*1,950001025*1,950001045*1,980000761*5,95001005*1,95004002*1,970020261*1', condition2: '24,22,13,13,13,9,4,1.7,0.3' };

/** Draws of the tree-planting days: one gives into the pack, one fills a store, and a wheel costs more each time. */
export const rows = {
  ...activity('TREEPLANTDAY', 308, { name: 'Tầm Bảo Vườn Tiên', desc: 'Đào dưới gốc cây tiên, quà vào thẳng ba lô.', contenttype: HuntContent.tree, items: key, opentype: 1 }, [chances]),
  ...activity('TREEPLANTDAY', 309, {
    name: 'Vòng Quay Mùa Màng', contenttype: WheelContent.steps, condition1: '126', opentype: 1, items1: '980000715*20,960000601*30,980000761*5,950001006*1,950001026*1,950001046*1,95001005*2,970020360*1',
  }, [20, 50, 100, 200, 400].map((knb) => ({ items: `5*${knb}` }))),
  ...activity('TREEPLANTDAY', 466, { name: 'Kho Báu Rễ Thần', desc: '200 lần chắc chắn có bảo vật quý. Quà nằm trong kho.', contenttype: HuntContent.merged, items: key, opentype: 1 }, [chances]),
};
