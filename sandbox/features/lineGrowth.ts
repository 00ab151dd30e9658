import type { Grown } from '#game/items/lineGrowth';
import { Commands } from '#game/net/Commands';
import { otherJinShenEquips, OtherPlayerAct, otherRings } from '#game/net/OtherRecords';
import { cast, starred } from '#modules/dragonring/rings';
import { bodies, bodiesFor } from '#modules/jinshenequip/bodies';
import type { SavedPlayer } from '../players/PlayerFile';
import { type Looks, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import { gearOf, growthOf } from '../server/growth';
import type { Player } from '../server/Player';

/** Levels of golden bodies, stars and cast levels of the divine ring's parts. */
interface Grows {
  bodies: Looks<Grown>;
  stars: Looks<Grown>;
  casts: Looks<Grown>;
}

const fresh = (): Grows => ({ bodies: {}, stars: {}, casts: {} });
const known = ({ features }: SavedPlayer): Grows => (features.lineGrowth as Grows | undefined) ?? fresh();
/** The levels of the four golden bodies. */
export const bodyLevelsOf = (player: SavedPlayer): number[] => bodies.map(({ id }) => known(player).bodies[id]?.star ?? 0);
const grows = (player: Player): Grows => player.memory('lineGrowth', fresh);

/** Golden bodies and the divine ring, as other players see them. */
export const feature: Feature = {
  strengthens(player, world) {
    const { bodies: grown, stars, casts } = known(player);
    return [...strengthFrom(bodiesFor(gearOf(player, world)), grown), ...strengthFrom(starred, stars), ...strengthFrom(cast, casts)];
  },

  profiles: {
    [OtherPlayerAct.bodies]: (peer, player) => {
      const { places } = growthOf(player);
      const parts = bodies.flatMap(({ id, fused }) => fused.flatMap((part) => (places[part] ? [{ part, level: bodyLevelsOf(player)[id - 1], star: places[part].param1 }] : [])));
      peer.send(Commands.MSG_QUERYOTHER, otherJinShenEquips, { playerId: player.id, parts }, OtherPlayerAct.bodies);
    },
    [OtherPlayerAct.rings]: (peer, player) => {
      const { stars, casts } = known(player);
      const parts = Object.entries(stars).map(([part, { star }]) => ({ part: Number(part), star, castLev: casts[Number(part)]?.star ?? 0 }));
      peer.send(Commands.MSG_QUERYOTHER, otherRings, { playerId: player.id, parts }, OtherPlayerAct.rings);
    },
  },

  cheats: {
    goldenbody: {
      about: 'Kim Thân (1-4), cấp, số sao của mỗi vị trí',
      run(player, [id = 1, star = 10, stars = 3]) {
        const body = bodies.find((one) => one.id === id);
        if (!body) return;
        grows(player).bodies[id] = { star, eaten: 0 };
        for (const place of body.fused) growthOf(player.saved).places[place] = { param1: stars, param2: 0 };
        player.changed();
      },
    },
    ring: {
      about: 'phần của Thần Giới (1-8), số sao, cấp đúc',
      run(player, [part = 1, star = 5, level = 1]) {
        if (!starred.rows.row(part)) return;
        grows(player).stars[part] = { star, eaten: 0 };
        grows(player).casts[part] = { star: level, eaten: 0 };
        player.changed();
      },
    },
  },
};
