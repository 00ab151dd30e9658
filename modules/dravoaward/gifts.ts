import type { Standing } from '#game/channel/standing';
import { maybeNum, maybeText, num, table } from '#game/data/table';

/** Gifts of the Dravo platform by `type`; `level` is the member's or the role's. */
export const dravoGifts = table('dravoaward', { id: num, type: num, level: maybeNum, items: maybeText });
export type DravoGift = NonNullable<ReturnType<typeof dravoGifts.row>>;

export const DravoGiftType = { day: 1, level: 2, desktop: 3, phone: 4, identity: 6 } as const;
export const DravoAct = { query: 1, claim: 2 } as const;
/** The state of a gift that stands alone. */
export const TAKEN = 2;
/** What followers get for their code. */
export const followGift = '4*88888,980000715*5,960000601*5,950000101*1,950000100*10,980000715*10';

export const isReached = ({ type, level = 0 }: DravoGift, who: Pick<Standing, 'member' | 'level'>): boolean =>
  (type === DravoGiftType.day ? who.member : who.level) >= level;
