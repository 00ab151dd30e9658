/*
 * Describes the gear of mounts and the two ways its places grow, forging and grading. Both steps
 * look up a row by a key computed from place or level, and both gates then read the level back out
 * of the row's id. They compare it with a limit taken from the piece worn at that place, so
 * changing the piece changes how far the place may grow.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, table } from '#game/data/table';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { StringUtils } from '#game/utils/StringUtils';
import type { EquipLine } from '../EquipLine';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';

/** Forging, by 10000 + level: it adds a share of what the piece gives, in 1/10000. */
const saddleForgings = table('equippartbless', { id: num, item: maybeNum, num: maybeNum, atkper: maybeNum, defper: maybeNum, lifeper: maybeNum });
/** Grades, by 100 x place + grade. */
const saddleGrades = table('ridingpostleveldata', { id: num, item1: maybeNum, num1: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum });

/** How high a piece can be forged, by its make: ten types each. */
const caps = [30, 60, 100, 150, 200, 250, 300, 350];
/**
 * The last two digits of the worn piece's id; an empty place gives 0, which both gates below treat
 * as the lowest make.
 */
const makeOf = (position: number, gear: Gear): number => (gear.worn(position)?.id ?? 0) % 100;
/**
 * Makes 1 to 10 share the first cap and 11 starts the second: make 11 gives ceil(1.1) - 1 = 1, so
 * 60. Make 0 gives index -1, which finds nothing and falls back to 0.
 */
export const saddleCap = (position: number, gear: Gear): number => caps[Math.ceil(makeOf(position, gear) / 10) - 1] ?? 0;

/** What mounts wear. */
export const line = {
  name: 'Yên Cương', lowest: 3001, first: P.ITEMPOSITION_RIDING_BEGIN, last: P.ITEMPOSITION_RIDING_END, fn: F.EXPLICIT_RIDE, sum: ['row', 'activation'],
  sets: [
    { first: P.ITEMPOSITION_RIDING_BEGIN, last: P.ITEMPOSITION_RIDING_END, need: 2, counts: 1 },
    { first: P.ITEMPOSITION_RIDING_BEGIN, last: P.ITEMPOSITION_RIDING_END, bonus: 2 },
  ],
  steps: {
    saddle: {
      level: 'param1',
      rows: saddleForgings,
      key: (_, level) => 10_000 + level,
      gives: 'all',
      share: { atk: 'atkper', def: 'defper', life: 'lifeper' },
      act: Act.EquipForgeAction_RidingEquipForging,
      ask: [1, 'place'],
      top: StringTable.forgedToTop,
      gate({ id }: { id: number }, position: number, gear: Gear) {
        const cap = saddleCap(position, gear);
        // The remainder undoes the offset of the key: row 10031 stands for level 31, which a piece
        // of make 10 refuses, its cap being 30.
        return id % 10_000 > cap ? StringUtils.format('Yên cương này chỉ chịu được +%1, hãy thay loại tốt hơn', cap) : undefined;
      },
    },
    saddleGrade: {
      level: 'param2', rows: saddleGrades, key: (position, level) => 100 * position + level, gives: 'all', top: 'Đã đạt bậc cao nhất',
      // Rounds down where the cap rounds up: make 25 allows grade 2 and refuses grade 3, and makes
      // below 10 allow no grade above 0.
      gate: ({ id }: { id: number }, position: number, gear: Gear) =>
        id % 100 > Math.floor(makeOf(position, gear) / 10) ? 'Cần yên cương tốt hơn mới tăng bậc tiếp được' : undefined,
    },
  },
} as const satisfies EquipLine;
