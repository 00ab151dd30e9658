/*
 * Prices each heirloom fragment and sets the attribute it adds, growing with the heirloom's
 * number.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { fragmentItem, heirloomFacts } from '../treasures';

const gains = [[A.PROPERTY_ATK, 900], [A.PROPERTY_PHYDEF, 900], [A.PROPERTY_LIFE, 9000]] as const;

/** The six fragments of each heirloom. */
export const rows = Object.fromEntries(heirloomFacts.flatMap(([, parts], i) => parts.split(' ').map((_part, n) => {
  const id = 100 * (i + 1) + n + 1;
  // Attributes repeat every three fragments: fragment 3 of heirloom 2 is row 203 with 18000 life.
  const [attrtype, attr] = gains[n % gains.length];
  return [id, { id, needitem: fragmentItem(i + 1, n + 1), neednum: 1, attrtype, attr: attr * (i + 1) }];
})));
