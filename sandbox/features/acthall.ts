import type { PictureRecipe } from '../pictures';
import type { Feature } from '../server/Feature';
import { type HallRow, rows } from '../tables/dailyactivities';
import type { Rows } from '../tables/Tables';

/** The events of the day; what happens in them comes from their own features. */
export const feature: Feature = {
  functions: { ACTNOTICE: { name: 'Sảnh Hoạt Động', level: 5, icon: ['calendar', 'jade'] } },
  pictures: hallPictures(rows),
};

/** The icon, card and title of events in the hall. */
export function hallPictures(all: Rows<HallRow>): Record<string, PictureRecipe> {
  return Object.fromEntries(Object.values(all).flatMap(({ uisuffix, name, emblem, tone }) => [
    [`res/gui/acthallicon/icon_acthall_${uisuffix}.png`, { w: 88, h: 88, emblem, tone }],
    [`res/gui/acthallenter/icon_acthallenter_${uisuffix}.png`, { w: 92, h: 92, emblem, tone }],
    [`res/gui/acthallenter/title_acthall_${uisuffix}.png`, { w: 170, h: 34, text: name }],
  ]));
}
