import type { Gain } from '#game/data/gains';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../EquipLine';
import { withFunction } from '../gates';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';
import { pairsOf } from '../itemTables';

const [first, last, size] = [P.ITEMPOSITION_SHANHAI_GOD_ONEB, P.ITEMPOSITION_SHANHAI_GOD_FOURE, 8];
/** The monsters of the sets, in the order of their places, and the function that opens each. */
const sets = [
  ['Côn Bằng', F.SHANHAIGODEQUIP3],
  ['Tất Phương', F.SHANHAIGODEQUIP],
  ['Khai Minh', F.SHANHAIGODEQUIP2],
  ['Ứng Long', F.SHANHAIGODEQUIP4],
] as const;
export const mountainSeaGods = sets.map(([name]) => name);
const gate = withFunction(({ page }) => sets[page][1]);

/** What its pieces add to the role itself. Without the first attribute the others say nothing. */
function specials(gear: Gear): Gain[] {
  const gains: Gain[] = [];
  for (let position = first; position <= last; position++) {
    const piece = gear.worn(position);
    if (piece?.attrtype) gains.push(...pairsOf(piece));
  }
  return gains;
}

export const line = {
  name: 'Sơn Hải Thần', lowest: 6000, first, last, fn: F.SHANHAIGODEQUIP, joins: 'mountainSea', sum: ['row'], also: specials,
  pages: { size, names: mountainSeaGods, gate, unseen: gate },
  sets: sets.map((_, set) => ({ first: first + size * set, last: first + size * set + size - 1 })),
} as const satisfies EquipLine;
