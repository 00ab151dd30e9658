// `npm start`: sets up what is missing and serves the whole game at one local address. What can go on side by side does.
import { spawn } from 'node:child_process';
import { compileLayouts, ensurePackages, root } from './setup.mjs';

ensurePackages();
// All grounds are kept: after the first start this has nothing to do.
const { GAME_CACHE = '.cache/art' } = process.env;
spawn(process.execPath, ['--import', 'tsx', 'sandbox/planAhead.ts', GAME_CACHE], { cwd: root, stdio: 'inherit' });
compileLayouts();

const host = spawn(process.execPath, ['--import', 'tsx', 'sandbox/main.ts'], { cwd: root, stdio: 'inherit' });
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => host.kill(signal));
host.on('exit', (code) => process.exit(code ?? 1));
