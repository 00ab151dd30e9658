import { rewardsOf } from '#game/items/rewards';
import { followGift } from '#modules/dravoaward/gifts';
import { type CodeKind, publisherOf } from '../services/publisher';
import type { Entry } from './Bag';
import { channelRow } from './channelGifts';
import type { Player } from './Player';
import { packIsFull } from './refusals';

/** What codes bring. The game's own stand in its table `mixkey` too; the publisher's service knows them all. */
const gifts: Readonly<Record<string, readonly Entry[]>> = {
  TIENLO2026: [[980_000_715, 30], [5, 200]],
  CONLON: [[980_000_761, 5], [960_000_601, 50], [5, 100]],
  MUATHU26: [[980_000_930, 3], [980_000_299, 2]],
};

/** What the publisher's own codes bring on the player's channel. */
const channelGifts: Record<CodeKind, (player: Player) => string> = {
  phone: (player) => channelRow<{ prize?: string }>(player, 'mixphone')?.prize ?? '',
  follow: () => followGift,
  group: () => '980000715*5,5*100',
};

const channelGift = (player: Player, code: string): Entry[] | undefined => {
  const [kind] = (Object.entries(publisherOf(player.saved).codes) as [CodeKind, string][]).find(([, own]) => own === code) ?? [];
  return kind && rewardsOf(channelGifts[kind](player)).map(({ item, num }) => [item, num] as const);
};

const usedCodes = (player: Player): string[] => player.memory('giftCodes', () => ({ codes: [] as string[] })).codes;
/** Whether the account's own code for something has done its work. */
export const hasRedeemed = (player: Player, kind: CodeKind): boolean => usedCodes(player).includes(publisherOf(player.saved).codes[kind] ?? '');

const GiftFault = { none: 0, unknown: 1, used: 2, full: 3 } as const;
const faults = { [GiftFault.unknown]: 'Giftcode không tồn tại', [GiftFault.used]: 'Giftcode này đã được dùng', [GiftFault.full]: packIsFull };

/** Gives a code's gift once, or tells why not. */
export function redeem(player: Player, code: string): { errno: number; error: string } {
  const refuse = (errno: keyof typeof faults): { errno: number; error: string } => ({ errno, error: faults[errno] });
  const gift = Object.hasOwn(gifts, code) ? gifts[code] : channelGift(player, code);
  const used = usedCodes(player);
  if (!gift) return refuse(GiftFault.unknown);
  if (used.includes(code)) return refuse(GiftFault.used);
  if (!player.bag.fits(...gift)) return refuse(GiftFault.full);
  used.push(code);
  for (const entry of gift) player.bag.give(...entry);
  return { errno: GiftFault.none, error: 'Đổi Giftcode thành công, quà đã vào ba lô' };
}
