import type { beastUnlocks } from '#game/looks/beastGroups';
import type { RowFor, Rows } from './Tables';

/** What opens groups of rare beasts. The last one's time has not come. */
export const rows: Rows<RowFor<typeof beastUnlocks>> = { 3: { id: 3, exneedranum: 3, needrapower: 500 }, 4: { id: 4, exneedranum: 5, needrapower: 1500 }, 11: { id: 11, exneedranum: 5, needrapower: 9000 } };
