import type { PassLevel, PassState, Track } from '#game/activity/passLevels';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { DAY_MS } from '#game/utils/TimeUtils';
import type { Player } from './Player';
import { packIsFull } from './refusals';

const LATE_MS = 3 * DAY_MS;

/** Who has bought a pass in its last days has the next one, too. */
export const goesOn = (boughtMs: number, nextFromMs: number): boolean => nextFromMs - boughtMs < LATE_MS;

/** Entries that nobody can read are left out. */
const giftsOf = ({ gifts }: PassLevel, track: Track): Reward[] => rewardsOf(gifts[track] ?? '').filter(({ item }) => item > 0);

export function levelRefusal({ value, isBought, taken }: PassState, { level, need }: PassLevel, track: Track): string | undefined {
  if (Math.floor(taken[track] / 2 ** (level - 1)) % 2) return 'Quà này đã nhận';
  if (need > value) return 'Chưa đạt bậc của phần quà này';
  return track === 0 || isBought ? undefined : 'Cần mua Chiến Lệnh để nhận phần này';
}

/** Gives a gift of a pass that a feature keeps itself, or tells why not. */
export function takeGift(player: Player, pass: PassState, level: PassLevel | undefined, track: Track): string | undefined {
  if (!level || (track !== 0 && track !== 1)) return 'Chiến Lệnh không có bậc này';
  const gifts = giftsOf(level, track).filter(({ item }) => player.bag.row(item));
  const refusal = levelRefusal(pass, level, track) ?? (player.bag.fits(...gifts.map(({ item, num }) => [item, num] as const)) ? undefined : packIsFull);
  if (refusal) return refusal;
  pass.taken[track] += 2 ** (level.level - 1);
  player.changed();
  for (const { item, num } of gifts) player.bag.give(item, num);
  return undefined;
}

/** Gives all that can be had, as long as there is room. */
export function takeAllGifts(player: Player, pass: PassState, levels: readonly PassLevel[]): void {
  const refusals = levels.flatMap((level) => ([0, 1] as const).map((track) => takeGift(player, pass, level, track)));
  if (refusals.includes(packIsFull)) player.tip(packIsFull);
}

/** What can be had and was not taken. */
export const untakenGifts = (pass: PassState, levels: readonly PassLevel[]): Reward[] => levels.flatMap((level) => (
  ([0, 1] as const).flatMap((track) => (levelRefusal(pass, level, track) ? [] : giftsOf(level, track)))
));
