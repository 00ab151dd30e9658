/*
 * Makes three suit rows, each from the four places of one make. Bonuses rise evenly: the third
 * suit gives 3000 life, then 300 attack and 300 defence.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { firstSaddleSet, saddleType } from './itemtype.saddles';

/** Suits of mount gear. */
export const rows = Object.fromEntries(['Da Trâu', 'Huyền Thiết', 'Long Lân'].map((name, make) => {
  const id = firstSaddleSet + make;
  const worth = 100 * (make + 1);
  return [id, {
    id, name, part: [0, 1, 2, 3].map((place) => saddleType(place, make)).join('-'), attrb1_1: A.PROPERTY_LIFE, num1_1: 10 * worth,
    attrb2_1: A.PROPERTY_ATK, num2_1: worth, attrb2_2: A.PROPERTY_PHYDEF, num2_2: worth, num2_3: make + 1,
  }];
}));
