/*
 * Raises the Kun, its skill and its looks by stars, and turns those stars into strength for the
 * owner. The three collections share one shape and go through the same raise and strengthFrom,
 * each with its own table. The record also holds the look worn, which changes only if mayWear
 * agrees. Stars of the Kun and of its looks set how much it devours, and on mountain-sea maps that
 * sum becomes the owner's extra strikes.
 */
import type { Gain } from '#game/data/gains';
import type { Owned } from '#game/looks/collection';
import { isKind } from '#game/map/mapKindTable';
import { Commands } from '#game/net/Commands';
import { uint32 } from '#game/net/record';
import { KUN, kun, looks, maxStar, SKILL, skill } from '#modules/shanhaijukun/kun';
import { KunAct, kunLook, kunLooks, kunStar, kunState } from '#modules/shanhaijukun/ShanhaiJukunRecords';
import type { SavedPlayer } from '../players/PlayerFile';
import { type Looks, mayWear, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { mountainSeaItems } from '../tables/itemtype.mountainsea';
import { kunFigure, kunNames } from '../tables/monstertype.mountainsea';

interface Kun {
  kun: Looks<Owned>;
  skill: Looks<Owned>;
  looks: Looks<Owned>;
  /** The look that it wears, 0 for its own. */
  worn: number;
}
/**
 * KUN and SKILL start at star 0 because their stars are read elsewhere without a check; looks
 * starts empty and is read only as a whole or by id.
 */
const fresh = (): Kun => ({ kun: { [KUN]: { star: 0 } }, skill: { [SKILL]: { star: 0 } }, looks: {}, worn: 0 });
const known = ({ features }: SavedPlayer): Kun => (features.shanhaijukun as Kun | undefined) ?? fresh();
const kunOf = (player: Player): Kun => player.memory('shanhaijukun', fresh);
/** Every second level it can devour more. */
const devours = (star: number): number => 1 + Math.floor(star / maxStar / 2);

/**
 * Each star of each look counts one: looks at 2 and 3 stars give 5, and no looks give 0.
 */
const fromLooks = ({ looks: owned }: Kun): number => Object.values(owned).reduce((sum, look) => sum + look.star, 0);

/**
 * Both strength hooks read this one list, so a change here shows inside the mountain-sea and
 * outside it.
 */
function gainsOf(player: SavedPlayer): Gain[] {
  const own = known(player);
  return [...strengthFrom(kun, own.kun), ...strengthFrom(skill, own.skill), ...strengthFrom(looks, own.looks)];
}

/** The giant Kun of the mountain-sea. */
export const feature: Feature = {
  functions: { SHANHAITUNSHI: { name: 'Cự Côn', level: 220 } },

  commands: {
    [Commands.MSG_SHANHAIJUKUN]: byAct({
      [KunAct.query](player) {
        const own = kunOf(player);
        const { star } = own.kun[KUN];
        // The two devouring numbers stay apart here, while passive adds them. Were maxStar 10,
        // star 19 would give a devouringlevel of 1 and star 20 a 2. A worn look without a row
        // falls back to kunFigure.
        const state = {
          id: star,
          devouringlevel: devours(star),
          devouringlevelalways: fromLooks(own),
          skillId: 1000 * SKILL + own.skill[SKILL].star,
          rid: looks.rows.row(own.worn)?.rid ?? kunFigure,
          look: own.worn,
        };
        player.send(Commands.MSG_SHANHAIJUKUN, kunState, state, KunAct.query);
      },
      [KunAct.upStar](player) {
        const own = raise(player, kun, kunOf(player).kun, KUN, { star: 0 });
        if (own) player.send(Commands.MSG_SHANHAIJUKUN, kunStar, { id: own.star, devouringlevel: devours(own.star) }, KunAct.upStar);
      },
      [KunAct.upSkill](player) {
        const own = raise(player, skill, kunOf(player).skill, SKILL, { star: 0 });
        // The same sum as skillId in the query: at star 7 it is 1000 * SKILL + 7, so stars must
        // stay below 1000 to keep skills apart.
        if (own) player.send(Commands.MSG_SHANHAIJUKUN, uint32, 1000 * SKILL + own.star, KunAct.upSkill);
      },
      [KunAct.looks]: (player) => player.send(Commands.MSG_SHANHAIJUKUN, kunLooks, {
        reserved: 0, reserved2: 0, looks: Object.entries(kunOf(player).looks).map(([type, { star }]) => ({ dwKunType: Number(type), dwUnrealLev: star })),
      }, KunAct.looks),
      [KunAct.upLook]: asks(uint32, (player, look) => {
        // The row is looked up first, so an id outside the table never reaches raise and adds no
        // entry to the looks.
        const own = looks.rows.row(look) && raise(player, looks, kunOf(player).looks, look, { star: 0 });
        if (own) player.send(Commands.MSG_SHANHAIJUKUN, kunLook, { dwKunType: look, dwUnrealLev: own.star }, KunAct.upLook);
      }),
      [KunAct.wear]: asks(uint32, (player, look) => {
        const own = kunOf(player);
        if (!mayWear(player, looks, own.looks, look)) return;
        own.worn = look;
        player.changed();
        player.send(Commands.MSG_SHANHAIJUKUN, uint32, look, KunAct.wear);
      }),
    }),
  },

  /** By each level that it devours more, its owner strikes a hundredth harder there. */
  passive: ({ saved }) =>
    saved.features.shanhaijukun && isKind('isInshanhai', saved.map) ? { strikes: devours(known(saved).kun[KUN].star) + fromLooks(known(saved)) } : {},

  strengthens: gainsOf,
  strengthensInMountainSea: (player) => ({ gains: gainsOf(player) }),

  fell({ level }, lay, isBoss) {
    if (isBoss && level >= 200) lay(mountainSeaItems.meal, 5);
  },

  cheats: {
    kun: {
      about: 'số thức ăn của Cự Côn, kèm sách và trứng; sao',
      run(player, [amount = 100, star]) {
        // Egg ids follow one another in the order of kunNames: the first name has eggs + 0, the
        // second eggs + 1.
        player.bag.award(
          [mountainSeaItems.meal, amount],
          [mountainSeaItems.scroll, amount],
          ...kunNames.map((_, i): [number, number] => [mountainSeaItems.eggs + i, amount]),
        );
        // A star of 0 ends here like a missing one, so this cheat cannot set the Kun back to 0.
        if (!star) return;
        const own = kunOf(player).kun[KUN];
        // Written straight into the record without raise; the upStar message below then tells the
        // player as a usual rise would.
        own.star = star;
        player.changed();
        player.send(Commands.MSG_SHANHAIJUKUN, kunStar, { id: star, devouringlevel: devours(star) }, KunAct.upStar);
      },
    },
  },
};
