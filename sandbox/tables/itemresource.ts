import { expItems } from './itemtype.exp';
import type { Rows } from './Tables';

const shop = '1';
const recharge = '8';

/** Where to get currencies and common things: ids of `consumerguideresource`. */
export const rows: Rows = Object.fromEntries(
  Object.entries({ 4: shop, 5: recharge, 8: shop, 960000601: shop, 980000299: shop, 960000052: shop, 960000700: `${shop}|500`, 980000715: `${shop}|501`, ...Object.fromEntries(expItems.map(({ id }) => [id, '500|501'])) }).map(([id, linktype]) => [id, { id: Number(id), linktype }]),
);
