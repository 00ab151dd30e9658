import { listOf } from '#engine/counts';
import { flag8, type Field, int32, int64, int8, list, record, times, uint16, uint8 } from './record';
import { SKILL_PLACES } from '#game/looks/treasures';

/** Requests of `MSG_FABAO`; the answers begin with the same act. */
export const FabaoAct = { query: 1, active: 2, upLevel: 3, upStar: 4, skill: 5, huanHua: 6, pellet: 7, heirlooms: 8, fragment: 9, counted: 10 } as const;

const BITS = 4;

/** Levels of skills, four bits each. */
const skillWord: Field<number[]> = {
  read(body) {
    const word = body.readInt32();
    return listOf(SKILL_PLACES, (i) => (word >>> (BITS * i)) & 15);
  },
  write: (body, known) => body.writeInt32(known.reduce((word, level, i) => word | (level << (BITS * i)), 0)),
  zero: [],
};

/** All treasures; four numbers that nobody uses stand before them. `isShown`: it floats beside the player. */
export const treasuresRecord = record({
  unused: times(4, int32),
  treasures: list(int32, record({ type: int32, process: int32, level: int32, star: int32, skills: skillWord, pellets: int32, isShown: flag8 })),
});
/** What a try has brought: so many points. */
export const levelRecord = record({ type: int32, level: int32, process: int32, multiplier: int32 });
export const starRecord = record({ type: int32, star: int32 });
export const skillRecord = record({ type: int32, place: int32, level: int32 });

/** Heirlooms with a bit for each lit fragment, and a number that nobody uses. */
export const heirloomsRecord = record({ heirlooms: list(uint8, record({ type: int8, lit: uint8, unused: uint16 })) });
export const litRecord = record({ type: int32, lit: int32 });
/** What a whole heirloom has counted: days, or money. */
export const countedRecord = record({ type: int32, times: int32, count: int32 });
export const fragmentRequest = record({ type: int32, fragment: int32 });
export const skillRequest = record({ type: int32, place: int32 });

/** Act 2 of what one learns of another player. */
export const othersTreasures = record({
  playerId: int64,
  pellets: uint16,
  treasures: list(uint8, record({ type: uint16, level: uint16, star: uint16, skills: skillWord })),
});
