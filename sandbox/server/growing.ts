import { growing } from '#game/items/growing';
import type { Reward } from '#game/items/rewards';
import type { Entry } from './Bag';
import { levelsOf } from './levels';
import type { Player } from './Player';

/** What a prize that grows with the player brings him now. */
export const growingFor = (player: Player, prize: string | readonly Reward[]): Entry[] =>
  growing(prize, { level: player.level, rebirth: levelsOf(player.saved).rebirth }).map(({ item, num }) => [item, num]);
