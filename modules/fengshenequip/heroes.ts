import { equipLines } from '#game/items/equipLines';
import type { Gear } from '#game/items/growthSteps';
import { ItemConst } from '#game/items/ItemConst';
import { lineGrowth, pillWorth } from '#game/items/lineGrowth';

const { first, pages, sets } = equipLines.isFengShenEquip;

/** The heroes of the line: each has a group of its places, and a pill that raises what its pieces and their set give. */
export const heroes = ['Na Tra', 'Ngao Bính', 'Ngộ Không', 'Dương Tiễn'].map((name, i) => {
  const places = { first: first + pages * i, last: first + pages * (i + 1) - 1 };
  return { id: i + 1, name, type: 6, places, sets: [sets[i]], pill: ItemConst.FENGSHENPELLET_START + i, worth: pillWorth.hero };
});
export const heroesFor = (gear: Gear) => lineGrowth(heroes, gear);
