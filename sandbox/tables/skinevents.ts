import type { carnivalTurns } from '#game/activity/carnival';
import { lookStone } from './skinunreal';
import type { RowFor, Rows } from './Tables';

const firstTitle = 970_001_000;
/** Of what stands beside the goods. */
const mountKind = 2;
/** Of what the wheel shows. */
const weaponKind = 3;

/** Turns of the carnival: a mount, a weapon, wings and clothes each, and a title. */
export const rows: Rows<RowFor<typeof carnivalTurns>> = Object.fromEntries([[100, 200, 300, 400], [101, 201, 301, 401], [102, 203, 302, 402]].map(([mount, weapon, wing, clothes], i) => [
  i + 1, { id: i + 1, endday: [3, 5, 7][i], model3: `${weaponKind}-${weapon}-${lookStone(weapon)}`, model4: `${mountKind}-${mount}-${lookStone(mount)}`, item1: lookStone(mount), item3: lookStone(weapon), item4: lookStone(wing), item8: firstTitle + i + 2, item10: lookStone(clothes) },
]));
