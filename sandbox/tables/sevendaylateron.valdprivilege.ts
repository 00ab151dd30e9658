/*
 * Sells privileges as packs, one event for each kind listed in soldOn. The packs are drawn from
 * the privilege table by id, so 1030 to 1039 belong to kind 3, and each pack after the first names
 * the one before it in condition2.
 */
import { numbers } from '#game/data/numbers';
import { packsOf, PrivilegeContent } from '#modules/valdprivilege/contents';
import { activity } from './sevendaylateron';
import { rows as privileges, soldOn } from './valdorprivilege';

const { product } = numbers.auction;
/**
 * A kind added to soldOn needs its name here too, or its event has none.
 */
const names: Readonly<Record<number, string>> = { 1: 'Yêu Thú Rơi KNB', 3: 'Bản Đồ BOSS' };
/**
 * Matched to packs by position; the last index also decides which pack gets the stamp.
 */
const prices = [10, 30, 100];

/** The event that sells one kind of privileges. */
const eventOf = (kind: number, openvalue?: string) => ({
  name: names[kind],
  contenttype: PrivilegeContent.packs,
  opentype: 2,
  openvalue,
  infotype: 1,
  infomodel: '',
  desc: 'Mỗi đặc quyền mua một lần, giữ mãi mãi. Ghé qua mỗi ngày còn có quà.',
});

/** Its packs: each holds the command that activates one privilege, and asks for the pack before. */
const packsIn = (kind: number) =>
  Object.values(privileges)
    .filter(({ id }) => Math.floor(id / 10) === 100 + kind)
    .map(({ needitem, name }, i) => ({
      items: `${needitem}*1,980000715*${20 * (i + 1)},980000930*${i + 1}`,
      name,
      condition: String(prices[i]),
      condition1: String(product + 10 * kind + i),
      ...(i > 0 && { condition2: String(i) }),
      ...(i === prices.length - 1 && { stamp: '1' }),
    }));

const events = Object.entries(soldOn).map(([kind, openvalue]) =>
  activity('VALDORPRIVILEGE', packsOf(Number(kind)), eventOf(Number(kind), openvalue), packsIn(Number(kind))),
);

export const rows = Object.assign({}, ...events) as ReturnType<typeof activity>;
