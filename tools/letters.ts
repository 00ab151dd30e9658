import { execFileSync } from 'node:child_process';
import { rmSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { LETTERS } from '../engine/dom/letterRanges';

// Cuts the letters that the game needs at once out of its font and writes `engine/dom/letters/`. To run again only when the
// font or the letters change, then `tools/fontMetrics.ts`. Needs Python's `fonttools` and `brotli`, `ttfautohint`, and the whole font:
// npm install --no-save @expo-google-fonts/be-vietnam-pro && node --import tsx tools/letters.ts

const root = fileURLToPath(new URL('..', import.meta.url));
/** Texts of 14 to 18 points need hints to be sharp. The others are larger, and as sharp without. */
const SMALL = [400, 600];

for (const [weight, name] of [[400, '400Regular'], [600, '600SemiBold'], [700, '700Bold']] as const) {
  const packed = `${root}/engine/dom/letters/${weight}.woff2`;
  const plain = `${packed}.ttf`;
  const hinted = `${packed}.hinted.ttf`;
  const run = (command: string, ...words: string[]): unknown => execFileSync(command, words, { stdio: 'inherit' });
  // Browsers put accents that come by themselves into their letter.
  run(
    'pyftsubset',
    `${root}/node_modules/@expo-google-fonts/be-vietnam-pro/${name}/BeVietnamPro_${name}.ttf`,
    `--output-file=${plain}`,
    `--unicodes=${LETTERS}`,
    '--layout-features=kern,ccmp',
    '--name-IDs=0,13',
    '--no-hinting',
  );
  run('python3', `${root}/tools/letterParts.py`, plain);
  if (SMALL.includes(weight)) run('ttfautohint', '--default-script=latn', '--hinting-range-min=13', '--hinting-range-max=20', plain, hinted);
  run('fonttools', 'ttLib.woff2', 'compress', '-o', packed, SMALL.includes(weight) ? hinted : plain);
  for (const made of [plain, hinted]) rmSync(made, { force: true });
}
