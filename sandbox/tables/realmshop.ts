import { ItemConst } from '#game/items/ItemConst';
import type { realmHelp } from '#game/task/realmTasks';
import { rows as levels } from './conditionalunlocking';
import { ofRole, rows as demands } from './conditionalunlocking.realm';
import type { RowFor, Rows } from './Tables';

const pills = '960000010|960000012|960000014';
const growth = `980000715|${ItemConst.REALMMEDECINE}`;

/** What the shop of the realms has for each of their conditions: pills for a level, stones and pellets for power. */
export const rows: Rows<RowFor<typeof realmHelp>> = Object.fromEntries([
  ...Object.values(levels).filter(({ type }) => type === ofRole).map(({ id }) => [id, { id, items: pills }]),
  ...Object.values(demands).map(({ id, type }) => [id, { id, items: type === ofRole ? pills : growth }]),
]);
