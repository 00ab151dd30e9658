import { fileURLToPath } from 'node:url';
import { expect, test } from 'vitest';
import { loadFolder } from './loadFolder';
import type { Feature } from './server/Feature';

/** What stands under a number or name for one feature alone: of two the first would be asked, or the last would hold. */
const single = ['functions', 'pictures', 'icons', 'activities', 'products', 'dungeons', 'uses', 'ranks', 'profiles', 'hears', 'cheats', 'publishes'] as const;

test.each(single)('no two features have the same of their %s', async (kind) => {
  const owners = new Map<string, string[]>();
  for (const [name, { feature }] of await loadFolder<{ feature: Feature }>(fileURLToPath(new URL('features', import.meta.url)))) {
    for (const key of Object.keys(feature[kind] ?? {})) owners.set(key, [...(owners.get(key) ?? []), name]);
  }
  expect([...owners].filter(([, names]) => names.length > 1)).toEqual([]);
});
