import { listOf } from '#engine/counts';
import { flag8, int32, int64, list, record, uint16, uint8 } from './record';
import type { Field } from './record';

/** Requests of `MSG_KERUN`; the answers begin with the same act. */
export const KerunAct = { query: 1, active: 2, upStar: 3, break: 4, skill: 5, pellet: 6, unreal: 7, prize: 8 } as const;

/** All that the player has: the pellets eaten, and each beast. */
export const beastsRecord = record({
  pellets: int32,
  beasts: list(int32, record({ id: uint16, star: uint16, progress: uint16, skilllev: uint8, isIllusion: flag8, maxLevPrizeFlag: flag8 })),
});
/** What a try has brought: `grade` points. */
export const triedRecord = record({ id: int32, star: int32, progress: int32, grade: int32 });
export const brokenRecord = record({ id: int32, star: int32 });
export const learnedRecord = record({ id: int32, skilllev: int32 });

const other = record({ playerId: int64, count: uint8, pellets: uint16, power: int32, look: uint16 });
const otherBeast = record({ id: uint16, star: uint16, skilllev: uint8 });

interface OthersBeasts {
  playerId: number;
  pellets: number;
  power: number;
  /** The one that walks beside its owner, 0 for none. */
  look: number;
  beasts: { id: number; star: number; skilllev: number }[];
}

/** Act 3 of what one learns of another player. The count of his beasts stands apart from them. */
export const othersBeasts: Field<OthersBeasts> = {
  read(body) {
    const { count, ...told } = other.read(body);
    return { ...told, beasts: listOf(count, () => otherBeast.read(body)) };
  },
  write(body, { beasts, ...told }) {
    other.write(body, { ...told, count: beasts.length });
    for (const beast of beasts) otherBeast.write(body, beast);
  },
  get zero() {
    return { playerId: 0, pellets: 0, power: 0, look: 0, beasts: [] };
  },
};
