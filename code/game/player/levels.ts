import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { maybeNum, maybeText, num, table } from '#game/data/table';

/** What each level of the role gives, the experience to the next, the item that brings it, `itemexp` each, and what a unit of it is worth among prizes. */
export const levels = table('levupexp', {
  id: num,
  level: maybeNum,
  exp: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  item: maybeNum,
  itemexp: maybeNum,
  standardexp: maybeNum,
});

/** Each VIP level's award and attributes. */
export const vipLevels = table('vipprize', { id: num, prizeitem: maybeText });
/** What a VIP level gives: above the last one of the table that one's stays. */
export const vipGains = (level: number): ReturnType<typeof vipLevels.row> => vipLevels.row(Math.min(level, vipLevels.ids().at(-1) ?? 0));

/** GM level from which the role grows by one percent. */
const GM_PERCENT_LEVEL = 6;
const percent: readonly Gain[] = [P.PROPERTY_ATK_PER, P.PROPERTY_PHYDEF_PER, P.PROPERTY_LIFE_PER].map((type) => [type, 100]);

export const gmGains = (gm: number): readonly Gain[] => (gm >= GM_PERCENT_LEVEL ? percent : []);
