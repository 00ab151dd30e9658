import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Play } from './Play';
import { Programs } from './Programs';

const data = mkdtempSync(join(tmpdir(), 'faults-'));
let programs: Programs;
beforeAll(async () => { programs = await Programs.build(data); }, 60_000);
afterAll(async () => {
  await programs.stop();
  rmSync(data, { recursive: true });
});

// Each has once found something. `npx tsx tools/faults/run.ts 1 SEED` tells what happens in it.
test.each([1, 2, 3])('whatever goes wrong on the way, the player comes back to all that is his: seed %i', async (seed) => {
  const play = new Play(programs, seed);
  await play.run();
  expect(play.wrong).toEqual([]);
});
