/*
 * Declares a single festival function at level 135 with its icon.
 */
import type { Feature } from '../server/Feature';

export const feature: Feature = {
  functions: { LINLANGWORLD: { name: 'Linh Lung Giới', place: 'festivals', level: 135, icon: ['dragon-orb', 'pink'], activitytime: 1 } },
};
