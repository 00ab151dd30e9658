import { ItemPosition as P } from '#game/items/ItemPosition';
import { toEvents } from './consumerguideresource.points';
import { gearType } from './itemtype.gear';
import { expItems } from './itemtype.exp';
import type { Rows } from './Tables';

const shop = '1';
const recharge = '8';
const hunts = '500|501';
/** Silver and merit are paid in the shop, and come from what members do for their guild; each day's sign brings silver, too. */
const [sign, guild] = ['4', '14'];
/** What stands for the empty places of the body. */
const firstGear = Array.from({ length: 12 }, (_, i) => gearType(P.ITEMPOSITION_WRISTBANDS + i, 1));

/** Where to get currencies and common things: ids of `consumerguideresource`. */
export const rows: Rows = Object.fromEntries(
  Object.entries({ 4: `${guild}|${sign}`, 5: recharge, 8: `${guild}|${toEvents}`, 960000601: shop, 980000299: shop, 980000930: shop, 960000052: shop, 960000700: hunts, 980000715: `${shop}|501`, ...Object.fromEntries([...expItems.map(({ id }) => id), ...firstGear].map((id) => [id, hunts])) }).map(([id, linktype]) => [id, { id: Number(id), linktype }]),
);
