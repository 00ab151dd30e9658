/*
 * Keeps the god beasts of a player: which he owns, how far each has grown and which one he has
 * chosen. Requests are sorted by act; activating and adding a star both go through grow, while
 * skills and the choice are handled in place. All of them change the one Temple record in the
 * player's memory, and the client is then told the new values.
 */
import { Commands } from '#game/net/Commands';
import { skinAnswer } from '#game/net/FeatureRecords';
import { int64, times } from '#game/net/record';
import { type Beast, beasts, FIRST, skillPrice, taught } from '#modules/godanimal/beasts';
import { GodanmAct } from '#modules/godanimal/GodanmProxy';
import { beastItems, firstBeastSkills, topDegree } from '../beasts';
import { chance } from '../server/chance';
import { type Looks, mayWear, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { askedBy } from '../server/tablePrices';
import { rows as beastRows } from '../tables/statue';

interface Temple {
  beasts: Looks<Beast>;
  chosen: number;
}
const temple = (player: Player): Temple => player.memory('godanimal', () => ({ beasts: {}, chosen: 0 }));
/** Levels that a star brings. */
const PER_STAR = 10;

/** God beasts. */
export const feature: Feature = {
  pictures: Object.fromEntries(Object.values(beastRows).map(({ id, rid3d }) => [`godanimal/img_ss_tx_${id}.png`, { w: 88, h: 88, head: `godanm/${rid3d}` }])),

  commands: {
    [Commands.MSG_GODANM]: byAct({
      [GodanmAct.query]: (player) => {
        const { beasts: owned, chosen } = temple(player);
        // Each owned beast goes out as an active answer of its own before the query answer names
        // the chosen one.
        for (const id of Object.keys(owned)) tell(player, Number(id));
        player.send(Commands.MSG_GODANM, skinAnswer, { act: GodanmAct.query, data1: chosen, data2: 0, data3: 0, data4: 0 });
      },
      [GodanmAct.active]: asks(int64, (player, id) => grow(player, id, false)),
      [GodanmAct.upStar]: asks(int64, (player, id) => grow(player, id, true)),
      [GodanmAct.upSkill]: asks(times(2, int64), (player, [id, place]) => {
        const own = temple(player).beasts[id];
        const price = skillPrice(id, place, own);
        // A string from skillPrice is the reason for refusal; any other truthy price means that
        // the row's cost has to be paid.
        if (typeof price === 'string') return player.tip(price);
        // The first beast's skills have one level each, the others' only one many.
        const next = player.world.rows('faxiangskill')[1000 * id + 100 * (id > FIRST ? 1 : place) + (id > FIRST ? own.skills : 0) + 1];
        // Beast id 3, if above FIRST, with skills at 2 pays by row 3000 + 100 + 2 + 1 = 3103. A
        // bag that cannot pay ends it here, before skills change.
        if (price && !player.bag.pay(askedBy(next, 'cond1*cond2'))) return;
        own.skills = taught(id, place, own);
        player.changed();
        tell(player, id);
      }),
      [GodanmAct.unreal]: asks(int64, (player, id) => {
        const own = temple(player);
        if (!mayWear(player, beasts, own.beasts, id)) return;
        own.chosen = id;
        player.changed();
        player.send(Commands.MSG_GODANM, skinAnswer, { act: GodanmAct.unreal, data1: id, data2: 0, data3: 0, data4: 0 });
      }),
    }),
  },

  // Whoever has no temple yet counts as owning no beasts, and none is made for him here.
  strengthens: (player) => strengthFrom(beasts, (player.features.godanimal as Temple | undefined)?.beasts ?? {}),

  skills(player) {
    const known = temple(player).beasts[FIRST]?.skills ?? 0;
    // The first beast's skills are bits by their place in firstBeastSkills: 5 is binary 101 and
    // yields the first and the third.
    return firstBeastSkills.flatMap(({ id }, i) => (known & (1 << i) ? id : []));
  },

  spoilsOf: 'GOD_ANIMAL',
  fell(_monster, lay, isBoss) {
    if (isBoss) for (const item of [beastItems.token, beastItems.star]) lay(item, 2);
    else if (chance(0.05)) lay(beastItems.skill);
  },

  cheats: {
    godbeasts: {
      about: 'số vật phẩm nuôi thần thú',
      run: (player, [amount = 100]) => player.bag.award(...Object.values(beastItems).map((item): [number, number] => [item, amount])),
    },
  },
};

function tell(player: Player, id: number): void {
  const { star, degree, skills } = temple(player).beasts[id];
  player.send(Commands.MSG_GODANM, skinAnswer, { act: GodanmAct.active, data1: id, data2: star, data3: degree, data4: skills });
}

function grow(player: Player, id: number, isOwned: boolean): void {
  const { beasts: owned } = temple(player);
  // The `in` test binds before `!==`, so ownership is compared with what the act needs. Activating
  // an owned beast, or adding a star to one not owned, ends without an answer.
  if (id in owned !== isOwned) return;
  const own = raise(player, beasts, owned, id, { star: 0, degree: 0, skills: 0 });
  if (!own) return;
  // The degree follows the star after raise: star 0 allows 10, star 1 allows 20, and so on up to
  // topDegree.
  own.degree = Math.min(topDegree, PER_STAR * (own.star + 1));
  tell(player, id);
}
