/*
 * Keeps each player's mounts: which he owns, their steps and stars, the skill each one shows and
 * the pellets eaten. Requests change this record through the shared raising code and answer with
 * the new value; riding goes through the dressing code, which knows the chosen mount. From the
 * record come strength, the skills in a fight and the chance of an extra charge. Steps and stars
 * are two maps with the same mounts as keys, and a mount must be entered in both.
 */
import { equipLines } from '#game/items/equipLines';
import { growthSteps } from '#game/items/growthSteps';
import { suits } from '#game/items/suits';
import type { Owned } from '#game/looks/collection';
import { pelletGains } from '#game/looks/Pellets';
import { Commands } from '#game/net/Commands';
import { int64, times } from '#game/net/record';
import { COMMON_SKILL, mountLevels, mountPellets, mountSkills, mountStars, mountSteps } from '#modules/ride/mounts';
import { mountsRecord, RideAct } from '#modules/ride/RideProxy';
import { anyBelow, chance, oneOf } from '../server/chance';
import { hunger, type Looks, mayWear, raise, strengthFrom } from '../server/collected';
import { chooseMount, chosenMount } from '../server/dressing';
import type { Feature } from '../server/Feature';
import { raisePlace, wornBy } from '../server/growth';
import { pelletsFor } from '../server/pelletsFor';
import { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { mountItems } from '../tables/itemtype.mounts';
import { firstSaddleIcon, saddleItems, saddleType } from '../tables/itemtype.saddles';
import { rows as looks } from '../tables/skinunreal';

/**
 * The two maps are filled together when a mount is activated. The place in shown counts from 1,
 * and eaten has one count for each kind of pellet, in the order of mountPellets.
 */
interface Stable {
  steps: Looks<Owned>;
  stars: Looks<Owned>;
  eaten: number[];
  /** By mount, the place of the skill that it shows. */
  shown: Record<number, number>;
}
const stable = (player: Player): Stable => player.memory('ride', fresh);
/**
 * Read from the stars, as activation fills that map first.
 */
export const ownsMount = (player: Player, id: number): boolean => id in stable(player).stars;
const fresh = (): Stable => ({ steps: {}, stars: {}, eaten: [0, 0, 0], shown: {} });

const chargeChance = 0.03;
/** Bosses from this level on leave saddles. */
const SADDLE_LEVEL = 60;

/** Mounts. */
export const feature: Feature = {
  functions: { EXPLICIT_RIDE: { name: 'Thú Cưỡi', place: 'beasts', level: 15, icon: ['horse-head', 'jade'] } },

  icons: Object.fromEntries(
    (['leather-boot', 'horse-head', 'layered-armor', 'belt-buckles'] as const).map((emblem, i) => [`item/${firstSaddleIcon + i}`, [emblem, 'gold']]),
  ),

  pictures: Object.fromEntries(
    Object.values(looks)
      .filter(({ fetterid }) => fetterid === 1)
      .map(({ id, rid3d }) => [`ride/img_zq_tx_${id}.png`, { w: 88, h: 88, head: `mount/${rid3d}` }]),
  ),

  commands: {
    [Commands.MSG_RIDING]: byAct({
      [RideAct.query]: (player) => {
        const { steps, stars, eaten, shown } = stable(player);
        // Goes through the steps and reads the star of the same id unguarded, which is why no
        // mount may have a step without a star.
        const mounts = Object.entries(steps).map(([id, { star: step }]) => ({
          id: Number(id),
          step,
          star: stars[Number(id)].star,
          skill: shown[Number(id)] ?? 0,
        }));
        player.send(Commands.MSG_RIDING, mountsRecord, { worn: chosenMount(player), mounts }, RideAct.query);
        player.send(Commands.MSG_RIDING, times(3, int64), eaten, RideAct.pellets);
      },
      [RideAct.skill]: asks(times(2, int64), (player, [id, place]) => {
        const { stars, shown } = stable(player);
        const skill = mountSkills(id)[place - 1];
        // A mount not owned counts as star -1, so it fails even for a skill that asks for star 0.
        if (!skill || (stars[id]?.star ?? -1) < skill.star) return;
        shown[id] = place;
        player.changed();
        player.send(Commands.MSG_RIDING, times(3, int64), [id, place, 0], RideAct.skill);
      }),
      [RideAct.active]: asks(int64, (player, id) => {
        const { steps, stars } = stable(player);
        // A mount that already has a step is left alone, so activating twice costs nothing. The
        // step is entered only after raising has succeeded.
        if (steps[id] || !raise(player, mountStars, stars, id, { star: 0 })) return;
        steps[id] = { star: 0 };
        player.send(Commands.MSG_RIDING, int64, id, RideAct.active);
      }),
      [RideAct.upStep]: asks(int64, (player, id) => grow(player, 'steps', id)),
      [RideAct.upStar]: asks(int64, (player, id) => grow(player, 'stars', id)),
      [RideAct.partColor]: asks(int64, (player, position) => {
        const grade = raisePlace(player, growthSteps.saddleGrade, position);
        // Without a new grade nothing is sent.
        if (grade) player.send(Commands.MSG_RIDING, times(2, int64), [position, grade], RideAct.partColor);
      }),
      [RideAct.ride]: asks(int64, (player, id) => {
        if (!mayWear(player, mountSteps, stable(player).steps, id)) return;
        chooseMount(player, id);
        player.send(Commands.MSG_RIDING, int64, id, RideAct.ride);
      }),
    }),
  },

  uses: Object.fromEntries(mountPellets.map((item, kind) => [item, (player: Player, amount: number) => {
    const { eaten } = stable(player);
    // The list belongs to the saved record and is changed in place, so it has to be marked as
    // changed.
    eaten[kind] += amount;
    player.changed();
    player.send(Commands.MSG_RIDING, times(3, int64), eaten, RideAct.pellets);
  }])),

  /** The third skill of the chosen mount: now and then it charges as well. */
  struck(attacker, victim, damage) {
    // A victim that the blow itself has killed is not charged as well.
    if (!(attacker instanceof Player) || !chance(chargeChance) || !victim.isAlive) return;
    const mount = chosenMount(attacker);
    const skill = mountSkills(mount)[2];
    if (!skill || (stable(attacker).stars[mount]?.star ?? -1) < skill.star) return;
    // Half of the blow, rounded up: 101 damage adds 51.
    const harm = Math.ceil(damage / 2);
    victim.hurt(harm, attacker);
    attacker.send(Commands.MSG_RIDING, times(3, int64), [victim.id, harm, 0], RideAct.charge);
  },

  /** Those of the chosen mount, and the one that all mounts and a whole set of their gear raise together. */
  skills(player) {
    const { steps, stars } = stable(player);
    const mount = chosenMount(player);
    const { first, last } = equipLines.isRidingEquip;
    const worn = wornBy(player.saved, player.world);
    // The lowest set among all the places counts, and an empty place counts as 0. Sets 3, 3, 2 and
    // 3 make set 2.
    const set = Math.min(...Array.from({ length: last - first + 1 }, (_, i) => worn.get(first + i)?.equipsetid1 ?? 0));
    // Starts from what the set brings and adds each owned mount by its step. The table key joins
    // both: mount 12 at step 5 is row 1205. A missing row adds 0.
    const level = Object.entries(steps).reduce(
      (sum, [id, { star }]) => sum + (mountLevels.row(100 * Number(id) + star)?.addlev ?? 0),
      suits.row(set)?.num2_3 ?? 0,
    );
    // Level 1 is COMMON_SKILL itself and level 3 is two above it; at level 0 there is no common
    // skill.
    return [...mountSkills(mount).filter(({ star }) => (stars[mount]?.star ?? -1) >= star).map(({ id }) => id), ...(level ? [COMMON_SKILL + level - 1] : [])];
  },

  idle: (player) => hunger(player, mountSteps, stable(player).steps),

  // Looks at the saved record without creating one, so a player without mounts simply gains
  // nothing.
  strengthens(player) {
    const known = player.features.ride as Stable | undefined;
    return known ? [...pelletGains(known.eaten), ...strengthFrom(mountSteps, known.steps), ...strengthFrom(mountStars, known.stars)] : [];
  },

  // Ordinary monsters leave something one time in ten. The step item stands twice among the four
  // choices, so it makes up half of those drops.
  fell({ table: { level } }, lay, isBoss, winner) {
    if (isBoss) {
      lay(mountItems.star, 3);
      // Better makes are with stronger bosses: newcomers would need nothing else for long.
      if (level >= SADDLE_LEVEL) lay(saddleType(anyBelow(4), anyBelow(Math.min(3, 1 + Math.floor(level / 40)))));
      lay(saddleItems.grade, 2);
      // Only a player as winner has a record to choose pellets by. The list can be empty, and then
      // there is nothing to draw from.
      const pellets = winner instanceof Player ? pelletsFor(winner, mountPellets, stable(winner).eaten) : [];
      if (pellets.length) lay(oneOf(pellets));
    } else if (chance(0.1)) lay(oneOf([mountItems.own, mountItems.step, mountItems.step, saddleItems.forge]));
  },

  cheats: {
    saddles: {
      about: 'yên cương loại 1-3 và số nguyên liệu',
      // Makes are typed as 1 to 3 but counted from 0 in the item types.
      run: (player, [make = 1, amount = 500]) =>
        player.bag.award(
          ...[0, 1, 2, 3].map((place): [number, number] => [saddleType(place, make - 1), 1]),
          [saddleItems.forge, amount],
          [saddleItems.grade, amount],
        ),
    },
    mounts: {
      about: 'số vật phẩm nuôi thú cưỡi',
      run: (player, [amount = 100]) => player.bag.award(...[...Object.values(mountItems), ...mountPellets].map((item): [number, number] => [item, amount])),
    },
  },
};

/**
 * Steps and stars grow alike, differing in table and reply. The mount must be owned already: the
 * check on its entry comes before raising, so the fresh record passed along cannot bring in a new
 * mount here.
 */
function grow(player: Player, way: 'steps' | 'stars', id: number): void {
  const owned = stable(player)[way];
  const own = owned[id] && raise(player, way === 'steps' ? mountSteps : mountStars, owned, id, { star: 0 });
  if (own) player.send(Commands.MSG_RIDING, times(2, int64), [id, own.star], way === 'steps' ? RideAct.upStep : RideAct.upStar);
}
