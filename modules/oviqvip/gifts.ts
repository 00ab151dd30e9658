import type { Standing } from '#game/channel/standing';
import { maybeNum, maybeText, num, table } from '#game/data/table';

/** Gifts of the Oviq platform. `openvalue`: the level asked for; `price`: "before|now", in KNB; `infobtn`, `infolabel`: "words|address". */
export const oviqGifts = table('oviqgamememberd', {
  id: num,
  items: maybeText,
  openvalue: maybeNum,
  price: maybeText,
  name: maybeText,
  infobtn: maybeText,
  infolabel: maybeText,
});
export type OviqGift = NonNullable<ReturnType<typeof oviqGifts.row>>;

export const OviqAct = { query: 1, newMember: 2, daily: 3, weekly: 4, querySuper: 5, superGift: 6, superDaily: 7, buff: 8 } as const;

/** Three gifts each: the act that claims them, their first row, whose level counts. */
export interface Family {
  act: number;
  first: number;
  level: keyof Pick<Standing, 'member' | 'superPlayer'>;
}
const family = (act: number, first: number, level: Family['level'] = 'member'): Family => ({ act, first, level });
export const families = {
  newMember: family(OviqAct.newMember, 1), daily: family(OviqAct.daily, 4), weekly: family(OviqAct.weekly, 7),
  superGift: family(OviqAct.superGift, 10, 'superPlayer'),
  superDaily: family(OviqAct.superDaily, 13, 'superPlayer'),
  buff: family(OviqAct.buff, 16, 'superPlayer'),
};

export const pricesOf = ({ price = '' }: OviqGift): { before: number; now: number } => {
  const [before = 0, now = 0] = price.split('|').map(Number);
  return { before, now };
};
