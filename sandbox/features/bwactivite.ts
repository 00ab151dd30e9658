import type { Feature } from '../server/Feature';

const tab = (text: string) => ({ w: 100, h: 270, states: 3, text });

export const feature: Feature = {
  functions: { BWTREASURE: { name: 'Bá Vương Bảo Khố', place: 'festivals', level: 65, icon: ['imperial-crown', 'red'], activitytime: 1 } },
  pictures: { 'bwxunbao/btn_bwxb_297.png': tab('Kho Báu'), 'bwxunbao/btn_bwxb_298.png': tab('Mốc Nạp'), 'bwxunbao/btn_bwxb_299.png': tab('Tiệm Điểm'), 'bwxunbao/btn_bwxb_300.png': tab('Tiệm Quý') },
};
