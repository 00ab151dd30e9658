/*
 * Creates each layout in the catalogue, fills it with sample content and gathers the faults of all
 * in one list, which must stay empty. The catalogue has to be built before the run.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { getClass } from '#engine/ClassRegistry';
import { testGame } from '#game/data/testGame';
import { allLayouts } from '#layouts/all';
import { fillSample } from './page/fillSample';
import { findFaults } from './page/findFaults';
import type { CatalogueEntry } from '../tools/layouts/compile';

const entries = JSON.parse(readFileSync(new URL('./.made/catalogue.json', import.meta.url), 'utf8')) as CatalogueEntry[];

// One test for all: a thousand of them would say no more.
test('every layout has its members, inside the screen and beside each other', async () => {
  // Comes before any layout is made, so the game data is in place for the samples.
  testGame();
  const faults: string[] = [];
  for (const entry of entries) {
    const key = `${entry.folder}.${entry.name}`;
    const Layout = await allLayouts[key]();
    const view = new Layout();
    if (getClass(`ui.modules.${key}UI`) !== Layout) faults.push(`${entry.source}: not registered under its name`);
    for (const member of Object.keys(entry.members))
      if (!(member in view) || !(view as unknown as Record<string, unknown>)[member]) faults.push(`${entry.source}: ${member} is missing`);
    // Filled before the search for faults, so that places are judged with content in them.
    fillSample(view, entry, () => undefined);
    faults.push(...findFaults(view, entry.members).map((fault) => `${entry.source} (${entry.name}): ${fault}`));
    view.destroy();
  }
  expect(faults).toEqual([]);
});
