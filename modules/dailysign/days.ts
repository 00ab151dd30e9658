import { numbers } from '#game/data/numbers';
import { maybeNum, maybeText, num, type RowOf, table, text } from '#game/data/table';
import { VipCardType } from '#game/player/VipCardType';

/** What each day of a month brings; from a level on something else. */
export const signRows = table('dailysign', { id: num, rewards: text, level: maybeNum, levelitem: maybeText });
export type SignRow = RowOf<typeof signRows>;

export const prizesAt = ({ rewards, level, levelitem }: SignRow, playerLevel: number): string =>
  level && playerLevel >= level && levelitem ? levelitem : rewards;

/** The request: an act and a day. The answer: today, the month's days, a bit for each that was signed, free make-ups used and granted. */
export const SIGN = numbers.daily.action + 1;
export const SignAct = { query: 1, sign: 2, makeUp: 3 } as const;

export const MAKE_UP_PRICE = 200;
const { VIP_KING_CARD, VIP_GOLDEN_CARD } = VipCardType;
/** Free make-ups a month: the better card counts. */
export const freeMakeUps = (hasCard: (card: number) => boolean): number => (hasCard(VIP_KING_CARD) ? 5 : hasCard(VIP_GOLDEN_CARD) ? 2 : 0);
export const isSigned = (mask: number, day: number): boolean => Math.floor(mask / 2 ** (day - 1)) % 2 === 1;
