import { HuntContent } from '#game/activity/hunts';
import { WheelContent } from '#game/activity/wheels';
import type { GameFunNumber } from '#game/data/GameFunNumber';
import { activity } from './sevendaylateron';

const key = '97000003';
const chances = { items: '960000601*20,980000715*20,950001005*1,950001025*1,950001045*1,980000761*5,95001005*1,95004002*1,970020261*1', condition2: '24,22,13,13,13,9,4,1.7,0.3' };

const hunt = (fun: keyof typeof GameFunNumber, id: number, name: string, contenttype: number, desc: string) => activity(fun, id, { name, desc, contenttype, items: key, opentype: 1 }, [chances]);

/** Draws of events: some give into the pack, others fill a store, and a wheel costs more each time. */
export const rows = {
  ...hunt('TREEPLANTDAY', 308, 'Tầm Bảo Vườn Tiên', HuntContent.tree, 'Đào dưới gốc cây tiên, quà vào thẳng ba lô.'),
  ...activity('TREEPLANTDAY', 309, {
    name: 'Vòng Quay Mùa Màng', contenttype: WheelContent.steps, condition1: '126', opentype: 1, items1: '980000715*20,960000601*30,980000761*5,950001006*1,950001026*1,950001046*1,95001005*2,970020360*1',
  }, [20, 50, 100, 200, 400].map((knb) => ({ items: `5*${knb}` }))),
  ...hunt('TREEPLANTDAY', 466, 'Kho Báu Rễ Thần', HuntContent.merged, '200 lần chắc chắn có bảo vật quý. Quà nằm trong kho.'),
  ...hunt('LSZLACT', 659, 'Vớt Bể Báu', HuntContent.pool, 'Thả lưới xuống bể cổ. Quà nằm trong kho.'),
  ...hunt('SHENGSHOUXIANSHI', 660, 'Động Thánh Thú', HuntContent.beasts, 'Lần theo dấu thánh thú vào động. Quà nằm trong kho.'),
  ...hunt('SHANHAIZHIYUE', 661, 'Tầm Bảo Sơn Hải', HuntContent.mountainSea, 'Dò báu giữa núi và biển, quà vào thẳng ba lô.'),
  ...hunt('BWTREASURE', 297, 'Kho Bá Vương', HuntContent.overlord, 'Mở kho cũ của bá vương. Quà nằm trong kho.'),
};
