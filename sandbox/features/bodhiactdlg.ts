/*
 * Supplies five pack pictures for one dialog and the entry that lists its function among the
 * offers from level 68.
 */
import type { Emblem } from '../art/look/emblems';
import type { Feature } from '../server/Feature';

const packs: readonly Emblem[] = ['lotus-flower', 'bonsai-tree', 'meditation', 'lotus', 'star-swirl'];
/**
 * Paired with the packs by index, so a further pack needs a tone here too.
 */
const tones = ['pink', 'jade', 'blue', 'violet', 'gold'] as const;

export const feature: Feature = {
  pictures: Object.fromEntries(packs.map((emblem, i) => [`bodhiactdlg/img_ptjx_nrd${i + 1}.png`, { w: 96, h: 96, emblem, tone: tones[i] }])),
  functions: { PUTIJUEXINGBUY: { name: 'Bồ Đề Giác Ngộ', place: 'offers', level: 68, icon: ['meditation', 'jade'], activitytime: 1 } },
};
