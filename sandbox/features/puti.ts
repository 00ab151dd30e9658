import type { Feature } from '../server/Feature';

/** The window of bodhi gear and the tree: the character panel has its icon. */
export const feature: Feature = { functions: { PUTI: { name: 'Bồ Đề', level: 60, icon: ['bonsai-tree', 'leaf'] } } };
