/*
 * Keeps a handbook of cards whose stars the player raises, and turns those stars into strength.
 * The query sends each owned card with its star, and the upgrade act goes through raise and
 * reports the new star. Both read the record kept under 'mountseacard', which also feeds the
 * gains. Strong bosses leave the materials.
 */
import type { Gain } from '#game/data/gains';
import type { Owned } from '#game/looks/collection';
import { Commands } from '#game/net/Commands';
import { handbook, starPictures } from '#modules/mountseacard/cards';
import { allCards, cardActionEnum as Act, cardAsked, cardStar } from '#modules/mountseacard/MountSeaCardRecords';
import { mountainSeaCards } from '../mountainSeaCards';
import type { SavedPlayer } from '../players/PlayerFile';
import { oneOf } from '../server/chance';
import { type Looks, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { cardSeries, mountainSeaItems } from '../tables/itemtype.mountainsea';

const cardsOf = (player: Player): Looks<Owned> => player.memory('mountseacard', () => ({}));
/**
 * Takes the record straight from the saved data, since strength is worked out for a SavedPlayer;
 * whoever has no card yet gets an empty one.
 */
const gainsOf = ({ features }: SavedPlayer): Gain[] => strengthFrom(handbook, (features.mountseacard ?? {}) as Looks<Owned>);
const starTones = ['leaf', 'blue', 'violet', 'gold', 'red', 'pink', 'steel'] as const;
/**
 * One stone for each series, with ids that follow one another from the first.
 */
const stones = cardSeries.map((_, i) => mountainSeaItems.stones + i);

/** The card handbook of the mountain-sea. */
export const feature: Feature = {
  functions: { SHANHAITUJIAN: { name: 'Đồ Giám Sơn Hải', level: 200 } },
  pictures: {
    ...Object.fromEntries(mountainSeaCards.map(([, head], i) => [`mountcardhead/${i + 1}.png`, { w: 176, h: 176, head }])),
    ...Object.fromEntries(starPictures.map((path, i) => [path, { w: 28, h: 56, states: 2, piece: 'stars', tone: starTones[i] }])),
  },

  commands: {
    [Commands.MSG_MOUNTCARD]: byAct({
      // Cards that were never raised have no entry and are missing from the list.
      [Act.HANDBOOKACT_QUERY]: (player) =>
        player.send(
          Commands.MSG_MOUNTCARD,
          allCards,
          Object.entries(cardsOf(player)).map(([id, { star }]) => ({ id: Number(id), star })),
          Act.HANDBOOKACT_QUERY,
        ),
      [Act.HANDBOOKACT_UPSTAR]: asks(cardAsked, (player, { id, data }) => {
        // An id without a row in the handbook stops here, before raise could record it. A new card
        // starts from star 0, and the client hears of a change only if raise returns the card.
        const own = handbook.rows.row(id) && raise(player, handbook, cardsOf(player), id, { star: 0 }, data === 1);
        if (own) player.send(Commands.MSG_MOUNTCARD, cardStar, { id, star: own.star }, Act.HANDBOOKACT_UPSTAR);
      }),
    }),
  },

  strengthens: gainsOf,
  // The same gains are handed over again for the mountain-sea, where strength is asked for
  // separately.
  strengthensInMountainSea: (player) => ({ gains: gainsOf(player) }),

  fell({ level }, lay, isBoss) {
    // A boss of level 200 or more leaves two items: one stone of a random series and a jade.
    if (isBoss && level >= 200) for (const item of [oneOf(stones), mountainSeaItems.jade]) lay(item);
  },

  cheats: {
    cards: {
      about: 'số Thẻ Thạch mỗi loại, số Vạn Thú Ngọc',
      // The jade pair is added only for a number other than 0, so the plain cheat gives stones
      // alone.
      run: (player, [amount = 100, jade = 0]) =>
        player.bag.award(...stones.map((stone): [number, number] => [stone, amount]), ...(jade ? [[mountainSeaItems.jade, jade] as [number, number]] : [])),
    },
  },
};
