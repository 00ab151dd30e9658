import type { beadLevels } from '#modules/exptest/trial';
import { blessingStone } from './itemtype.forge';
import type { RowFor, Rows } from './Tables';

/** Levels of the experience bead. */
export const rows: Rows<RowFor<typeof beadLevels>> = Object.fromEntries(Array.from({ length: 10 }, (_, i) => [
  i + 1, { id: i + 1, needitem: blessingStone, neednum: 10 * (i + 1), needrealm: 3 + Math.floor(i / 3), addsweeppercent: 10 * (i + 1) },
]));
