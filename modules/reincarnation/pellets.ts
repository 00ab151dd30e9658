import { maybeNum, maybeText, num, table } from '#game/data/table';
import { rewardsOf } from '#game/items/rewards';
import { VipCardType } from '#game/player/VipCardType';
import type { Cost } from '#game/shop/costs';

/**
 * Pellets of cultivation on sale, by tier: the type of each. How often it is sold a day may stand there too, with its price ("id*count"; nothing:
 * free); else the server alone knows both.
 */
export const pelletTiers = table('reincarnatpellettype', {
  id: num, type3: num, price3: maybeText, limit3: maybeNum, type4: num, price4: maybeText, limit4: maybeNum, type5: num, price5: maybeText, limit5: maybeNum,
});

/** By place: the first is for everybody, the others for who has this card. */
export const cards: readonly (number | undefined)[] = [undefined, VipCardType.VIP_SILVER_CARD, VipCardType.VIP_KING_CARD];

export interface Pellet {
  item: number;
  /** Nothing where only the server knows it. */
  price?: readonly Cost[];
  limit?: number;
  card?: number;
}

/** What is sold on a tier, or on the one below where the table has none for it. */
export function pelletsOf(tier: number): Pellet[] {
  const row = pelletTiers.row(tier) ?? pelletTiers.row(tier - 1);
  if (!row) return [];
  return ([3, 4, 5] as const).map((column, place) => {
    const limit = row[`limit${column}`];
    return { item: row[`type${column}`], price: limit === undefined ? undefined : rewardsOf(row[`price${column}`] ?? ''), limit, card: cards[place] };
  });
}

/** Generic actions of rebirth, beside those that the game itself knows. */
export const RebirthAction = {
  /** Asks for cultivation and stars, and tells them. */
  state: 20502,
  /** Lights the next star, and tells that it was lit. */
  light: 20503,
  /** Buys the pellet of a place, from 1 on. */
  buy: 20504,
} as const;
/** What the answer to `sendReinGiftQuery` tells: tier and purchases, or today's cultivation. */
export const GiftAnswer = { pellets: 2, today: 3 } as const;
