// Lists all items by the thing that their picture shows: `node --import tsx sandbox/art/look/items/listLooks.ts bell shard`, or all things.
import { fileURLToPath } from 'node:url';
import { loadFolder } from '../../../loadFolder';
import type { Rows } from '../../../tables/Tables';
import { type ItemFacts, itemLooks } from './itemLooks';

const tables = await loadFolder<{ rows: Rows<ItemFacts> }>(fileURLToPath(new URL('../../../tables', import.meta.url)), (name) => name.startsWith('itemtype'));
const types = new Map([...tables].flatMap(([, { rows }]) => Object.values(rows).map((row) => [row.id, row])));
const asked = process.argv.slice(2);
const names = new Map<string, Set<string>>();
for (const [id, { form }] of itemLooks(types.values())) {
  const { name, equippositionname } = types.get(id)!;
  // Of gear the place tells more than a thousand names.
  names.set(form, (names.get(form) ?? new Set()).add(equippositionname ? `(${equippositionname})` : name));
}
for (const [form, all] of [...names].sort()) if (!asked.length || asked.includes(form)) console.log(`${form}: ${[...all].join(', ')}\n`);
