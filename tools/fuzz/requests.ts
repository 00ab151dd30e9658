/**
 * Asks the local server for everything that the client can ask for, with numbers at random, and looks at what becomes of what the
 * player has: `npx tsx tools/fuzz/requests.ts [players] [seed]`. Nobody pays for nothing, wins without end or owes anything, and no
 * request makes a feature stumble.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Host } from '#sandbox/Host';
import { bundle } from '../faults/bundle';
import { randomOf } from '../faults/Clock';
import { Disk } from '../faults/Disk';
import type * as asking from './askAll';

const [players = 20, first = 1] = process.argv.slice(2).map(Number);
const data = mkdtempSync(join(tmpdir(), 'requests-'));
const host = await Host.start({ port: 0, data, cache: process.env.GAME_CACHE });
const { tables, grounds } = host.world;
const { log } = console;
const quiet = (): void => undefined;
const start = await bundle<typeof asking>('tools/fuzz/askAll.ts', [
  'globalThis',
  'fetch',
  'WebSocket',
  'document',
  'Worker',
  'location',
  'navigator',
  'localStorage',
  'console',
  'Math',
]);
const program = start({
  globalThis: { localStorage: { getItem: quiet, setItem: quiet } },
  console: { log: quiet, info: quiet, warn: quiet, error: quiet },
  Math: Object.defineProperties({}, { ...Object.getOwnPropertyDescriptors(Math), random: { value: randomOf(first) } }),
}, {
  howler: { Howler: {}, Howl: class {} }, 'node:fs': new Disk().fs, ws: { WebSocketServer: class {} },
});
await program.askAll(tables, [...grounds.values()], players, first, log);
await host.stop();
rmSync(data, { recursive: true });
