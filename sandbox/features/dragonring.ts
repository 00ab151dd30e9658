/*
 * Keeps two levels for each part of a ring, stars and castings, and raises them on request. Both
 * kinds go through one factory, which asks a bar for a reason against it, lets the shared
 * collection code do the raising and then reports the new level. The same records yield the
 * strength of players and rivals, and are shown on the profile. Online players are read through
 * their memory, saved ones directly, with an empty ring where there is none.
 */
import { Commands } from '#game/net/Commands';
import { otherRings, OtherPlayerAct } from '#game/net/OtherRecords';
import { int32 } from '#game/net/record';
import type { CollectionForm, Owned } from '#game/looks/collection';
import { RingAct, ringLevel, ringParts } from '#modules/dragonring/DragonRingRecords';
import { cast, castBar, ringNames, starBar, starred } from '#modules/dragonring/rings';
import type { SavedPlayer } from '../players/PlayerFile';
import { type Looks, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { wakingEssence } from '../tables/divineringpartstar';
import { growthItems } from '../tables/itemtype.pills';

/** Stars and cast levels of the ring's parts. */
interface Ring {
  stars: Looks<Owned>;
  casts: Looks<Owned>;
}

/**
 * Parts are numbered from 1, and each has an entry from the start, so that loops over the keys
 * meet all of them.
 */
const none = (): Looks<Owned> => Object.fromEntries(ringNames.map((_, i) => [i + 1, { star: 0 }]));
const fresh = (): Ring => ({ stars: none(), casts: none() });
/**
 * For reading only: the empty ring it falls back on is not stored in the save.
 */
const known = ({ features }: SavedPlayer): Ring => (features.dragonring as Ring | undefined) ?? fresh();
const ringOf = (player: Player): Ring => player.memory('dragonring', fresh);
/**
 * Joins both records by part and leaves out parts that have neither a star nor a casting. The cast
 * level is kept in a field called `star` too.
 */
const partsOf = ({ stars, casts }: Ring) =>
  Object.entries(stars)
    .map(([part, { star }]) => ({ part: Number(part), star, castLev: casts[Number(part)]?.star ?? 0 }))
    .filter(({ star, castLev }) => star || castLev);

/** Raises a part by a star or a casting, or tells the player why not. */
const raises = (kind: keyof Ring, form: CollectionForm, bar: typeof starBar, act: number) => asks(int32, (player: Player, part) => {
  const ring = ringOf(player);
  if (!starred.rows.row(part)) return;
  // The bar is always given the stars, for a casting as well, so what may be cast depends on stars
  // and not on other castings.
  const refusal = bar(part, (one) => ring.stars[one]?.star ?? 0);
  if (refusal) return player.tip(refusal);
  const own = raise(player, form, ring[kind], part, { star: 0 });
  // Without a result nothing was raised, so neither the new level nor the deed is reported.
  if (!own) return;
  player.send(Commands.MSG_DRAGONRING, ringLevel, { part, level: own.star }, act);
  player.world.happens('did', player, 'rings', 1);
});

/** As the dragons are called. */
const tones = ['jade', 'steel', 'red', 'ink', 'gold', 'violet', 'blue', 'pink'] as const;

/** The divine ring with its eight parts. */
export const feature: Feature = {
  functions: {
    DRAGONRING: { name: 'Nhẫn Thần', place: 'grid', level: 84, icon: ['power-ring', 'gold'], celebrated: true },
    DRAGONRINGUPSTAR: { name: 'Tăng Sao Nhẫn Thần', level: 84 }, DRAGONRINGSHENZHU: { name: 'Đúc Nhẫn Thần', level: 84 },
  },
  pictures: Object.fromEntries(
    ringNames.map((_, i) => [`dragonring/img_sj_sj${i + 1}.png`, { w: 220, h: 220, emblem: 'dragon-spiral', tone: tones[i] }]),
  ),

  commands: {
    [Commands.MSG_DRAGONRING]: byAct({
      [RingAct.query]: (player) =>
        player.send(Commands.MSG_DRAGONRING, ringParts, { reserved: 0, reserved2: 0, parts: partsOf(ringOf(player)) }, RingAct.query),
      [RingAct.upStar]: raises('stars', starred, starBar, RingAct.upStar),
      [RingAct.cast]: raises('casts', cast, castBar, RingAct.cast),
    }),
  },

  strengthens(player) {
    const { stars, casts } = known(player);
    return [...strengthFrom(starred, stars), ...strengthFrom(cast, casts)];
  },

  endows(rival, level) {
    // Replaces whatever ring the rival had. Both names point into the stored object, so the loop
    // below writes straight into the save.
    const { stars, casts } = (rival.features.dragonring = fresh());
    for (const part of Object.keys(stars).map(Number)) {
      // Each further part lags three stars behind, within 0 to 15. Level 300 gives 20 - 3 = 17,
      // cut to 15, for part 1, and 14 for part 2.
      stars[part].star = Math.max(0, Math.min(15, Math.floor(level / 15) - 3 * part));
      // One casting for each five full stars: 14 stars give 2.
      casts[part].star = Math.floor(stars[part].star / 5);
    }
  },

  profiles: {
    [OtherPlayerAct.rings]: (peer, player) =>
      peer.send(Commands.MSG_QUERYOTHER, otherRings, { playerId: player.id, parts: partsOf(known(player)) }, OtherPlayerAct.rings),
  },

  fell(_monster, lay, isBoss) {
    if (!isBoss) return;
    lay(growthItems.ring, 3);
    lay(wakingEssence);
  },

  cheats: {
    ring: {
      about: 'phần của Nhẫn Thần (1-8), số sao, cấp đúc',
      run(player, [part = 1, star = 5, level = 1]) {
        const ring = ringOf(player);
        if (!starred.rows.row(part)) return;
        // Sets both levels outright, without the bar or any price, and then sends the list of
        // parts anew.
        ring.stars[part] = { star };
        ring.casts[part] = { star: level };
        player.changed();
        player.send(Commands.MSG_DRAGONRING, ringParts, { reserved: 0, reserved2: 0, parts: partsOf(ring) }, RingAct.query);
      },
    },
  },
};
