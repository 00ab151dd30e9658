import type { Feature } from '../server/Feature';

export const feature: Feature = {
  functions: { PUTIJUEXINGBUY: { name: 'Bồ Đề Giác Ngộ', place: 'offers', level: 60, icon: ['meditation', 'jade'], activitytime: 1 } },
};
