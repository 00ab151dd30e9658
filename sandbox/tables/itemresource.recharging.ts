import { byHelp, byHunt, byPacks, byTreasures } from './consumerguideresource.recharging';
import { coupons, dragonChests, overlordPoint, shell } from './itemtype.recharging';
import type { Rows } from './Tables';

/** Where to get what shops and helps take and bring. */
export const rows: Rows = Object.fromEntries(([[overlordPoint, byHunt], [shell, byPacks], ...coupons.map(({ id }) => [id, byTreasures] as const), ...dragonChests.flat().map((id) => [id, byHelp] as const)] as const).map(([id, way]) => [id, { id, linktype: String(way) }]));
