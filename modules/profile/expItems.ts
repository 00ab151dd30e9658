import { Game } from '#game/Game';
import { levels } from '#game/player/levels';
import { heldAmount } from '#game/shop/costs';

/** What the next level still takes. */
interface ExpNeed {
  /** The level's item, how many are in the pack and how many are missing to the level. */
  item: number;
  held: number;
  missing: number;
  /** There is room for no more experience. */
  isFull: boolean;
}

/** An item brings 1 % more than its table says. */
const PERCENT = 101;

export function ownNeed(): ExpNeed | undefined {
  const { level, exp } = Game.player;
  const row = levels.row(level);
  if (!row) return undefined;
  const { exp: need = 0, item = 0, itemexp = 0 } = row;
  const isFull = exp >= need;
  // In whole numbers: a quotient that comes out even is not rounded up.
  const missing = isFull || !itemexp ? 0 : Math.ceil((100 * (need - exp)) / (PERCENT * itemexp));
  return { item, held: item ? heldAmount(item) : 0, missing, isFull };
}
