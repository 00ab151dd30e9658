import type { Feature, Product } from '../server/Feature';
import { rows as daily } from '../tables/sevendaylateron.recharge';
import { rows as doubled } from '../tables/doublerecharge';
import { rows as doubledDaily } from '../tables/doublerechargedaily';
import { rows as jade } from '../tables/lysponsor';
import { rows as help } from '../tables/rechargedirect';

const knb = 5;
const firstJade = 701;

/** What is sold for money, and what it brings. What can no longer be had is worth its KNB. */
export const feature: Feature = {
  functions: {
    YUANBAOMONEY: { name: 'Nạp KNB', place: 'activities', icon: ['coins-pile', 'gold'] },
    RECHARGEENTRANCE: { name: 'Nạp KNB' },
    RECHARGEDIRECT: { name: 'Trợ Lực GM' },
    DAYDAYBUY: { name: 'Nạp Trợ Lực' },
    PRERECHARGE: { name: 'Trợ Lực Linh Ngọc' },
    DOUBLERECHARGE: { name: 'Nạp Đầu x2', place: 'offers', icon: ['gold-bar', 'red'], activitytime: 1 },
  },
  pictures: {
    'rechargedirect/img_cz_nv.png': { w: 180, h: 440 },
    'rechargedirect/img_cz_nv2.png': { w: 180, h: 440 },
    ...Object.fromEntries(['two-coins', 'coins', 'coins-pile', 'gold-bar', 'present', 'open-treasure-chest', 'locked-chest', 'dragon-orb'].map((emblem, i) => (
      [`doublerecharge/img_sbcz_yb${i + 1}.png`, { w: 90, h: 90, emblem, tone: 'gold' as const }]
    ))),
  },
  products: {
    ...products(Object.values(help), ({ directid }) => directid, ({ award = 0, items = '', num = 0 }) => ({
      gives: ({ today, ever }) => (num && today >= num ? '' : [items, ever ? '' : `${knb}*${award}`].filter(Boolean).join(',')),
    })),
    ...products(Object.values(daily), ({ condition1 = '' }) => condition1, ({ items = '', num = 1 }) => ({ gives: ({ today }) => (today < num ? items : '') })),
    ...products(Object.values(doubled), ({ directid }) => directid, ({ award }) => ({ gives: ({ ever }) => (ever ? '' : `${knb}*${award}`) })),
    ...products(Object.values(doubledDaily), ({ directid }) => directid, ({ award }) => ({ gives: ({ today }) => (today ? '' : `${knb}*${award}`) })),
    ...products(Object.values(jade), ({ id }) => String(firstJade + id - 1), ({ awarditem }) => ({ isPrepaid: true, gives: ({ ever }) => (ever ? awarditem.split(',')[0] : awarditem) })),
  },
};

function products<Row>(rows: readonly Row[], idOf: (row: Row) => string, sell: (row: Row) => Product): Record<number, Product> {
  return Object.fromEntries(rows.map((row) => [Number(idOf(row)), sell(row)]));
}
