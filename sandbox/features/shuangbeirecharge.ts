import type { Feature } from '../server/Feature';
import { shell } from '../tables/itemtype.recharging';

/** Packs of shells; the mall sells what they buy. */
export const feature: Feature = {
  functions: {
    SHUANGBEIRECHARGE: { name: 'Gói Song Bội', place: 'offers', level: 35, icon: ['oyster-pearl', 'pink'] },
    ZHENBEISTORE: { name: 'Tiệm Trân Bối', level: 15 },
    TEQUANSTORE: { name: 'Tiệm ĐQ', level: 15 },
    JUEXINGSTORE: { name: 'Tiệm Thức Tỉnh', level: 15 },
    YUANSHENSTORE: { name: 'Tiệm Nguyên Thần', level: 60 },
    JUEBANSTORE: { name: 'Tiệm Độc Quyền', level: 40 },
  },
  icons: { [`item/${shell}`]: ['oyster-pearl', 'pink'] },
};
