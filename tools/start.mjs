// `npm start`: sets up what is missing and serves the whole game at one local address.
import { spawn } from 'node:child_process';
import { compileLayouts, ensurePackages, root } from './setup.mjs';

ensurePackages();
compileLayouts();

const host = spawn(process.execPath, ['--import', 'tsx', 'sandbox/main.ts'], { cwd: root, stdio: 'inherit' });
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => host.kill(signal));
host.on('exit', (code) => process.exit(code ?? 1));
