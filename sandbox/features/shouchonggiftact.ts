/*
 * Registers one entry among the activities, with name and icon.
 */
import type { Feature } from '../server/Feature';

export const feature: Feature = {
  functions: { SHOUCHONGFULI: { name: 'Quà Nạp Đầu', place: 'activities', icon: ['open-treasure-chest', 'gold'] } },
};
