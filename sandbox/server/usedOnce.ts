import { inLetters } from '../features/email';
import type { Entry } from './Bag';
import type { Player } from './Player';

/** Why so many of a thing cannot be used now. */
export const useRefusal = (player: Player, type: number, amount: number): string | undefined => (
  player.world.features.flatMap(({ unusable }) => unusable?.[type] ?? []).map((check) => check(player, amount)).find(Boolean)
);

/** Why he is not sold these things: none of them exists, or he has what is used once. */
export const saleRefusal = (player: Player, ...things: readonly Entry[]): string | undefined => (
  things.some((thing) => player.bag.knows(thing)) ? onceRefusal(player, ...things) : 'Gói này trống, không bán'
);

/** Why nobody is sold things that are used once: he has what they bring, or has them lying unused, be it in a letter. Nothing where one of them is still of use. */
export function onceRefusal(player: Player, ...things: readonly Entry[]): string | undefined {
  const { bag, world } = player;
  const refusals = things.map(([type, amount]) => {
    if (!world.features.some(({ usedOnce }) => usedOnce?.includes(type))) return undefined;
    return bag.items.some((item) => item.type === type) || inLetters(player, type) ? 'Đã có, hãy dùng trước' : useRefusal(player, type, amount);
  });
  return refusals.every(Boolean) ? refusals[0] : undefined;
}
