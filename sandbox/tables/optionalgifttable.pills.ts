import { ItemPosition as P } from '#game/items/ItemPosition';
import { gearType } from './itemtype.gear';
import type { Rows } from './Tables';

/** It lies with bosses from the first one on: gear for soon and for later, and what serves everybody. */
const choices = [...[6, 12].flatMap((rank) => [P.ITEMPOSITION_WEAPON, P.ITEMPOSITION_CLOTH].map((place) => `${gearType(place, rank)}*1`)), '980000715*50', '960000012*10'];

/** Gifts of which the player chooses one thing. */
export const rows: Rows = { 970011901: { id: 970011901, rewards: choices.join(',') } };
