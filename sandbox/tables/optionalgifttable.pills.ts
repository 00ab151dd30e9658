import { ItemPosition as P } from '#game/items/ItemPosition';
import { gearType } from './itemtype.gear';
import type { Rows } from './Tables';

const choices = [gearType(P.ITEMPOSITION_WEAPON, 12), gearType(P.ITEMPOSITION_CLOTH, 12), gearType(P.ITEMPOSITION_RING, 12), gearType(P.ITEMPOSITION_NECKLACE, 12), 980000715, 960000012];

/** Gifts of which the player chooses one thing. */
export const rows: Rows = { 970011901: { id: 970011901, rewards: choices.map((type, i) => `${type}*${i < 4 ? 1 : 50}`).join(',') } };
