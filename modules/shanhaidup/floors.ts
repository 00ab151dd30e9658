import { maybeNum, maybeText, num, type RowOf, table, text } from '#game/data/table';
import { int64, record, restText, tail, times } from '#game/net/record';

/** The god floors, from 1 without gaps. */
export const floors = table('montemargodboss', {
  id: num,
  /** The monster type of the god who sleeps there. */
  bosstype: num,
  /** What the floor is known for: "id*amount". */
  showitem: text,
  /** Sets of `monsterfall`: what everybody takes once it is cleared, and what a challenge brings. */
  killprize: num, enterprize: num,
  /** The level that it takes to break the god's shield; nothing: he has none. */
  needlev: maybeNum,
  /** Of the first row: prizes for the best player, and for the three best servers. */
  ranktop1: maybeText, rankitem1: maybeText, rankitem2: maybeText, rankitem3: maybeText,
});
export type Floor = RowOf<typeof floors>;

/** Challenges a day. */
export const DAY_CHALLENGES = 2;
/** The ranking of servers by what they have struck. */
export const GOD_RANKING = 121;
/** What a server's place among them is told by. */
const PER_SERVER = 1e8;
const PER_GAME = 1e12;
export const keyOfServer = (server: number): number => server * PER_SERVER;
export const serverOf = (idKey: number): number => Math.floor((idKey % PER_GAME) / PER_SERVER);

/** Acts of MSG_SHANHAIDUP. */
export const GodAct = {
  /** Challenges used today, and flags of the prizes taken. */
  own: 1,
  /** Floors cleared, and the life left on the next one. */
  progress: 2,
  /** Takes the prize of a floor, from 0. */
  killPrize: 3,
  /** When the player is put out, his floor, and whether its shield is broken. */
  run: 4,
  enter: 5,
  leave: 6,
  /** What the last challenge has brought. */
  prize: 7,
  /** Who has broken the shields: of all floors, and of the one that is being fought. */
  breakers: 8,
  newBreaker: 9,
  /** To the mountain sea, to somebody there. */
  mainLand: 10,
  /** Turns the challenges that are left into prizes, once all floors are cleared. */
  challengePrize: 12,
} as const;

/** A value of 0 is left out. */
export const godRequest = tail(int64);
export const godNumbers = times(2, int64);
export const godRun = times(3, int64);
export const godText = record({ unused: times(3, int64), text: restText });

/** Whether the prize of a floor has been taken. */
export const isTaken = (flags: number, floor: number): boolean => Math.floor(flags / 2 ** (floor - 1)) % 2 === 1;
