import type { Feature } from '../server/Feature';
import { tribulationsOf } from '../server/levels';
import type { Player } from '../server/Player';
import { dropCard } from '../tables/itemtype.tribulation';
import { blockOf } from '../tables/windthunderswordprilev';

/** The day on which he got the card that he has. */
const cardOf = (player: Player) => player.memory('dropcard', () => ({ day: 0 }));

export const hasDropCard = (player: Player): boolean => player.bag.count(dropCard) > 0;

/** Yesterday's cards are gone, also where nobody played at midnight. */
function dissolve(player: Player): void {
  const count = player.bag.count(dropCard);
  if (count && cardOf(player).day !== player.world.today) player.bag.take(dropCard, count);
}

/** What survived tribulations bring, and the card that lets more fall for a day. */
export const feature: Feature = {
  icons: { 'buff/10028': ['lightning-trio', 'violet'], [`item/${dropCard}`]: ['up-card', 'gold'] },

  newDay: dissolve,
  gained(player, type) {
    if (type !== dropCard) return;
    cardOf(player).day = player.world.today;
    player.changed();
  },

  earnsMore(player, type) {
    const { cpri = '' } = player.world.rows<{ cpri: string }>('windthunderswordprilev')[blockOf(tribulationsOf(player))] ?? {};
    const shares = cpri.split('*').map((text) => text.split('~')[1]?.split('-').map(Number) ?? []);
    return shares.find(([item]) => item === type)?.[1] ?? 0;
  },
};
