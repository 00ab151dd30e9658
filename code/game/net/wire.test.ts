import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { Field } from './record';
import { fieldsOf, isLayout, widthsOf } from './testLayouts';

function linesOf(name: string, layout: Field<unknown>): string[] {
  const fields = fieldsOf(layout);
  return fields ? [`  ${name}`, ...Object.entries(fields).map(([field, one]) => `    ${field}: ${widthsOf(one)}`)] : [`  ${name}: ${widthsOf(layout)}`];
}

/**
 * Client and local server read and write by the same records, so a changed width would show with a real server alone. Here it shows
 * in the diff. What is meant to change is written anew by `npx vitest run code/game/net/wire -u`.
 */
test('packets are as wide as the list of all records says', async () => {
  const root = new URL('../../../', import.meta.url).pathname;
  const files = ['code/game', 'modules']
    .flatMap((folder) => readdirSync(`${root}${folder}`, { recursive: true, encoding: 'utf8' }).map((file) => `${root}${folder}/${file}`))
    .filter((file) => /(?<!test)\.ts$/.test(file))
    .sort();
  const lines: string[] = [];
  for (const file of files) {
    if (!/^import \{.*\} from '(#game\/net|\.)\/record'/m.test(readFileSync(file, 'utf8'))) continue;
    const exported = Object.entries((await import(/* @vite-ignore */ file)) as Record<string, unknown>).sort(([a], [b]) => (a < b ? -1 : 1));
    const told = exported.flatMap(([name, value]) => (isLayout(value) ? linesOf(name, value) : []));
    if (told.length) lines.push(file.slice(root.length), ...told);
  }
  expect(lines.length).toBeGreaterThan(500);
  await expect(`${lines.join('\n')}\n`).toMatchFileSnapshot('wire.txt');
});
