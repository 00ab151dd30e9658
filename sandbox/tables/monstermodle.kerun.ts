import type { monstermodle } from '#game/actors/actorTables';
import { panelModel, rareBeasts } from '../rareBeasts';
import type { RowFor, Rows } from './Tables';

/** Rare beasts are small in the world: windows show them larger, and from the side. */
export const rows: Rows<RowFor<typeof monstermodle>> = Object.fromEntries(rareBeasts.map(({ id }) => [panelModel(id), { id: panelModel(id), scaleui2: 1.5, movey: -0.25, uirotation: -30 }]));
