import { ItemResource } from '#game/items/ItemResource';
import type { Rows } from './Tables';

/** Where to get cultivation: from pellets on sale, and from bosses. */
export const rows: Rows = { [ItemResource.XIUWEI]: { id: ItemResource.XIUWEI, linktype: '94|501' } };
