import { growing } from '#game/items/growing';
import type { Reward } from '#game/items/rewards';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { Entry } from './Bag';
import type { Player } from './Player';

/** What a prize that grows with the player brings him now. */
export const growingFor = (player: Player, prize: string | readonly Reward[]): Entry[] =>
  growing(prize, { level: player.level, rebirth: player.attribute(PlayerAttrib.ATTRIB_REINCARNAT) }).map(({ item, num }) => [item, num]);
