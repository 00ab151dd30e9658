import type { monsterfall } from '#game/dungeon/dungeonTables';
import { DHTowerConst, ROAD } from '#modules/dahuangtower/road';
import { ladderTypes } from '#modules/fabaoduplicate/ladders';
import { TOWER } from '#modules/tongtiantai/tower';
import { ladderMasters, prizeSet, roadMasters, towerMasters } from '../towers';
import { blessingStone, forgeStone } from './itemtype.forge';
import type { RowFor, Rows } from './Tables';

type Prize = readonly [item: number, num: number];
const PETS = 980_000_761;
const JADE = 980_000_930;

const sets: readonly (readonly [type: number, floors: number, prizes: (floor: number) => readonly Prize[]])[] = [
  [ROAD, roadMasters.length, (floor) => [[forgeStone, 5 + floor], [DHTowerConst.ZLId, 10]]],
  [TOWER, towerMasters.length, (floor) => [[blessingStone, 2 * floor], [PETS, 3 * floor], [JADE, floor]]],
  ...Object.values(ladderTypes).map((type, i) => [type, ladderMasters.length, (stage: number): Prize[] => [[forgeStone, 5 * (i + 1) + stage], [PETS, (i + 1) * stage]]] as const),
];

/** What the first win of each floor brings. */
export const rows: Rows<RowFor<typeof monsterfall>> = Object.fromEntries(sets.flatMap(([type, floors, prizes]) => Array.from({ length: floors }, (_, n) => {
  const setid = prizeSet(type, n + 1);
  return prizes(n + 1).map(([itemtype, num], i) => [100 * setid + i, { setid, itemtype, mindrop: num, maxdrop: num, percent: 100 }] as const);
}).flat()));
