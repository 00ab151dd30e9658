/*
 * Sends players to the chest's own shop for chests, and by way 2 for the incense key.
 */
import { CHEST } from '#modules/krzzzact/machine';
import { chestShop } from './consumerguideresource.draws';
import { drawKeys } from './itemtype.draws';
import type { Rows } from './Tables';

export const rows: Rows = { [CHEST]: { id: CHEST, linktype: String(chestShop) }, [drawKeys.incense]: { id: drawKeys.incense, linktype: '2' } };
