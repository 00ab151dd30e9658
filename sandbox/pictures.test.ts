/*
 * Holds names of pictures in the game's code against the recipes in `pictures` and the compiler's
 * list. One test compares glyph orders; the other collects names that neither knows into
 * `pictures.txt`.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { expect, test } from 'vitest';
import { FontClip } from '#engine/FontClip';
import { cellParts } from '#game/ui/cell/cellParts';
import { pictures } from './pictures';

const root = fileURLToPath(new URL('../', import.meta.url));
const made = JSON.parse(readFileSync(`${root}layouts/.made/pictures.json`, 'utf8')) as object;

test('the digits of item cells are read off their pictures in the order in which they stand there', () => {
  const known = pictures as Readonly<Record<string, { text?: unknown } | undefined>>;
  const clips = Object.values(cellParts).map((make) => make()).filter((part) => part instanceof FontClip);
  // The order counts: a sheet with the same digits in another order would show wrong numbers.
  expect(clips.map(({ sheet }) => sheet)).toEqual(clips.map(({ skin }) => known[skin]?.text));
});

test('a picture that code names is one that there is, or stands on the list', async () => {
  const files = ['core', 'lander', 'code', 'modules'].flatMap((folder) =>
    readdirSync(root + folder, { recursive: true, encoding: 'utf8' }).map((name) => `${folder}/${name}`));
  // Finds quoted paths with a folder, such as 'itembg/img_s.png'; a name put together in a
  // template does not match. Tests are left out by their path.
  const unknown = files.filter((name) => name.endsWith('.ts') && !/test/i.test(name)).flatMap((name) =>
    Array.from(readFileSync(root + name, 'utf8').matchAll(/['"]([\w/]+\/\w+\.(?:png|jpg)\w*)['"]/g), ([, picture]) => picture)
      .filter((picture) => !(picture in pictures) && !(picture in made))
      .map((picture) => `${picture}  ${name}`));
  await expect(`Only code names them, and the local host paints them by their names alone. Written by "npx vitest run sandbox/pictures -u".\n
${unknown.sort().join('\n')}\n`).toMatchFileSnapshot('pictures.txt');
});
