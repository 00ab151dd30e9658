import { maybeNum, table } from '#game/data/table';
import { Game } from '#game/Game';
import { worth } from '../item/power';
import { basics, shares } from '../item/said';

const suits = table('primitiveequipsuit', { attrtype1: maybeNum, attrnum1: maybeNum, attrtype2: maybeNum, attrnum2: maybeNum });

/** Combat power of a primitive gear set's skill: shares of attack, defence and life count by what the role has now. */
export function suitPower(suit: number): number {
  const row = suits.row(suit);
  const role = Game.player?.playerBaseAttribute;
  const pairs = [[row?.attrtype1, row?.attrnum1], [row?.attrtype2, row?.attrnum2]] as const;
  return Math.floor(pairs.reduce((power, [type = 0, amount = 0]) => {
    const own = basics[shares.indexOf(type)];
    return power + (own === undefined ? worth(type, amount) : worth(own, Math.floor(((role?.getAttribute(own) ?? 0) * amount) / 10_000)));
  }, 0));
}
