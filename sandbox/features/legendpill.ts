/*
 * Keeps a star and an eaten count per element in the player's memory under 'legendpill' and turns
 * them into strength. Using pills adds to the eaten count, the upStar action tries for a star
 * through raise, and strengthens reads the same kind of record back from the saved player. Bosses
 * lay one pill of a random element.
 */
import type { Grown } from '#game/items/lineGrowth';
import { LegendPillAction } from '#modules/legendpill/LegendPillProxy';
import { elements, pillsFor } from '#modules/legendpill/pills';
import { oneOf } from '../server/chance';
import { type Looks, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import { gearOf } from '../server/growth';
import type { Player } from '../server/Player';

const fresh = (): Grown => ({ star: 0, eaten: 0 });
const pillsOf = (player: Player): Looks<Grown> => player.memory('legendpill', () => Object.fromEntries(elements.map(({ id }) => [id, fresh()])));
const tell = (player: Player, id: number): void => {
  const { star, eaten } = pillsOf(player)[id];
  player.answer(LegendPillAction.tell, [id, star, eaten]);
};

/** Pills that strengthen ice-snow, fire and thunder gear. */
export const feature: Feature = {
  functions: { LEGENDPILL: { name: 'Linh Đan Truyền Thuyết', level: 45 } },
  pictures: {
    ...Object.fromEntries(([[1, 'frozen-orb', 'blue'], [2, 'fire-gem', 'red'], [5, 'lightning-trio', 'violet']] as const).flatMap(([mark, emblem, tone]) => [
      [`legendpill/icon_cqjx${mark}.png`, { w: 62, h: 62, emblem, tone }], [`legendpill/img_cqjx_wp${mark}.png`, { w: 220, h: 220, emblem, tone }],
    ])),
  },

  actions: {
    [LegendPillAction.tell]: (player) => { for (const { id } of elements) tell(player, id); },
    // raise decides whether the star goes up. The numbers are told again only when it returns
    // something, so a failed try sends no tell from here.
    [LegendPillAction.upStar]: (player, [id]) =>
      void (raise(player, pillsFor(gearOf(player.saved, player.world)), pillsOf(player), id, fresh()) && tell(player, id)),
  },
  uses: Object.fromEntries(elements.map(({ id, pill }) => [pill, (player: Player, amount: number) => {
    // A stack counts as a whole: 3 eaten and an amount of 10 make 13.
    pillsOf(player)[id].eaten += amount;
    player.changed();
  }])),

  // Works on the saved player, so a missing record falls back to an empty object here.
  strengthens: (player, world) => strengthFrom(pillsFor(gearOf(player, world)), (player.features.legendpill ?? {}) as Looks<Grown>),

  fell(_monster, lay, isBoss) {
    if (isBoss) lay(oneOf(elements).pill, 1);
  },

  cheats: {
    legendpills: {
      about: 'số Linh Đan của mỗi hệ Truyền Thuyết',
      run: (player, [amount = 10]) => player.bag.award(...elements.map(({ pill }): [number, number] => [pill, amount])),
    },
  },
};
