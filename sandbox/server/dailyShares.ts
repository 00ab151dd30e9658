import type { Reward } from '#game/items/rewards';
import type { Player } from './Player';

/** Something paid for that brings its share day by day. */
export interface Share {
  name: string;
  /** The last day that has one, as `World.today` counts; 0 where he does not hold it. */
  until: number;
  rewards: readonly Reward[];
}

/** The last day whose share he has had, of each. */
const had = (player: Player): Record<string, number> => player.memory('shares', () => ({}));

export const hadShare = (player: Player, name: string): boolean => had(player)[name] >= player.world.today;

export function takeShare(player: Player, name: string): void {
  had(player)[name] = player.world.today;
  player.changed();
}

/** Nobody pays for a day and gets nothing: what he did not take comes by letter. Runs at each new day of his. */
export function sendShares(player: Player, title: string, shares: readonly Share[]): void {
  const yesterday = player.world.today - 1;
  const days = had(player);
  const left = shares.flatMap(({ name, until, rewards }) => {
    const last = days[name] ?? yesterday;
    const missed = Math.max(0, Math.min(yesterday, until) - last);
    days[name] = Math.max(last, yesterday);
    return missed ? rewards.map(({ item, num }) => ({ item, num: num * missed })) : [];
  });
  player.changed();
  player.world.mail(player.saved, left, title);
}
