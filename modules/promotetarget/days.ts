import { numbers } from '#game/data/numbers';
import { DAY_MS } from '#game/utils/TimeUtils';

/** The activities of a day. */
export interface Day {
  /** What is compared. */
  subject: string;
  ranking: number;
  recharge?: number;
  growth?: number;
  gear?: number;
  shop?: number;
  gifts?: number;
}

/** The days of the competition, a line each. Those from `growth` on share a tab, and stand there as they stand here. */
export const days: readonly Day[] = [
  { subject: 'Cấp Nhân Vật', ranking: 100, recharge: 101, growth: 102, gear: 451, shop: 103 },
  { subject: 'Lực Chiến', ranking: 200, recharge: 201, growth: 202, shop: 203, gear: 452, gifts: 204 },
  { subject: 'Cảnh Giới', ranking: 205, recharge: 206, growth: 207, shop: 208, gear: 453, gifts: 209 },
  { subject: 'Trừ Yêu', ranking: 210, recharge: 211, growth: 212, shop: 213, gear: 454, gifts: 214 },
  { subject: 'Săn BOSS', ranking: 215, recharge: 216, growth: 217, shop: 218, gear: 455, gifts: 219 },
  { subject: 'Tu Vi', ranking: 220, recharge: 221, growth: 222, gifts: 223 },
  { subject: 'Chuyển Sinh', ranking: 224, recharge: 225, growth: 226, shop: 227, gear: 456, gifts: 228 },
  { subject: 'Đồ Cam', ranking: 229, recharge: 230, growth: 231, shop: 232, gifts: 233 },
  { subject: 'Tiêu Phí', ranking: 234, recharge: 235, growth: 236, shop: 237, gifts: 238 },
  { subject: 'Đồ Bậc Cao', ranking: 239, recharge: 240, growth: 241, shop: 242, gifts: 243 },
  { subject: 'Hợp Thành', ranking: 244, recharge: 245, growth: 246, shop: 247, gifts: 248 },
  { subject: 'Nhặt Báu', ranking: 249, recharge: 250, growth: 251, shop: 252, gifts: 253 },
  { subject: 'Lực Chiến', ranking: 255 },
];

/** What runs beside the days: recharging through all of them, spending, and tabs that lead elsewhere. */
export const besides = { recharge: 254, spending: [530, 531, 532, 533, 534, 535], links: [536, 537, 538, 539] } as const;

/** The activities that share a day's tab, in their order. */
export const tabsOf = ({ subject: _, ranking: __, recharge: ___, ...tabs }: Day): readonly number[] => Object.values(tabs);

/** Lists that tell their scores in a way of their own: rebirths and their stars, and pieces of gear. */
const lists: Readonly<Record<number, number | undefined>> = { 7: 167, 8: 162, 10: 164 };
/** The days whose rankings count pieces of gear. */
export const gearDays: readonly number[] = [8, 10];
/** The ranking's list of a theme; the theme is the number of the day. */
export const listOf = (theme: number): number => lists[theme] ?? numbers.competition.ranking + theme;

const HOUR_MS = DAY_MS / 24;
/** Rankings close before their day ends: by less on the evening on which a server opens late. */
const CLOSES = { before: 2 * HOUR_MS, late: HOUR_MS, lateFrom: 4 * HOUR_MS };

/** Whether the server opened on the evening on which a ranking ends. */
export const isLate = (endMs: number, openedMs: number): boolean => endMs - openedMs <= CLOSES.lateFrom;
/** When a ranking that ends at a midnight counts for the last time. */
export const closesAt = (endMs: number, openedMs: number): number => endMs - (isLate(endMs, openedMs) ? CLOSES.late : CLOSES.before);
