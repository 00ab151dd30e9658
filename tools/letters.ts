import { execFileSync } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { LETTERS } from '../engine/dom/letterRanges';

// Cuts the letters that the game needs at once out of its font and writes `engine/dom/letters/`. To run again only when the
// font or the letters change, then `tools/fontMetrics.ts`. Needs Python's `fonttools` and `brotli`, and the whole font:
// npm install --no-save @expo-google-fonts/be-vietnam-pro && node --import tsx tools/letters.ts

const root = fileURLToPath(new URL('..', import.meta.url));
/** Texts of 14 to 18 points. The others are larger, and as sharp without hints for small sizes, which take half a file. */
const SMALL = [400, 600];

for (const [weight, name] of [[400, '400Regular'], [600, '600SemiBold'], [700, '700Bold']] as const) {
  execFileSync('pyftsubset', [
    `${root}/node_modules/@expo-google-fonts/be-vietnam-pro/${name}/BeVietnamPro_${name}.ttf`,
    `--output-file=${root}/engine/dom/letters/${weight}.woff2`,
    '--flavor=woff2',
    `--unicodes=${LETTERS}`,
    '--layout-features=kern,mark,mkmk,ccmp',
    '--name-IDs=0,13',
    SMALL.includes(weight) ? '--hinting' : '--no-hinting',
  ], { stdio: 'inherit' });
}
