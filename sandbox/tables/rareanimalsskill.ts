import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { MAGICEFFECT } from '#game/looks/rareBeasts';
import { FIRST_BEAST_SKILL, rareBeastItems, rareBeasts } from '../rareBeasts';

/** What each of the five does, and the level of the beast that it takes. */
const lessons = [
  { needlev: 0, effecttype: MAGICEFFECT.ATTR, effectparam1: A.PROPERTY_ATK, effectparam2: 800 },
  { needlev: 1, effecttype: MAGICEFFECT.POWER, effectparam1: 100 },
  { needlev: 1, effecttype: MAGICEFFECT.DMGADD, effectparam1: 50 },
  { needlev: 2, effecttype: MAGICEFFECT.ATTRADD, effectparam1: 200 },
  { needlev: 3, effecttype: MAGICEFFECT.POWER, effectparam1: 250 },
];

/** Skills of rare beasts. */
export const rows = Object.fromEntries(rareBeasts.flatMap(({ id: beast }) => lessons.map((lesson, i) => {
  const id = 10 * beast + i + 1;
  return [id, { id, skill: 1000 * (FIRST_BEAST_SKILL + i) + 1, needitem1: rareBeastItems.lesson, neednum1: 5 * (i + 1), ...lesson }];
})));
