import { execFileSync } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { letterRanges } from '../engine/dom/letterRanges';

// Cuts the letters that the game needs at once out of its font and writes `engine/dom/letters/`. To run again only when the
// font or the ranges change, with Python's `fonttools` and `brotli` installed:
// node --import tsx tools/letters.ts

const root = fileURLToPath(new URL('..', import.meta.url));
/** Texts of 14 to 18 points. The others are larger, and as sharp without hints for small sizes, which take half a file. */
const SMALL = [400, 600];

for (const weight of [400, 600, 700, 800]) {
  for (const [part, range] of Object.entries(letterRanges)) {
    execFileSync('pyftsubset', [
      `${root}/node_modules/@fontsource/be-vietnam-pro/files/be-vietnam-pro-${part}-${weight}-normal.woff2`,
      `--output-file=${root}/engine/dom/letters/${part}-${weight}.woff2`,
      '--flavor=woff2',
      `--unicodes=${range}`,
      '--layout-features=kern,mark,mkmk,ccmp',
      '--name-IDs=0,13',
      SMALL.includes(weight) ? '--hinting' : '--no-hinting',
    ], { stdio: 'inherit' });
  }
}
