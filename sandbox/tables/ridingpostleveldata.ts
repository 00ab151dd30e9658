/*
 * Writes three grades for each of the four mount gear places, cost and stats rising evenly: grade
 * 2 takes 10 items and gives 300 attack.
 */
import { ItemPosition as P } from '#game/items/ItemPosition';
import { saddleItems } from './itemtype.saddles';

/** Grades of mount gear, by 100 x place + grade. */
export const rows = Object.fromEntries([0, 1, 2, 3].flatMap((place) => [1, 2, 3].map((grade) => {
  const id = 100 * (P.ITEMPOSITION_RIDING_BEGIN + place) + grade;
  return [id, { id, item1: saddleItems.grade, num1: 5 * grade, atk: 150 * grade, def: 150 * grade, life: 1500 * grade }];
})));
