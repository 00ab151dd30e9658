import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { expect, test, vi } from 'vitest';
import { checkTables } from '#game/data/table';
import { Game } from '#game/Game';
import { grounds } from '../maps';
import { Tables } from './Tables';

/** The client's files that say which columns they read. */
function* readers(folder: string): Generator<string> {
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const path = `${folder}/${entry.name}`;
    if (entry.isDirectory()) yield* readers(path);
    else if (/(?<!\.test)\.ts$/.test(entry.name) && /\btable\('/.test(readFileSync(path, 'utf8'))) yield path;
  }
}

test('every table has the columns that the game reads, and no two features have a row of one number', async () => {
  const root = fileURLToPath(new URL('../..', import.meta.url));
  for (const folder of ['code/game', 'modules'].filter((name) => existsSync(root + name))) for (const path of readers(root + folder)) await import(/* @vite-ignore */ pathToFileURL(path).href);
  const map = { theme: 'town', width: 4096, height: 4096, node: 32, columns: 128, rows: 128, spawn: place(), npcs: [place()], camps: [{ ...place(), radius: 5 }], transports: [place()], jumps: [] };
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const tables = await Tables.load(Object.keys(grounds).map((id) => ({ ...map, id: Number(id) })));
  Object.assign(Game, { jsons: structuredClone({ ...tables.all('res'), ...tables.all('modules') }) });
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  checkTables();
  expect([...error.mock.calls, ...warn.mock.calls].map(([text]) => text)).toEqual([]);
});

const place = () => ({ column: 20, row: 20, region: 1 });
