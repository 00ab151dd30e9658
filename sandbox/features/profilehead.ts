/*
 * Answers the client's requests about portraits, frames and chat frames: which are owned, raising
 * one, and putting one on. The owned ones with their stars lie in the player's memory, while the
 * ones in use lie in his looks, one field for each kind. Raising changes the first, wearing the
 * second, and a new look is then passed on to those who show it.
 */
import { Commands } from '#game/net/Commands';
import { heads, type OwnedHead } from '#modules/profilehead/heads';
import { HeadAct, headRequest, headsAnswer, raisedAnswer, usedAnswer } from '#modules/profilehead/ProfileHeadRecords';
import { type Looks, mayWear, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import { showMember } from '../server/guilds';
import type { Player } from '../server/Player';
import { asks } from '../server/requests';
import { headItem } from '../tables/touxiang';
import { introduceAnew } from './friends';

const { MSG_PROFILEHEAD } = Commands;
/** Where others see the one of each kind that is in use. */
const seen = ['headunreal', 'headframeunreal', 'headbubbleunreal'] as const;
const headsOf = (player: Player): Looks<OwnedHead> => player.memory('profilehead', () => ({}));

/** Portraits, their frames and chat frames. */
export const feature: Feature = {
  functions: { PROFILE_HEAD: { name: 'Chân Dung', level: 10, icon: ['woman-elf-face', 'pink'] } },

  commands: {
    [MSG_PROFILEHEAD]: asks(headRequest, (player, { act, look }) => {
      const owned = headsOf(player);
      if (act === HeadAct.query) {
        const looks = Object.entries(owned).map(([id, { star }]) => ({ id: Number(id), lev: star }));
        // The used ids go out in the order of the seen list, with 0 for a kind of which none is in
        // use.
        player.send(MSG_PROFILEHEAD, headsAnswer, headsAnswer.make({ looks, used: seen.map((name) => player.looks[name] ?? 0) }), act);
      } else if (act === HeadAct.raise) {
        const own = raise(player, heads, owned, look, { star: 0 });
        // When raise returns nothing, no answer is sent.
        if (own) player.send(MSG_PROFILEHEAD, raisedAnswer, { id: look, lev: own.star }, act);
      } else if (act === HeadAct.use && mayWear(player, heads, owned, look)) {
        // Places count from 1 and the list from 0, so a look of place 2 is written to
        // headframeunreal. The look must be set before the calls below tell others about it.
        player.looks[seen[heads.place!(look) - 1]] = look;
        player.showLooks();
        showMember(player);
        introduceAnew(player);
        player.send(MSG_PROFILEHEAD, usedAnswer, { id: look, value: 1 }, act);
      }
    }),
  },

  strengthens: ({ features }) => strengthFrom(heads, (features.profilehead ?? {}) as Looks<OwnedHead>),

  cheats: { heads: { about: 'số Ngọc Chân Dung', run: (player, [amount = 100]) => player.bag.award([headItem, amount]) } },
};
