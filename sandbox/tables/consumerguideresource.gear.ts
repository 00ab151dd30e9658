import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import type { Rows } from './Tables';

/** Where gear and pills come from: the functions that lead there. */
export const rows: Rows = Object.fromEntries([Fun.SHOP, Fun.FIGHTBOSS, Fun.EQUIP_SYNTHESIS].map((fun, i) => [901 + i, { id: 901 + i, jointype: String(fun), openday: '' }]));
