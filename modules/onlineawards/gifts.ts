import { numbers } from '#game/data/numbers';
import { num, type RowOf, table, text } from '#game/data/table';

/** Who has been there for so many minutes between two hours of the day gets a gift. */
export const onlineGifts = table('onlineawards', { id: num, fromhour: num, tohour: num, minutes: num, items: text });
export type OnlineGift = RowOf<typeof onlineGifts>;

/** The request: an act and a gift. The answer: a bit for each gift that was taken today, then how long the player was there for each, in ms. */
export const ONLINE = numbers.additions.action + 68;
export const OnlineAct = { query: 1, take: 2 } as const;

const HOUR_MS = 3_600_000;
export const neededMs = ({ minutes }: OnlineGift): number => 60_000 * minutes;
/** When its hours begin and end, on the day of that midnight. */
export const hoursOf = ({ fromhour, tohour }: OnlineGift, midnightMs: number): readonly [from: number, to: number] => [
  midnightMs + HOUR_MS * fromhour,
  midnightMs + HOUR_MS * tohour,
];

/** How much of a time lies within its hours. */
export function countedMs(gift: OnlineGift, midnightMs: number, sinceMs: number, nowMs: number): number {
  const [from, to] = hoursOf(gift, midnightMs);
  return Math.max(0, Math.min(nowMs, to) - Math.max(sinceMs, from));
}
