/*
 * Registers one festival entry with its level, icon and activity time.
 */
import type { Feature } from '../server/Feature';

export const feature: Feature = {
  functions: { SHANHAIZHIYUE: { name: 'Tháng Sơn Hải', place: 'festivals', level: 150, icon: ['mountain-cave', 'jade'], activitytime: 1 } },
};
