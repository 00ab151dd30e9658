import type { Feature } from '../server/Feature';

export const feature: Feature = {
  functions: { CSMYACT: { name: 'Trừ Ma Vệ Đạo', place: 'festivals', icon: ['daemon-skull', 'red'], activitytime: 1 } },
};
