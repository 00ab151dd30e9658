// `npm run build`: writes dist/, a folder that any static web server can serve to players. Another folder may be named. With
// `--world` the local world's own art, tables and maps come into a second one, dist-world/, as a publisher's must lie on his own
// server; painted for the first time they take a while, and it says how far it is. With `--quick` the build is for this machine alone: nothing is packed, and
// the layouts are compiled already. With `--loose` all is packed at once instead of well.
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { promisify } from 'node:util';
import zlib from 'node:zlib';
import { keepEarlier } from './keepEarlier.mjs';
import { compileLayouts, ensurePackages, removeAtEnd, root, run } from './setup.mjs';

const gzip = promisify(zlib.gzip);
const words = process.argv.slice(2);
const quality = words.includes('--loose') ? 1 : zlib.constants.BROTLI_MAX_QUALITY;
/** @param {Buffer} text */
const brotli = (text) => promisify(zlib.brotliCompress)(text, { params: { [zlib.constants.BROTLI_PARAM_QUALITY]: quality } });
const name = words.find((word) => !word.startsWith('--')) ?? 'dist';
const folder = resolve(root, name);
const isQuick = words.includes('--quick');
if (!isQuick) {
  ensurePackages();
  compileLayouts();
}
const { build } = await import('vite');
// Made aside: what is served from the folder meanwhile stays whole, and so do two builds at once.
const made = `${folder}-${process.pid}`;
removeAtEnd(made);
mkdirSync(dirname(folder), { recursive: true });
await build({ root, logLevel: process.env.CI ? 'warn' : 'info', build: { outDir: made } });
// The page lies at the top of the folder.
writeFileSync(join(made, 'index.html'), readFileSync(join(made, 'boot/index.html'), 'utf8').replaceAll('="../', '="./'));
rmSync(join(made, 'boot'), { recursive: true });
// Packed once and well, for servers that send such files as they are.
const texts = isQuick ? [] : readdirSync(made, { recursive: true, encoding: 'utf8' }).filter((name) => /\.(js|css|html)$/.test(name));
await Promise.all(texts.map(async (name) => {
  const text = readFileSync(join(made, name));
  writeFileSync(join(made, `${name}.br`), await brotli(text));
  writeFileSync(join(made, `${name}.gz`), await gzip(text, { level: 9 }));
}));
if (!isQuick) keepEarlier(folder, made);
const earlier = `${made}-earlier`;
for (let left = 9; ; left--) {
  try {
    // Who asks meanwhile waits for no deletion.
    if (existsSync(folder)) renameSync(folder, earlier);
    renameSync(made, folder);
    break;
  } catch (error) {
    // Another build has just taken the place: the last one counts.
    if (!left) throw error;
  } finally {
    rmSync(earlier, { recursive: true, force: true });
  }
}
if (words.includes('--world')) run('node', ['--import', 'tsx', 'sandbox/worldFolder.ts', `${folder}-world`]);
