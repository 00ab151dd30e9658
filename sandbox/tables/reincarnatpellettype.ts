import { ItemConst as C } from '#game/items/ItemConst';
import { ItemResource } from '#game/items/ItemResource';
import type { pelletTiers } from '#modules/reincarnation/pellets';
import type { RowFor, Rows } from './Tables';

export const tiers = 10;

/** Pellets of cultivation that are sold at a rebirth: one a day for nothing, the others for silver and KNB. */
const tier = (rebirth: number): RowFor<typeof pelletTiers> => ({
  id: rebirth,
  type3: C.REINCARNATION_START + 2 * rebirth,
  limit3: 1,
  type4: C.REINCARNATION_START + 2 * rebirth + 1,
  price4: `${ItemResource.SPECIAL_EMONEY2}*${20_000 * (rebirth + 1)}`,
  limit4: 3,
  type5: C.REINCARNATION_HEIGHT_START + rebirth,
  price5: `${ItemResource.SPECIAL_EMONEY}*${50 * (rebirth + 1)}`,
  limit5: 3,
});

export const rows: Rows<RowFor<typeof pelletTiers>> = Object.fromEntries(Array.from({ length: tiers }, (_, rebirth) => [rebirth, tier(rebirth)]));
