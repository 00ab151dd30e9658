import type { realmLayers } from '#modules/realmboss/realmLayers';
import { realmNeeds } from '../bossFamilies';
import { rows as realms } from './upmoxiulev';
import type { RowFor, Rows } from './Tables';

/** The realm that opens each layer of the realm land. */
export const rows: Rows<RowFor<typeof realmLayers>> = Object.fromEntries(realmNeeds.map((needstar, i) => [i + 1, { id: i + 1, needstar, desc1: `Cần ${realms[needstar].realmname}` }]));
