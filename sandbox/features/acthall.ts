import type { Feature } from '../server/Feature';

/** The events of the day; what happens in them comes from their own features. */
export const feature: Feature = { functions: { ACTNOTICE: { name: 'Sảnh Hoạt Động', level: 5, icon: ['calendar', 'jade'] } } };
