import { equipLines } from '#game/items/equipLines';
import type { Gear } from '#game/items/growthSteps';
import { ItemConst } from '#game/items/ItemConst';
import { lineGrowth, pillWorth } from '#game/items/lineGrowth';
import { pagesOf } from '#game/items/places';

const { sets } = equipLines.isFengShenEquip;
const pages = pagesOf(equipLines.isFengShenEquip);

/** The heroes of the line: each has a group of its places, and a pill that raises what its pieces and their set give. */
export const heroes = ['Na Tra', 'Ngao Bính', 'Ngộ Không', 'Dương Tiễn'].map((name, i) => ({ id: i + 1, name, type: 6, places: pages[i], sets: [sets[i]], pill: ItemConst.FENGSHENPELLET_START + i, worth: pillWorth.hero }));
export const heroesFor = (gear: Gear) => lineGrowth(heroes, gear);
