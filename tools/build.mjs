// `npm run build`: writes dist/, a folder that any static web server can serve to players.
import { readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import zlib from 'node:zlib';
import { compileLayouts, ensurePackages, root } from './setup.mjs';

const brotli = promisify(zlib.brotliCompress);
const gzip = promisify(zlib.gzip);

ensurePackages();
compileLayouts();
const { build } = await import('vite');
await build({ root, logLevel: process.env.CI ? 'warn' : 'info' });
// The page lies at the top of the folder.
const page = await readFile(join(root, 'dist/boot/index.html'), 'utf8');
await writeFile(join(root, 'dist/index.html'), page.replaceAll('="../', '="./'));
await rm(join(root, 'dist/boot'), { recursive: true });
// Packed once and well, for servers that send such files as they are.
const texts = (await readdir(join(root, 'dist'), { recursive: true })).filter((name) => /\.(js|css|html)$/.test(name));
await Promise.all(texts.map(async (name) => {
  const text = await readFile(join(root, 'dist', name));
  await Promise.all([
    brotli(text).then((packed) => writeFile(join(root, 'dist', `${name}.br`), packed)),
    gzip(text, { level: 9 }).then((packed) => writeFile(join(root, 'dist', `${name}.gz`), packed)),
  ]);
}));
