/**
 * Plays the game under random faults: `npx tsx tools/faults/run.ts [runs] [seed] [storms] [processes]`. A run is a
 * player's life with some storms; so many processes share them. A failure names its seed; that seed alone repeats it
 * and lists all that happens. At the end stands how much of the game they have been to, and in `.cache/unreached.txt` what is left.
 */
import { fork } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Play } from './Play';
import { Programs } from './Programs';
import { type Reached, Reaches } from './reached';

const [runs = 100, first = 1, storms = 8, processes = 1] = process.argv.slice(2).map(Number);
const startedAt = performance.now();
let [done, wrong] = [0, 0];
const reaches = new Reaches();

interface Life {
  seed: number;
  wrong: readonly string[];
  reached: Reached;
}

const tell = (): void =>
  console.log(`${done} runs, ${wrong} wrong, in ${Math.round((performance.now() - startedAt) / 1000)} s; they have been to ${String(reaches)}`);

function ended(life: Life): void {
  done += 1;
  reaches.add(life.reached);
  if (life.wrong.length) {
    wrong += 1;
    console.log(`seed ${life.seed}:\n  ${life.wrong.join('\n  ')}`);
  }
  if (done % 20 === 0 || done === runs) tell();
}

/** One share of the seeds, those with the same programs one after the other. */
async function play(part: number, tellLife: (life: Life) => void): Promise<void> {
  const data = mkdtempSync(join(tmpdir(), 'faults-'));
  const seeds = Array.from({ length: runs }, (_, i) => first + i).sort((a, b) => (a % 2) - (b % 2) || a - b);
  let programs: Programs | undefined;
  let isOther = false;
  for (const seed of seeds.slice(Math.round((part * runs) / processes), Math.round(((part + 1) * runs) / processes))) {
    // Odd seeds meet another publisher's server, with tables of its own.
    if (!programs || isOther !== (seed % 2 === 1)) {
      await programs?.stop();
      isOther = seed % 2 === 1;
      programs = await Programs.build(join(data, String(seed % 2)), process.env.GAME_CACHE, isOther);
    }
    const life = new Play(programs, seed);
    await life.run(storms);
    if (runs === 1) console.log(life.events.join('\n'));
    tellLife({ seed, wrong: life.wrong, reached: life.end() });
  }
  await programs?.stop();
  rmSync(data, { recursive: true });
}

if (process.send) {
  await play(Number(process.env.FAULTS_PART), (life) => void process.send!(life));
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
  if (done < runs) {
    console.log(`only ${done} of ${runs} were played`);
    tell();
  }
} else await play(0, ended);
if (!process.send) {
  mkdirSync('.cache', { recursive: true });
  writeFileSync(
    '.cache/unreached.txt',
    (['requests', 'features', 'screens'] as const).map((kind) => `${kind}\n  ${reaches.missed(kind).join('\n  ')}\n`).join(''),
  );
}
if (wrong) process.exitCode = 1;
