import { PICTURE_KEY } from '#modules/weekcelebrate/contents';
import { gardenKills, weekTasks } from './consumerguideresource.festivals';
import { toGarden } from './consumerguideresource.tries';
import { sapling } from './itemtype.events';
import type { Rows } from './Tables';

/** Where to get what festivals take. */
export const rows: Rows = { [PICTURE_KEY]: { id: PICTURE_KEY, linktype: String(weekTasks) }, [sapling]: { id: sapling, linktype: `${gardenKills}|${toGarden}` } };
