/**
 * Plays the game under random faults: `npx tsx tools/faults/run.ts [runs] [seed]`. A failure names its seed; that seed
 * alone repeats it and lists all that happens.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Play } from './Play';
import { Programs } from './Programs';

const [runs = 100, first = 1] = process.argv.slice(2).map(Number);
const data = mkdtempSync(join(tmpdir(), 'faults-'));
const programs = await Programs.build(data, process.env.GAME_CACHE);
let wrong = 0;
const startedAt = performance.now();
for (let seed = first; seed < first + runs; seed++) {
  const play = new Play(programs, seed);
  await play.run();
  if (runs === 1) console.log(play.events.join('\n'));
  if (play.wrong.length) wrong += 1;
  if (play.wrong.length) console.log(`seed ${seed}:\n  ${play.wrong.join('\n  ')}`);
}
console.log(`${runs} runs, ${wrong} wrong, in ${Math.round((performance.now() - startedAt) / 1000)} s`);
process.exitCode = wrong ? 1 : 0;
await programs.stop();
rmSync(data, { recursive: true });
