import type { Feature } from '../server/Feature';
import { rows } from '../tables/dailyactivities';

/** The events of the day; what happens in them comes from their own features. */
export const feature: Feature = {
  functions: { ACTNOTICE: { name: 'Sảnh Hoạt Động', place: 'activities', level: 5, icon: ['calendar', 'jade'] } },
  pictures: Object.fromEntries(Object.values(rows).flatMap(({ uisuffix, name, emblem, tone }) => [
    [`res/gui/acthallicon/icon_acthall_${uisuffix}.png`, { w: 88, h: 88, emblem, tone }],
    [`res/gui/acthallenter/icon_acthallenter_${uisuffix}.png`, { w: 92, h: 92, emblem, tone }],
    [`res/gui/acthallenter/title_acthall_${uisuffix}.png`, { w: 170, h: 34, text: name }],
  ])),
};
