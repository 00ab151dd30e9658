// `npm start`: sets up what is missing and serves the whole game at one local address. What can go on side by side does.
import { spawn } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { compileLayouts, ensurePackages, root } from './setup.mjs';

/** The shell between npm and this. Who ends npm means the game, but no more than that shell goes with it. */
const starter = process.ppid;
ensurePackages();
// All grounds are kept: after the first start this has nothing to do.
const { GAME_CACHE = '.cache/art' } = process.env;
spawn(process.execPath, ['--import', 'tsx', 'sandbox/planAhead.ts', GAME_CACHE], { cwd: root, stdio: 'inherit' });
compileLayouts();

// Files are read by the same threads that pack others for seconds: there is one for each core, and a few more.
const env = { UV_THREADPOOL_SIZE: String(availableParallelism() + 4), ...process.env };
const host = spawn(process.execPath, ['--import', 'tsx', 'sandbox/main.ts'], { cwd: root, stdio: 'inherit', env });
for (const signal of /** @type {const} */ (['SIGINT', 'SIGTERM'])) process.on(signal, () => host.kill(signal));
if (process.env.npm_lifecycle_event) setInterval(() => process.ppid !== starter && host.kill(), 500);
host.on('exit', (code) => process.exit(code ?? 1));
