import type { Feature } from '../server/Feature';

/** The tree-planting days, which never end here: a new week of them begins when one is over. */
export const feature: Feature = {
  functions: { TREEPLANTDAY: { name: 'Lễ Hội Trồng Cây', place: 'activities', icon: ['bonsai-tree', 'leaf'], activitytime: 1 } },
};
