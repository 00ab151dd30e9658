/*
 * Keeps a player's umbrella: the star it has been raised to and the pellets eaten of each kind.
 * Both lie in one record in his memory, from which skills and strength are worked out. Monsters
 * drop what feeds it, uses adds eaten pellets, and the step request raises the star.
 */
import { pelletGains } from '#game/looks/Pellets';
import { Commands } from '#game/net/Commands';
import { skinAnswer } from '#game/net/FeatureRecords';
import type { Owned } from '#game/looks/collection';
import { LuosanAct } from '#modules/huaxing/LuosanProxy';
import { UMBRELLA, umbrellaPellets, umbrellas, umbrellaSkills } from '#modules/huaxing/umbrella';
import { chance, oneOf } from '../server/chance';
import { type Looks, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import { pelletsFor } from '../server/pelletsFor';
import { Player } from '../server/Player';
import { byAct } from '../server/requests';
import { umbrellaItem } from '../tables/itemtype.umbrella';

interface Umbrella {
  owned: Looks<Owned>;
  eaten: number[];
}
const umbrella = (player: Player): Umbrella => player.memory('umbrella', () => ({ owned: { [UMBRELLA]: { star: 0 } }, eaten: [0, 0, 0] }));
const tellStep = (player: Player): void =>
  player.send(Commands.MSG_LUOSAN, skinAnswer, { act: LuosanAct.query, data1: umbrella(player).owned[UMBRELLA].star, data2: 0, data3: 0, data4: 0 });
function tellPellets(player: Player): void {
  const [data1, data2, data3] = umbrella(player).eaten;
  player.send(Commands.MSG_LUOSAN, skinAnswer, { act: LuosanAct.pellets, data1, data2, data3, data4: 0 });
}

/** The umbrella. */
export const feature: Feature = {
  functions: { LUOSAN: { name: 'La Tán', place: 'looks', level: 45, icon: ['lotus', 'pink'] } },

  commands: {
    [Commands.MSG_LUOSAN]: byAct({
      [LuosanAct.query]: (player) => {
        tellStep(player);
        tellPellets(player);
      },
      [LuosanAct.step]: (player) => {
        // The new star is told only if raise succeeds.
        if (raise(player, umbrellas, umbrella(player).owned, UMBRELLA, { star: 0 })) tellStep(player);
      },
    }),
  },

  uses: Object.fromEntries(umbrellaPellets.map((item, kind) => [item, (player: Player, amount: number) => {
    // The pellet's place in umbrellaPellets is also its place in eaten, so reordering that list
    // would mix up counts already saved.
    umbrella(player).eaten[kind] += amount;
    player.changed();
  }])),

  skills: (player) => umbrellaSkills.filter(({ star }) => umbrella(player).owned[UMBRELLA].star >= star).map(({ id }) => id),

  strengthens(player) {
    // Looks without creating a record: who has none gets no strength from it.
    const known = player.features.umbrella as Umbrella | undefined;
    return known ? [...pelletGains(known.eaten), ...strengthFrom(umbrellas, known.owned)] : [];
  },

  fell(_monster, lay, isBoss, winner) {
    // Bosses drop at most one pellet, picked from those pelletsFor allows the winner after what he
    // has eaten. Other monsters have a 6% chance of the raising item instead.
    const pellets = isBoss && winner instanceof Player ? pelletsFor(winner, umbrellaPellets, umbrella(winner).eaten) : [];
    if (pellets.length) lay(oneOf(pellets));
    if (!isBoss && chance(0.06)) lay(umbrellaItem);
  },

  cheats: {
    umbrella: {
      about: 'số vật phẩm nuôi La Tán',
      run: (player, [amount = 100]) => player.bag.award(...[umbrellaItem, ...umbrellaPellets].map((item): [number, number] => [item, amount])),
    },
  },
};
