import type { monstermodle } from '#game/actors/actorTables';
import { panelModel, rareBeasts } from '../rareBeasts';
import type { RowFor, Rows } from './Tables';

/** Long tails would lie over the gear beside them; the smallest would be lost in a window, the largest hide its words. */
const own: Readonly<Record<string, { movex?: number; scaleui2?: number } | undefined>> = {
  fox: { movex: -0.3 }, foxlord: { movex: -0.4, scaleui2: 1.15 }, rabbit: { scaleui2: 3.1 }, toad: { scaleui2: 2.7 }, chick: { scaleui2: 3.1 }, panda: { scaleui2: 2.4 }, snake: { scaleui2: 1.9 }, kun: { scaleui2: 1.05 },
};

/** Rare beasts are small in the world: windows show them larger, and from the side. */
export const rows: Rows<RowFor<typeof monstermodle>> = Object.fromEntries(rareBeasts.map(({ id, type }) => [panelModel(id), { id: panelModel(id), scaleui2: 1.5, movey: -0.25, uirotation: -30, ...own[type] }]));
