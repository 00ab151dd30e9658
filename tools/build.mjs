// `npm run build`: writes dist/, a folder that any static web server can serve to players. Another folder may be named; with
// `--quick` behind it the build is for this machine alone: nothing is packed, and the layouts are compiled already.
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { promisify } from 'node:util';
import zlib from 'node:zlib';
import { compileLayouts, ensurePackages, root } from './setup.mjs';

const brotli = promisify(zlib.brotliCompress);
const gzip = promisify(zlib.gzip);
const [name = 'dist', how] = process.argv.slice(2);
const folder = resolve(root, name);
const isQuick = how === '--quick';
if (!isQuick) {
  ensurePackages();
  compileLayouts();
}
const { build } = await import('vite');
// Made aside: what is served from the folder meanwhile stays whole, and so do two builds at once.
const made = `${folder}-${process.pid}`;
process.on('exit', () => rmSync(made, { recursive: true, force: true }));
mkdirSync(dirname(folder), { recursive: true });
await build({ root, logLevel: process.env.CI ? 'warn' : 'info', build: { outDir: made } });
// The page lies at the top of the folder.
writeFileSync(join(made, 'index.html'), readFileSync(join(made, 'boot/index.html'), 'utf8').replaceAll('="../', '="./'));
rmSync(join(made, 'boot'), { recursive: true });
// Packed once and well, for servers that send such files as they are.
const texts = isQuick ? [] : readdirSync(made, { recursive: true }).filter((name) => /\.(js|css|html)$/.test(name));
await Promise.all(texts.map(async (name) => {
  const text = readFileSync(join(made, name));
  writeFileSync(join(made, `${name}.br`), await brotli(text));
  writeFileSync(join(made, `${name}.gz`), await gzip(text, { level: 9 }));
}));
for (let done = false; !done;) {
  rmSync(folder, { recursive: true, force: true });
  try {
    renameSync(made, folder);
    done = true;
  } catch (error) {
    // Another build has just taken the place: the last one counts.
    if (!existsSync(folder)) throw error;
  }
}
