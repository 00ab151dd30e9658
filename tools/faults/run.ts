/**
 * Plays the game under random faults: `npx tsx tools/faults/run.ts [runs] [seed] [storms] [processes]`. A run is a
 * player's life with some storms; so many processes share them. A failure names its seed; that seed alone repeats it
 * and lists all that happens.
 */
import { fork } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Play } from './Play';
import { Programs } from './Programs';

const [runs = 100, first = 1, storms = 8, processes = 1] = process.argv.slice(2).map(Number);
const startedAt = performance.now();
let [done, wrong] = [0, 0];

interface Life {
  seed: number;
  wrong: readonly string[];
}

const tell = (): void => console.log(`${done} runs, ${wrong} wrong, in ${Math.round((performance.now() - startedAt) / 1000)} s`);

function ended(life: Life): void {
  done += 1;
  if (life.wrong.length) {
    wrong += 1;
    console.log(`seed ${life.seed}:\n  ${life.wrong.join('\n  ')}`);
  }
  if (done % 20 === 0 || done === runs) tell();
}

/** Of the seeds every so many. */
async function play(from: number, step: number, tellLife: (life: Life) => void): Promise<void> {
  const data = mkdtempSync(join(tmpdir(), 'faults-'));
  // Odd seeds meet another publisher's server, with tables of its own.
  const programs: Programs[] = [];
  for (let seed = from; seed < first + runs; seed += step) {
    const life = new Play((programs[seed % 2] ??= await Programs.build(join(data, String(seed % 2)), process.env.GAME_CACHE, seed % 2 === 1)), seed);
    await life.run(storms);
    if (runs === 1) console.log(life.events.join('\n'));
    tellLife({ seed, wrong: life.wrong });
  }
  for (const one of programs) await one?.stop();
  rmSync(data, { recursive: true });
}

if (process.send) {
  await play(first + Number(process.env.FAULTS_PART), processes, (life) => void process.send!(life));
  process.disconnect();
} else if (processes > 1) {
  await Promise.all(
    Array.from(
      { length: processes },
      (_, part) =>
        new Promise<void>((over) => {
          const other = fork(process.argv[1], process.argv.slice(2), {
            execArgv: [...process.execArgv, '--max-old-space-size=2000', '--single-threaded-gc', '--max-semi-space-size=64'],
            env: { ...process.env, FAULTS_PART: String(part) },
          });
          other.on('message', ended);
          other.on('exit', (code) => {
            if (code) process.exitCode = code;
            over();
          });
        }),
    ),
  );
  if (done < runs) console.log(`only ${done} of ${runs} were played`);
} else await play(first, 1, ended);
if (wrong) process.exitCode = 1;
