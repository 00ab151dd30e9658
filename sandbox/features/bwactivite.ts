/*
 * Registers the festival entry of the treasure hunt and the recipes for its tab pictures. The tabs
 * share one shape and differ only in text and emblem; the last file name is built from dayShop, so
 * it follows that table's number.
 */
import type { Emblem } from '../art/look/emblems';
import type { PictureRecipe } from '../pictures';
import type { Feature } from '../server/Feature';
import { dayShop } from '../tables/sevendaylateron.bwactivite';

const tab = (text: string, emblem: Emblem): PictureRecipe => ({ w: 100, h: 270, states: 3, text, emblem, tone: 'gold' });

export const feature: Feature = {
  functions: { BWTREASURE: { name: 'Bá Vương Khố', place: 'festivals', level: 65, icon: ['imperial-crown', 'red'], activitytime: 1 } },
  pictures: {
    'bwxunbao/btn_bwxb_297.png': tab('Kho Báu', 'open-treasure-chest'),
    'bwxunbao/btn_bwxb_298.png': tab('Mốc Nạp', 'laurel-crown'),
    'bwxunbao/btn_bwxb_299.png': tab('Tiệm Điểm', 'coins-pile'),
    'bwxunbao/btn_bwxb_300.png': tab('Tiệm Quý', 'imperial-crown'),
    'bwxunbao/btn_bwxb_331.png': tab('Nạp Ngày', 'gold-bar'),
    [`bwxunbao/btn_bwxb_${dayShop}.png`]: tab('Tiệm Ngày', 'swap-bag'),
  },
};
