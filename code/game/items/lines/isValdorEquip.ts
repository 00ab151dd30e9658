/*
 * Describes a line of three sets whose places can be raised in level. Raising is checked in two
 * stages: first whether the function for it is open to the owner, then whether enough worn pieces
 * reach the grade that the level's row asks for. The count runs over the whole line, so pieces of
 * the other sets help to raise a place too.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, table } from '#game/data/table';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { ProfileStringTable } from '#game/player/ProfileStringTable';
import type { EquipLine } from '../EquipLine';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';

/** Levels of the places, by 1000 x place + level. */
export const valdorLevels = table('primitiveequipuplev', {
  id: num, needitem: maybeNum, neednum: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum,
  /** So many pieces of the line must be of this grade: 1000 x colour + rank. */
  condition: maybeNum, needequipnum: maybeNum,
});

const places = { first: P.ITEMPOSITION_PRIMITIVEEQUIPB, last: P.ITEMPOSITION_GODBEASTSTAMPEQUIPE };

/** Pieces of the line that are of a grade. */
export function piecesOfGrade({ condition = 0 }: { condition?: number }, gear: Gear): number {
  let count = 0;
  // An empty place reads as 0 and would pass a condition of 0, hence the second look at what is
  // worn. Colour outweighs rank in the comparison: against a condition of 5003, an id ending in
  // 06001 counts and one ending in 05002 does not.
  for (let at = places.first; at <= places.last; at++) if ((gear.worn(at)?.id ?? 0) % 100_000 >= condition && gear.worn(at)) count += 1;
  return count;
}

/** Why no place can be raised yet, whatever it costs. */
export const raiseRefusal = (gear: Gear): string | undefined => (gear.owner.opens(F.VALDOREQUIPUP) ? undefined : ProfileStringTable.valdorClosed);

export const line = {
  name: 'Valdor', ...places, fn: F.VALDOREQUIP, sum: ['row', 'activation'], isMainOnly: true, isKnownFromStart: true,
  sets: [
    { first: P.ITEMPOSITION_PRIMITIVEEQUIPB, last: P.ITEMPOSITION_PRIMITIVEEQUIP },
    { first: P.ITEMPOSITION_PRIMITIVEEQUIP + 1, last: P.ITEMPOSITION_PRIMITIVEEQUIPE },
    { first: P.ITEMPOSITION_GODBEASTSTAMPEQUIPB, last: P.ITEMPOSITION_GODBEASTSTAMPEQUIPE },
  ],
  steps: {
    valdorLevel: {
      level: 'param1',
      rows: valdorLevels,
      // Place 300 at level 5 gives 300005; levels have to stay below 1000, or they would run into
      // the rows of the next place.
      key: (position, level) => 1000 * position + level,
      gives: 'main',
      act: Act.EquipForgeAction_PrimitiveEquipUpLev,
      ask: ['place'],
      costsFirst: true,
      // The closed function is reported before any lack of pieces. A row without a needed number
      // asks for 0, which no count falls short of, so it passes.
      gate: (row: { condition?: number; needequipnum?: number }, _position: number, gear: Gear) =>
        raiseRefusal(gear) ?? (piecesOfGrade(row, gear) < (row.needequipnum ?? 0) ? StringTable.tooFewOfQuality : undefined),
    },
  },
  skills: {
    each: [{ type: 4008 }, { type: 4009 }, { type: 4010, fun: F.VALDOREQUIPUP }],
    query: Act.EquipForgeAction_QueryPrimitiverquipMagic,
    learn: Act.EquipForgeAction_earnPrimitiveEquipMagic,
    theirs: ({ VLSkill }) => VLSkill,
  },
} as const satisfies EquipLine;
