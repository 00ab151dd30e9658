/*
 * Builds boss rows land by land, since each land has its own gate, and merges them into one table.
 * Drops join a piece of overlord gear, two of its materials in amounts that grow with the boss's
 * place, and the usual boss loot.
 */
import { gradeOf } from '#game/boss/wilderness';
import type { MapFacts } from '../art/maps/makeMap';
import { growingPieces, materialOf } from '../gearLines';
import { wildLands } from '../wilderness';
import { type BossRow, family } from './configboss';
import { drops } from './configboss.dreams';
import { rows as monsters } from './monstertype.wilderness';
import type { Rows } from './Tables';

const MINUTES_10 = 600;
const overlord = growingPieces.filter(({ name }) => name === 'isOverlordEquip');
/** Whoever wears pieces so many ranks better finds nothing. */
const OUTGROWN = 5;

/** What the bosses of the wilderness drop: pieces of overlord gear, each land a better rank. */
export const rows = (grounds: MapFacts[], beasts = monsters(grounds)): Rows<BossRow> => Object.assign({}, ...wildLands.map(({ place, level, map, gate, bosses }, land) => {
  const ofRank = (rank: number) => overlord.filter((piece) => piece.rank === rank);
  // Where no piece has so high a rank this is undefined, and `param` falls back to 0.
  const best = ofRank(1 + 3 * land + OUTGROWN)[0];
  return family(grounds, [{ name: place, level, maps: [[map, ...bosses.map(({ id }) => id)]] }], MINUTES_10, (id) => {
    const n = bosses.findIndex((one) => one.id === id);
    // Every three bosses raise the rank by one: land 1, `n` 4 drops rank 5. Each rank reached here
    // must have a piece, or the lookup below throws.
    const pieces = ofRank(1 + 3 * land + Math.floor(n / 3));
    return {
      conditiontype: 0, conditionparam: beasts[id].fightpower, unlockid: gate, param: best ? gradeOf(best.type) : 0, bomb: n + 1,
      items: `${pieces[n % pieces.length].type}*1,${materialOf('isOverlordEquip', 0)}*${10 + 5 * n},${materialOf('isOverlordEquip', 1)}*${5 + 2 * n},${drops(id, bosses[n].level)}`,
    };
  });
}));
