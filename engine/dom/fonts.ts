import { LETTERS, OTHER_LETTERS } from './letterRanges';
import marksUrl from './marks.woff2?url';
import signsUrl from './signs.woff2?url';

/**
 * Brackets, commas and a few words of fixed texts that the game's font lacks, and with it machines without eastern fonts:
 * these letters of Noto Sans SC (SIL Open Font License 1.1), cut out by `pyftsubset`. The first screen has brackets already.
 */
const MARKS = 'U+3001-3002,U+3008-3011,U+FF01,U+FF08-FF09,U+FF0C,U+FF1A-FF1B,U+FF1F,U+FF5E';
const SIGNS = 'U+4E00,U+4E03,U+4E09,U+4E0D,U+4E5D,U+4E8C,U+4E94,U+4EBA,U+4ED9,U+4F4E,U+503C,U+516B,U+516D,U+51B0,U+51BB,U+51E0,U+52A8,'
  + 'U+5341,U+56DB,U+5723,U+5929,U+5C0A,U+5C42,U+5E1D,U+5F69,U+6001,U+6218,U+6297-6298,U+654C,U+6597,U+661F,U+6697,U+6781,U+6A59,U+6B21,U+7075,U+72B6,U+7384,'
  + 'U+7387,U+767D,U+7684,U+7687,U+7956,U+795E,U+79D2,U+7B2C,U+7C89,U+7D2B,U+7EA2,U+7EA7,U+7ED3,U+7EFF,U+81EA,U+81FB,U+84DD,U+88AB,U+8D64,U+8D8A,U+91D1,'
  + 'U+938F,U+96F6,U+9AD8,U+9B54,U+9ED1';

/** Made by `tools/letters.ts`: half of what the font's own files weigh. */
const letters = import.meta.glob<string>('./letters/*.woff2', { query: '?url', import: 'default', eager: true });
const whole = import.meta.glob<string>(
  '../../node_modules/@fontsource/be-vietnam-pro/files/be-vietnam-pro-latin-{400,600,700}-normal.woff2',
  { query: '?url', import: 'default', eager: true },
);

/** What is painted, names in the world among it, is painted in this weight. */
const PAINTED = '600';

// Texts are measured without the font; until it is there they are drawn in another one. The page fetches a weight when
// an element wants it.
let painted: FontFace | undefined;
for (const [path, url] of Object.entries(letters)) {
  const [, weight] = /(\d+)\.woff2$/.exec(path)!;
  const face = add(url, weight, LETTERS);
  if (weight === PAINTED) painted = face;
}
for (const [path, url] of Object.entries(whole)) add(url, /-(\d+)-normal/.exec(path)![1], OTHER_LETTERS);
for (const weight of ['400', '600', '700']) {
  add(marksUrl, weight, MARKS);
  add(signsUrl, weight, SIGNS);
}

function add(url: string, weight: string, unicodeRange: string): FontFace {
  const face = new FontFace('Be Vietnam Pro', `url(${url})`, { weight, unicodeRange, display: 'swap' });
  document.fonts.add(face);
  return face;
}

export async function loadPaintedFont(): Promise<void> {
  await painted?.load().catch((error: unknown) => console.warn('the font of the game did not arrive:', error));
}
