// `npm run build`: writes dist/, a folder that any static web server can serve to players.
import { readFile, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { compileLayouts, ensurePackages, root } from './setup.mjs';

ensurePackages();
compileLayouts();
const { build } = await import('vite');
await build({ root, logLevel: process.env.CI ? 'warn' : 'info' });
// The page lies at the top of the folder.
const page = await readFile(join(root, 'dist/boot/index.html'), 'utf8');
await writeFile(join(root, 'dist/index.html'), page.replaceAll('="../', '="./'));
await rm(join(root, 'dist/boot'), { recursive: true });
