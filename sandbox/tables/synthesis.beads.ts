/*
 * Lists two recipes that form a chain: the bead made by the first is what the second consumes, so
 * the better one takes 120 blessing stones in all.
 */
import type { recipes } from '#game/items/recipes';
import { bead, bestBead } from './itemtype.towers';
import { blessingStone } from './itemtype.forge';
import type { RowFor, Rows } from './Tables';

/**
 * The recipes in synthesis.ts use the same 4 for their things.
 */
const THINGS = 4;

/** The beads that make more of the trial for experience. */
export const rows: Rows<RowFor<typeof recipes>> = {
  72001: { id: 72_001, group: 72, name: 'Châu EXP', sort: THINGS, rank: 1, itemtype: bead, needitem1: blessingStone, needcount1: 20, needrealm: 3, desc: 'Gom chút tỉnh táo còn sót lại thành một viên tròn.' },
  72002: { id: 72_002, group: 72, name: 'Châu EXP', sort: THINGS, rank: 2, itemtype: bestBead, needitem1: bead, needcount1: 1, needitem2: blessingStone, needcount2: 100, needrealm: 5, desc: 'Viên cũ, mài thêm một trăm lần nữa.' },
};
