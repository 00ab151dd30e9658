import type { suits } from '#game/looks/divineLooks';
import { suitSkills } from './magiceffecttype.looks';
import type { RowFor, Rows } from './Tables';

const figures = { fashionscale: 0.95, ridescale: 0.6 };

/** Suits of a weapon, clothes, wings and a mount, each as 100 x look + star. */
export const rows: Rows<RowFor<typeof suits>> = {
  [suitSkills[0]]: { id: suitSkills[0], rank: 1, desc: '<font color="#fc9010">Phượng Hỏa Kỳ Lân</font>', godarms: 20205, fashion: 40105, wing: 30105, riding: 10205, preview: 'rebirth-flameCut', ...figures },
  [suitSkills[1]]: { id: suitSkills[1], rank: 2, desc: '<font color="#8fd0ff">Nguyệt Lộ Thanh Diệp</font>', godarms: 23005, fashion: 43005, wing: 33005, riding: 13005, preview: 'lotusBloom', ...figures },
};
