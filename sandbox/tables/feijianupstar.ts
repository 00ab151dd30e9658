import { PropertyEnum as P } from '#game/data/PropertyEnum';
import type { SwordStar } from '#modules/flysword/swords';
import { firstSword, flySwords, swordItems, topSwordStar } from '../swords';
import type { Rows } from './Tables';

/** The last sword of each suit waits for so many maps of the villa. */
const bound: Readonly<Record<number, number>> = { 3: 3, 6: 2 };

/** What each sword is good at. */
const own = [P.ROLE_PROPERTY_CRIT, P.ROLE_PROPERTY_PARRY, P.ROLE_PROPERTY_BURN, P.ROLE_PROPERTY_ARMORBREAK, P.ROLE_PROPERTY_HEAVYBLOW, P.ROLE_PROPERTY_BLOODSUCKING, P.ROLE_PROPERTY_IGNORE];

/** Stars of the swords; owning one is star 0. Each sword has an attribute of its own. */
export const rows: Rows<SwordStar> = Object.fromEntries(flySwords.flatMap((_sword, i) => Array.from({ length: topSwordStar + 1 }, (_, star) => {
  const id = 100 * (firstSword + i) + star;
  const worth = 50 * (i + 1) * (star + 1);
  const price = star ? { needitem: swordItems.star, neednum: star } : { needitem: swordItems.own, neednum: 5 * (i + 1) };
  return [id, { id, ...price, addatk: worth, adddef: worth, addlife: 10 * worth, attrtype: own[i], attrnum: 20 * (star + 1), needlandprogress: star ? 0 : 10_000 * (bound[i] ?? 0) }];
})));
