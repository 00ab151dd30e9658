import { MEDECINE } from '#game/items/MEDECINE';
import { rows as beasts } from './bloodsuckingbeast';
import { bySponsoring, fromGods } from './consumerguideresource.collected';
import { rows as looks } from './itemtype.looks';
import { bead } from './itemtype.towers';
import { rows as treasures } from './itemtype.treasures';
import { guardianBook } from './itemtype.zodiac';
import { rows as privileges } from './revelationprivilege';
import { lookStone, rows as stones } from './skinunreal';
import type { Rows } from './Tables';
import { rows as titles, titleToken } from './title';

const [shop, bosses, making, wolves, dragon] = ['1', '2', '5', '500', '501'];
/** Stones of the plainer looks lie with common monsters only. */
const common = new Set(Object.values(stones).filter(({ color }) => color === 1).map(({ id }) => lookStone(id)));
const DREAM_TICKET = 980_000_207;
const ROSE = 960_000_001;
/** Steps above the first one that the mall sells too; each is made of the one below. */
const soldPills: readonly number[] = [2, 4];
const { MEDECINE_START: firstPill, MEDECINE_END: lastPill } = MEDECINE;

/** Where to get what looks, titles and treasures are raised with, and what else is collected. */
export const rows: Rows = Object.fromEntries([
  ...Object.keys(looks).map((id) => [id, common.has(Number(id)) ? wolves : `${dragon}|${bosses}`]),
  ...Object.values(titles).map(({ id }) => [titleToken(id), `${wolves}|${dragon}|${bosses}`]),
  ...Object.values(treasures).map(({ id, rank = 1 }) => [id, rank === 1 ? bosses : making]),
  ...Array.from({ length: lastPill - firstPill + 1 }, (_, i) => [firstPill + i, i ? (soldPills.includes(i) ? `${shop}|${making}` : making) : `${shop}|${wolves}|${dragon}`]),
  ...Object.values(beasts).map((row) => [(row as { needitem: number }).needitem, bySponsoring]),
  ...Object.values(privileges).map(({ needitem }) => [needitem, fromGods]),
  [guardianBook, bosses], [bead, making], [DREAM_TICKET, shop], [ROSE, shop],
].map(([id, linktype]) => [id, { id: Number(id), linktype: String(linktype) }]));
