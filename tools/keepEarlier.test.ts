/*
 * Plays four builds in a temporary folder and compares the script names that the later three hold.
 * Days pass only through the time given to keepEarlier, and each build takes from the folder of
 * the version before, so they must run in order.
 */
import { mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { keepEarlier } from './keepEarlier.mjs';

test('the scripts of a build stay for two weeks after a newer one has come, whatever its own age', () => {
  const root = mkdtempSync(join(tmpdir(), 'builds-'));
  // Most features have a script that is called "ui".
  const namesOf = (...versions: number[]): string[] => [
    ...versions.map((version) => `index_v${version}.js`),
    ...versions.map((version) => `ui_v${version}52.js.br`),
  ];
  const build = (version: number, day: number): string[] => {
    const folder = join(root, String(version));
    mkdirSync(join(folder, 'js'), { recursive: true });
    writeFileSync(join(folder, 'index.html'), `<script src="./js/index_v${version}.js"></script>`);
    for (const name of namesOf(version)) writeFileSync(join(folder, 'js', name), '');
    keepEarlier(join(root, String(version - 1)), folder, Date.now() + day * 86_400_000);
    return readdirSync(join(folder, 'js'));
  };
  // No folder 0 exists, so nothing is taken over here. Version 1 is replaced on day 30: on day 40
  // that is 10 days ago and it stays, on day 45 it is 15 and it goes.
  build(1, 0);
  // The first was the newest for a month.
  expect([build(2, 30), build(3, 40), build(4, 45)]).toEqual([namesOf(1, 2), namesOf(1, 2, 3), namesOf(2, 3, 4)]);
  rmSync(root, { recursive: true });
});
