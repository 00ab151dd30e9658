import { HuntContent } from '#game/activity/hunts';
import { activity } from './sevendaylateron';

const key = '97000003';
const chances = { items: '960000601*20,980000715*20,950001005*1,950001025*1,950001045*1,980000761*5,95001005*1,95004002*1,970020261*1', condition2: '24,22,13,13,13,9,4,1.7,0.3' };

/** Two draws in the garden of the tree-planting days: one gives into the pack, the other fills a store. */
export const rows = {
  ...activity('TREEPLANTDAY', 308, { name: 'Tầm Bảo Vườn Tiên', desc: 'Đào dưới gốc cây tiên, quà vào thẳng ba lô.', contenttype: HuntContent.tree, items: key, opentype: 1 }, [chances]),
  ...activity('TREEPLANTDAY', 466, { name: 'Kho Báu Rễ Thần', desc: '200 lần chắc chắn có bảo vật quý. Quà nằm trong kho.', contenttype: HuntContent.merged, items: key, opentype: 1 }, [chances]),
};
