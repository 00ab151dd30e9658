import { numbers } from '#game/data/numbers';

/** What the `sort` of a monster type means to the world; the other sorts are monsters and bosses of all kinds. */
export const MonsterSort = {
  /** Lying on the ground: a dropped item, money, experience. */
  droppedItem: 21,
  gatherable: 22,
  droppedMoney: 24,
  droppedExp: 30,
  harmless: 100,
  /** Timed things on the ground, with light around them. */
  timedItem: 110,
  timedBox: 122,
  /** May be fought only so many times a day. */
  limitedBoss: 123,
  /** Waits for who was reborn. */
  rebirthBoss: numbers.additions.other,
  /** Where a boss died; it shows when the boss returns. */
  tombstone: 9999,
} as const;

const onGround: ReadonlySet<number> = new Set([
  MonsterSort.droppedItem,
  MonsterSort.droppedMoney,
  MonsterSort.droppedExp,
  MonsterSort.timedItem,
  MonsterSort.timedBox,
]);

/** What monsters leave behind. It has a record of its own. */
export function isSpoil(sort: number): boolean {
  return sort === MonsterSort.droppedItem || sort === MonsterSort.droppedMoney || sort === MonsterSort.droppedExp;
}

export function liesOnGround(sort: number): boolean {
  return onGround.has(sort);
}

/** Bosses of all kinds: the host's plain boss, and the families of the boss halls, which add their own as they come. */
export const bossSorts = new Set<number>([3, 75, 101, 102, 103, 104, 105, 107, 108, 109, 123, 138, 166, 201, MonsterSort.rebirthBoss]);

export function isBossSort(sort: number): boolean {
  return bossSorts.has(sort);
}

/** The sort of the masters in the realm land, whom no ticket brings back. */
export const REALM_MASTER = 108;
