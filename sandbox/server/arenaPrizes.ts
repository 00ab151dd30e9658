import { rewardsOf } from '#game/items/rewards';
import type { SavedPlayer } from '../players/PlayerFile';
import { award } from './dungeons';
import type { Player } from './Player';
import { packIsFull } from './refusals';
import { isRival } from './rivals';
import type { World } from './World';

/** What waits in an arena once it is reached; its bit in the mask of those that were taken. */
interface ArenaPrize { bit: number; isReached: boolean; items?: string; title: string }

const isTaken = (mask: number, bit: number): boolean => Math.floor(mask / 2 ** bit) % 2 === 1;

/** Gives a prize that is reached, not taken, and finds room. */
export function give(player: Player, isReached: boolean, mask: number, bit: number, text = ''): boolean {
  const rewards = rewardsOf(text);
  const reason =
    !isReached || !text
      ? 'Chưa đạt điều kiện nhận'
      : isTaken(mask, bit)
        ? 'Phần thưởng này đã nhận'
        : player.bag.fits(...rewards.map(({ item, num }): [number, number] => [item, num]))
          ? undefined
          : packIsFull;
  if (reason) player.tip(reason);
  else award(player, rewards);
  player.changed();
  return !reason;
}

/** What somebody has reached and not taken comes by mail, each under its title. Answers the mask with all of that. */
export function sendLeft(world: World, to: SavedPlayer, mask: number, prizes: readonly ArenaPrize[]): number {
  const left = isRival(to) ? [] : prizes.filter(({ bit, isReached }) => isReached && !isTaken(mask, bit));
  for (const { items = '', title } of left) world.mail(to, rewardsOf(items), title);
  if (left.length) world.file.changed(to);
  return left.reduce((sum, { bit }) => sum + 2 ** bit, mask);
}

export interface GradeRow { id: number; name: string; lev1: number; award?: string }

/** The same for the grades of a season that has ended. */
export function sendGrades(world: World, to: SavedPlayer, mask: number, points: number, rows: readonly GradeRow[], arena: string): void {
  sendLeft(
    world,
    to,
    mask,
    rows.map(({ award: items, id, lev1, name }) => ({ bit: id - 1, isReached: points >= lev1, items, title: `${arena}: hạng ${name}` })),
  );
}
