/*
 * Holds `WebParam` to its two promises: a page's loosely typed values become the kind each field
 * has, and the publisher's document names exactly the parameters that are read. The second test
 * searches the source text, so it depends on folder names and on how the code writes its accesses.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { WebParam } from '#core/WebParam';

const root = new URL('../', import.meta.url).pathname;

test('a page may write its parameters as numbers, texts or switches; what the game does not know is left out', () => {
  const page = new WebParam();
  page.init({
    platform: '12',
    server: 'x',
    pf: 3,
    version: null,
    publisher: 'none',
    wss: '1',
    useLocalRes: 1,
    useMeishuRes: 'true',
    isWeiduan: '0',
    isRemoted: 'false',
    other: 5,
  });
  // 'x' reads as 0 and 'none' as an empty record, while null leaves the default.
  expect(page).toEqual(Object.assign(new WebParam(), { platform: 12, pf: '3', wss: true, useLocalRes: true, useMeishuRes: true }));
});

test('a publisher finds every launch parameter that the game reads, and no other', () => {
  const read = new Set(Object.keys(new WebParam()));
  for (const folder of ['boot', 'core', 'lander', 'code', 'modules']) {
    for (const name of readdirSync(root + folder, { recursive: true, encoding: 'utf8' })) {
      if (!/(?<!test)\.ts$/.test(name)) continue;
      // Names taken straight from `flashvars` count too, though `WebParam` has no field for them.
      for (const [, own] of readFileSync(`${root}${folder}/${name}`, 'utf8').matchAll(/flashvars\??\.(\w+)/g)) read.add(own);
    }
  }
  const page = readFileSync(`${root}docs/parameters.md`, 'utf8');
  const [table, itself] = [/\n\| `[^]*?\n\n/.exec(page)![0], /\nThe game sets these itself.*\n/.exec(page)![0]];
  const listed = [...table.matchAll(/^\| ([^|]+) \|/gm)]
    .map(([, names]) => names)
    .concat(itself)
    .flatMap((names) => [...names.matchAll(/`(\w+)`/g)].map(([, name]) => name));
  // A name listed twice fails as well, since `read` holds it once.
  expect(listed.sort()).toEqual([...read].sort());
});
