const LATIN = 'U+20-7E,U+A0-FF,U+2000-206F,U+20AC,U+2122,U+2191-2193,U+2212-2215';
const VIETNAMESE = 'U+102-103,U+110-111,U+128-129,U+168-169,U+1A0-1A1,U+1AF-1B0,U+300-301,U+303,U+309,U+323,U+1EA0-1EF9,U+20AB';

const files = import.meta.glob<string>(
  '../../node_modules/@fontsource/be-vietnam-pro/files/be-vietnam-pro-{latin,vietnamese}-{400,600,700,800}-normal.woff2',
  { query: '?url', import: 'default', eager: true },
);

/** What is painted, names in the world among it, is painted in this weight. */
const PAINTED = '600';

// Texts are measured without the font; until it is there they are drawn in another one. The page fetches a weight when
// an element wants it.
const painted: FontFace[] = [];
for (const [path, url] of Object.entries(files)) {
  const weight = /-(\d+)-normal/.exec(path)![1];
  const face = new FontFace('Be Vietnam Pro', `url(${url})`, { weight, unicodeRange: path.includes('vietnamese') ? VIETNAMESE : LATIN, display: 'swap' });
  document.fonts.add(face);
  if (weight === PAINTED) painted.push(face);
}

export async function loadPaintedFont(): Promise<void> {
  await Promise.all(painted.map((face) => face.load())).catch((error: unknown) => console.warn('the font of the game did not arrive:', error));
}
