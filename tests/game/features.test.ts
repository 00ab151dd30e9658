/*
 * Loads the sandbox's features once, before the tests are registered, and checks them side by side
 * for keys that two of them claim and for pictured figures that cannot be made.
 */
import { fileURLToPath } from 'node:url';
import { expect, test } from 'vitest';
import { canMake } from '#sandbox/art/figures/makeFigure';
import { figureOf } from '#sandbox/icons';
import { loadFolder } from '#sandbox/loadFolder';
import type { Feature } from '#sandbox/server/Feature';

/** What stands under a number or name for one feature alone: of two the first would be asked, or the last would hold. */
const single = ['functions', 'pictures', 'icons', 'activities', 'products', 'dungeons', 'uses', 'ranks', 'profiles', 'hears', 'cheats', 'publishes'] as const;

const features = await loadFolder<{ feature: Feature }>(fileURLToPath(new URL('../../sandbox/features', import.meta.url)));

test.each(single)('no two features have the same of their %s', (kind) => {
  const owners = new Map<string, string[]>();
  for (const [name, { feature }] of features) {
    // Should two features both hold key 7, its entry becomes 7 with both names, and the failure
    // shows who collides.
    for (const key of Object.keys(feature[kind] ?? {})) owners.set(key, [...(owners.get(key) ?? []), name]);
  }
  expect([...owners].filter(([, names]) => names.length > 1)).toEqual([]);
});

// Of head, figure and shade the first one present is checked; a picture with none of them adds
// nothing.
test('whoever a picture shows is a figure that can be made', () => {
  const shown = [...features.values()]
    .flatMap(({ feature }) => Object.values(feature.pictures ?? {}))
    .flatMap(({ head, figure, shade }) => head ?? figure ?? shade ?? []);
  expect(shown.filter((whose) => !canMake(figureOf(whose)))).toEqual([]);
});
