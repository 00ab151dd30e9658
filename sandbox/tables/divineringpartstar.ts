import { ItemConst } from '#game/items/ItemConst';
import type { ringStars } from '#game/items/lineTables';
import { growthItems } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

const PARTS = 8;
export const wakingEssence = ItemConst.DRAGONRINGUPSTAR_START + 1;

/** The levels of all parts of the divine ring, by `width` x part + level. Every fifth brings the next level of the skill. */
export const ringLevels = (most: number, width: number, worth: number, firstMagic: number): Rows<RowFor<typeof ringStars>> => Object.fromEntries(Array.from({ length: PARTS * most }, (_, i) => {
  const level = 1 + (i % most);
  const id = width * (1 + Math.floor(i / most)) + level;
  return [id, { id, needitem1: growthItems.ring, neednum1: level, atk: worth * level, def: worth * level, life: 10 * worth * level, magic: firstMagic + Math.floor(level / 5) }];
}));

const stars = ringLevels(15, 100, 800, 7_110_001);
/** The second part also asks for an essence to wake. */
const WAKES = 201;
export const rows = { ...stars, [WAKES]: { ...stars[WAKES], needitem2: wakingEssence, neednum2: 1 } };
