/*
 * Describes one line of gear as data, with a single growth step for stars. The star reached is
 * read from param1 of a place, the key makes a row id of it, and iceSnowStars holds the cost and
 * the attributes of that row. The step finds its places through parts, so its part must name a key
 * there.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, table } from '#game/data/table';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

/** Stars of the places, by 1000 x place + star. */
export const iceSnowStars = table('iceandsnowequipuplev', { id: num, needitem: maybeNum, neednum: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum });

export const line = {
  name: 'Băng Tuyết',
  promises: StringTable.posTipsGrowth,
  empty: StringTable.NO_MATCHING_PIECE,
  first: P.ITEMPOSITION_ICEANDSNOWEQUIPB,
  last: P.ITEMPOSITION_ICEANDSNOWEQUIPE,
  fn: F.ICESNOWEQUIP,
  risesByPlace: true,
  sum: ['row', 'iceSnowStar', 'special'],
  isKnownFromStart: true,
  // The last three places have no stars.
  parts: { isIceSnowStarEquip: [P.ITEMPOSITION_ICEANDSNOWEQUIPB, P.ITEMPOSITION_ICEANDSNOWEQUIPE - 3] },
  steps: {
    iceSnowStar: {
      part: 'isIceSnowStarEquip',
      level: 'param1',
      rows: iceSnowStars,
      // For a place numbered 150, star 3 reads row 150003; a star of 1000 would run into the rows
      // of the next place.
      key: (position, star) => 1000 * position + star,
      gives: 'all',
      act: Act.EquipForgeAction_IceAndSnowEquipUpLev,
      ask: ['place'],
      isInPiece: true,
    },
  },
} as const satisfies EquipLine;
