import type { PassLevel } from '#game/activity/passLevels';
import { numbers } from '#game/data/numbers';
import { maybeText, num, table, text } from '#game/data/table';
import { answeredAs } from '#game/net/ActionId';

/** Levels of the EXP pass: the EXP at which each is reached, counted from the beginning, and its two gifts. */
export const battlePass = table('battlepass', { id: num, exp: num, normalreward: maybeText, seniorreward: maybeText });
/** What brings EXP each day: how often, and how much each time. `name` says with "%1" how many of it are one time. */
export const passTasks = table('battlepasstask', { id: num, name: text, counts: text, every: num, times: num, exp: num, linktype: num });

/** EXP of the pass as an item, and what KNB buy of it. */
export const PASS_EXP = 980_000_213;
export const UNIT = { exp: 100, price: 200 } as const;
export const PASS_PRICE = { amount: 68, gift: numbers.season.product + 20 } as const;

export const PassAction = {
  query: numbers.season.action + 10,
  take: numbers.season.action + 11,
  takeAll: numbers.season.action + 12,
  buy: numbers.season.action + 13,
  task: numbers.season.action + 14,
} as const;
for (const request of [PassAction.take, PassAction.takeAll, PassAction.buy]) answeredAs(request, PassAction.query);

export const passLevels = (rows = battlePass.rows()): PassLevel[] =>
  rows.map(({ id, normalreward = '', seniorreward = '' }) => ({ level: id, need: id, gifts: [normalreward, seniorreward] }));

/** The level that so much EXP reaches. */
export const levelFor = (exp: number): number => battlePass.rows().filter((row) => row.exp <= exp).at(-1)?.id ?? 0;

/** So many units are missing to the top. */
export const unitsLeft = (exp: number): number => Math.max(0, Math.ceil(((battlePass.rows().at(-1)?.exp ?? 0) - exp) / UNIT.exp));
