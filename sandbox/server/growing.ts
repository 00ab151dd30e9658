import { ItemResource } from '#game/items/ItemResource';
import { type Reward, rewardsOf } from '#game/items/rewards';
import type { Entry } from './Bag';
import { levelsOf } from './levels';
import type { Player } from './Player';

/** By what prizes grow. Rebirths count in stars. */
export interface Grown {
  level: number;
  rebirth: number;
}
export const grownNow = ({ level, saved }: Player): Grown => ({ level, rebirth: levelsOf(saved).rebirth });

/** What a unit of experience is worth at a level, and one of cultivation at a rebirth; of all else one. */
export function worthFor({ world }: Player, item: number, { level, rebirth }: Grown): number {
  if (item === ItemResource.XIUWEI) return world.rows<{ xwefficiency?: number }>('reincarnat')[rebirth || 1]?.xwefficiency ?? 1;
  if (item !== ItemResource.SPECIAL_EXP) return 1;
  const levels = world.rows<{ standardexp?: number }>('levupexp');
  return (levels[level] ?? Object.values(levels).at(-1))?.standardexp ?? 1;
}

/** What a prize that grows with the player brings him now, or as he was. */
export const growingFor = (player: Player, prize: string | readonly Reward[], as = grownNow(player)): Entry[] =>
  (typeof prize === 'string' ? rewardsOf(prize) : prize).map(({ item, num }) => [item, Math.floor(num * worthFor(player, item, as))]);
