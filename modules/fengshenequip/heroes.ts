import { equipLines } from '#game/items/equipLines';
import type { Gear } from '#game/items/growthSteps';
import { lineGrowth, pillWorth } from '#game/items/lineGrowth';
import { heroPills } from '#game/items/lines/isFengShenEquip';
import { pagesOf } from '#game/items/places';

const { pages: { names }, sets } = equipLines.isFengShenEquip;
const pages = pagesOf(equipLines.isFengShenEquip);

/** The heroes of the line: each has a group of its places, and a pill that raises what its pieces and their set give. */
export const heroes = names.map((name, i) => ({ id: i + 1, name, type: 6, places: pages[i], sets: [sets[i]], pill: heroPills[i], worth: pillWorth.hero }));
export const heroesFor = (gear: Gear) => lineGrowth(heroes, gear);
