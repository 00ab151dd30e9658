import { PICTURE_KEY } from '#modules/weekcelebrate/contents';
import { weekTasks } from './consumerguideresource.festivals';
import type { Rows } from './Tables';

export const rows: Rows = { [PICTURE_KEY]: { id: PICTURE_KEY, linktype: String(weekTasks) } };
