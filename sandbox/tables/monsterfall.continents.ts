/*
 * Gives each god floor two sets of drops, one under killSet and one under challengeSet, in amounts
 * that mostly grow with the floor.
 */
import type { monsterfall } from '#game/dungeon/dungeonTables';
import { REGION_DYE } from '#modules/shanhailingjie/regions';
import { godFloors } from '../continents';
import { challengeSet, killSet } from './montemargodboss';
import type { RowFor, Rows } from './Tables';

/**
 * Keys are 10 * setid + i, so an eleventh thing would take the first key of the next setid.
 */
const set = (setid: number, ...things: readonly (readonly [itemtype: number, amount: number])[]) => things.map(([itemtype, amount], i) => (
  [10 * setid + i, { setid, itemtype, mindrop: amount, maxdrop: amount, percent: 100 }] as const));

/** What the god floors bring. */
export const rows: Rows<RowFor<typeof monsterfall>> = Object.fromEntries(godFloors.flatMap(({ floor }) => [
  ...set(killSet(floor), [REGION_DYE, floor], [980_000_930, 2 * floor], [980_000_715, 10 * floor]),
  ...set(challengeSet(floor), [980_000_715, 5 * floor], [960_000_010, 2 * floor]),
]));
