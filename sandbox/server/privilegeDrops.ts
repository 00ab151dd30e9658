import { Commands } from '#game/net/Commands';
import { int32, times } from '#game/net/record';
import { KnbKind, PLACES } from '#modules/valdprivilege/drops';
import type { Player } from './Player';

/** What monsters have left for a player's privileges today; `awakenings` by the places of his gear. */
export const droppedToday = (player: Player) =>
  player.daily('droppedToday', () => ({ knb: 0, silver: 0, cultivation: 0, awakenings: Array.from({ length: PLACES }, () => 0) }));

/** The day's KNB of one kind; awakenings by their place, from 1. */
export function tellDroppedKnb(player: Player, kind: number, place: number): void {
  const { knb, awakenings } = droppedToday(player);
  const sum = kind === KnbKind.drops ? knb : awakenings[place - 1];
  if (sum !== undefined) player.send(Commands.MSG_VALDTEQUAN, times(3, int32), [kind, sum, place], 3);
}
