import { blessingStone } from './itemtype.forge';
import { shelf } from './shoppingmall';
import { lockItem } from '#modules/forge/gems';

/** What the forge asks for, beside the shelves that players see. */
export const rows = shelf(7, 1, [[lockItem, 1, 20], [blessingStone, 1, 15]]);
