import { levels } from '#game/player/levels';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { rebirths } from '#game/player/rebirths';
import { ItemResource } from './ItemResource';
import { type Reward, rewardsOf } from './rewards';

/** Whose prize it is. Rebirths count in stars. */
export interface Grown {
  level: number;
  rebirth: number;
}

const own = (): Grown => ({ level: Game.player?.level ?? 0, rebirth: Logics.commonLogic.reincarnationLevel });

/**
 * Prizes that grow with the player: a unit of experience is worth what his level says, a unit of cultivation what his rebirth
 * says; all else stays as it is. Cells and tips count by it; the local server has words of its own (`growingFor`).
 *
 *     showRewards(this.__list, growing('7*10,45*10'));
 */
export function growing(prize: string | readonly Reward[], { level, rebirth } = own()): Reward[] {
  const worth: Readonly<Record<number, number | undefined>> = {
    [ItemResource.SPECIAL_EXP]: levels.row(Math.min(level, levels.ids().at(-1) ?? 0))?.standardexp,
    [ItemResource.XIUWEI]: rebirths.row(Math.max(1, rebirth))?.xwefficiency,
  };
  return (typeof prize === 'string' ? rewardsOf(prize) : prize).map(({ item, num }) => ({ item, num: Math.floor(num * (worth[item] ?? 1)) }));
}
