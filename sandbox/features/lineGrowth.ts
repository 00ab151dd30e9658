import type { Grown } from '#game/items/lineGrowth';
import { Commands } from '#game/net/Commands';
import { otherJinShenEquips, OtherPlayerAct } from '#game/net/OtherRecords';
import { bodies, bodiesFor } from '#modules/jinshenequip/bodies';
import type { SavedPlayer } from '../players/PlayerFile';
import { type Looks, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import { gearOf, growthOf } from '../server/growth';
import type { Player } from '../server/Player';

/** Levels of golden bodies. */
interface Grows {
  bodies: Looks<Grown>;
}

const fresh = (): Grows => ({ bodies: {} });
const known = ({ features }: SavedPlayer): Grows => (features.lineGrowth as Grows | undefined) ?? fresh();
/** The levels of the four golden bodies. */
export const bodyLevelsOf = (player: SavedPlayer): number[] => bodies.map(({ id }) => known(player).bodies[id]?.star ?? 0);
const grows = (player: Player): Grows => player.memory('lineGrowth', fresh);

/** Golden bodies, as other players see them. */
export const feature: Feature = {
  strengthens: (player, world) => strengthFrom(bodiesFor(gearOf(player, world)), known(player).bodies),

  profiles: {
    [OtherPlayerAct.bodies]: (peer, player) => {
      const { places } = growthOf(player);
      const parts = bodies.flatMap(({ id, fused }) => fused.flatMap((part) => (places[part] ? [{ part, level: bodyLevelsOf(player)[id - 1], star: places[part].param1 }] : [])));
      peer.send(Commands.MSG_QUERYOTHER, otherJinShenEquips, { playerId: player.id, parts }, OtherPlayerAct.bodies);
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
  },
};
