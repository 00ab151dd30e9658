/*
 * Builds floor and boss rows: each floor gives a heading row at 1000 times its number, whose
 * openvalue joins its bosses' ids, followed by a row for each boss, numbered on from the heading.
 */
import type { offerBosses } from '#modules/rewardboss/offers';
import { type FamilyLayer, realmLand, swordTemple, valdorLand } from '../bossFamilies';
import type { RowFor, Rows } from './Tables';

const stone = 980_000_715;
const floors: readonly { name: string; layers: readonly FamilyLayer[] }[] = [
  { name: 'Treo Thưởng Sơ', layers: swordTemple.slice(0, 4) },
  { name: 'Treo Thưởng Cao', layers: [valdorLand[0], realmLand[0]] },
];

/** Two floors of bounty bosses, two to a stage. */
export function rows(): Rows<RowFor<typeof offerBosses>> {
  // Counts on across both floors, so bosses 1 and 2 share tab 1, 3 and 4 tab 2. An odd count on
  // the first floor would make a stage span both.
  let place = 0;
  return Object.fromEntries(floors.flatMap(({ name, layers }, i) => {
    const bosses = layers.flatMap((layer) => layer.bosses.slice(0, 2));
    const head = 1000 * (i + 1);
    return [
      [head, { id: head, name, openvalue: bosses.map(({ id }) => id).join(','), reincarnat: i, tabindex: 0, items: '' }],
      ...bosses.map(({ id }, n) => {
        place += 1;
        return [head + n + 1, { id: head + n + 1, name: '', openvalue: String(id), tabindex: Math.ceil(place / 2), reincarnat: 0, items: `${stone}*${10 * (i + 1) + 5 * n},960000010*${2 + n},980000761*1` }] as const;
      }),
    ] as const;
  }));
}
