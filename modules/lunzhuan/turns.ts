import { numbers } from '#game/data/numbers';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { bodyGear } from '#game/items/recipes';
import type { Cost } from '#game/shop/costs';

/** Turns a place, told from 1; 0 asks for all. Answers tell a place, how often it was turned, and how often the player's rebirths allow it. */
export const TURN = numbers.additions.action + 35;

/** From the helmet on; the wristbands are never turned. */
export const TURNING_PLACES = 11;
export const positionAt = (place: number): number => P.ITEMPOSITION_HELMET + place - 1;

/** Only pieces that close a set of ranks can be turned in. */
export const turningRanks: readonly number[] = [5, 10, 15, 20, 25, 30, 35, 40, 45, 50];

/** The spare piece that a turn takes: of its place, of no less than a rank, and no better than what is worn there. */
export function priceOfTurn(place: number, needequip: number, worn: number): readonly Cost[] {
  const ranks = turningRanks.filter((rank) => rank >= needequip && rank <= Math.max(worn, needequip));
  const anyOf = ranks.map((rank) => bodyGear(positionAt(place), rank));
  return [{ item: anyOf[0], num: 1, anyOf, stores: [P.ITEMPOSITION_NORMALPACK] }];
}

/** Why a place that was turned so often cannot be turned again yet. */
export function turnRefusal(level: number, allowed: number, needequip: number, worn: number): string | undefined {
  if (level > allowed) return `Cần ${level} Chuyển`;
  return worn < needequip ? `Cần mặc trang bị bậc ${needequip} trở lên` : undefined;
}
