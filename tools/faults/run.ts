/**
 * Plays the game under random faults: `npx tsx tools/faults/run.ts [runs] [seed] [storms]`. A run is a player's
 * life with some storms. A failure names its seed; that seed alone repeats it and lists all that happens.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Play } from './Play';
import { Programs } from './Programs';

const [runs = 100, first = 1, storms = 8] = process.argv.slice(2).map(Number);
const data = mkdtempSync(join(tmpdir(), 'faults-'));
const programs = await Programs.build(data, process.env.GAME_CACHE);
let wrong = 0;
const startedAt = performance.now();
const tell = (done: number): void => console.log(`${done} runs, ${wrong} wrong, in ${Math.round((performance.now() - startedAt) / 1000)} s`);
for (let seed = first; seed < first + runs; seed++) {
  const play = new Play(programs, seed);
  await play.run(storms);
  if (runs === 1) console.log(play.events.join('\n'));
  if (play.wrong.length) wrong += 1;
  if (play.wrong.length) console.log(`seed ${seed}:\n  ${play.wrong.join('\n  ')}`);
  if ((seed - first) % 20 === 19) tell(seed - first + 1);
}
tell(runs);
process.exitCode = wrong ? 1 : 0;
await programs.stop();
rmSync(data, { recursive: true });
