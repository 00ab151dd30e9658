/*
 * Compares picture names found in the source text with those that the art can deliver, so a
 * misspelt name shows without running the code that uses it. Names put together at run time become
 * patterns. Two smaller tests check the digit sheets of item cells and the repainting of icons
 * with words.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { FontClip } from '#engine/FontClip';
import { cellParts } from '#game/ui/cell/cellParts';
import { vesselOf } from '#sandbox/art/look/vessels';
import type { Art } from '#sandbox/art/Art';
import { HostFiles } from '#sandbox/HostFiles';
import { loadFolder } from '#sandbox/loadFolder';
import { pictures } from '#sandbox/pictures';
import type { Feature } from '#sandbox/server/Feature';
import { loadTables } from '../play/loadTables';

const root = new URL('../../', import.meta.url).pathname;

/** What code puts into a name as it runs. */
const PUT_IN = /\$\{(?:[^{}]|\{[^{}]*\})*\}|%\d/g;

/** The pictures that code names, and where; "*" stands for what it puts in. */
function named(): [picture: string, file: string][] {
  return ['core', 'engine', 'lander', 'code', 'modules'].flatMap((folder) =>
    readdirSync(root + folder, { recursive: true, encoding: 'utf8' })
      .filter((name) => /\.ts$/.test(name) && !/test|samples|GuiThemeTextureName/i.test(name))
      .flatMap((name) => {
        // Lines of block comments go first, as they may name pictures too. Then what is put in
        // becomes a star: `skill/a_${id}.png` turns into `skill/a_*.png`.
        const source = readFileSync(`${root}${folder}/${name}`, 'utf8').replace(/^ *(\/\*)?\*.*$/gm, '').replace(PUT_IN, '*');
        return [...source.matchAll(/['"`]([\w*/.-]+\/[\w*.-]+\.(?:png|jpg))['"`]/g)].map(([, picture]): [string, string] => [picture, `${folder}/${name}`]);
      }),
  );
}

/** Icons have names of their own, and these are put together of rows that another publisher's tables may have. */
const byTables = /^(res\/)?gui\/|^\*|\/\*\.|^(skill\/img_jn_lx|activityicon\/icon-|activity-infopanel-)\*/;

/** Events name pictures that only some publishers have, and show words until these have come (`showInstead`); so do features, by numbers. */
const isOptional = (picture: string, file: string): boolean =>
  /^code\/game\/activity\/|contents\.ts$/.test(file) || (picture.includes('*') && file.startsWith('modules/'));

test('a picture that code names is one that the art knows', async () => {
  const features = [...(await loadFolder<{ feature: Feature }>(`${root}sandbox/features`)).values()].map(({ feature }) => feature);
  // Only the list of names is asked for, so no art is needed. With one name to a line, the `m`
  // flag lets a pattern match a whole line, and `.+` cannot run over into the next.
  const known = Object.keys(new HostFiles(root, undefined as never, await loadTables(), [], features).versions()).join('\n');
  const isKnown = (picture: string): boolean =>
    byTables.test(picture) || vesselOf(picture) !== undefined || new RegExp(`^${picture.replace(/[.-]/g, '\\$&').replaceAll('*', '.+')}$`, 'm').test(known);
  const names = named().filter(([picture, file]) => !isOptional(picture, file));
  // The second value guards against a search that finds hardly anything and would then pass with
  // an empty list.
  expect([names.filter(([picture]) => !isKnown(picture)), names.length > 200]).toEqual([[], true]);
});

test('the digits of item cells are read off their pictures in the order in which they stand there', () => {
  const known = pictures as Readonly<Record<string, { text?: unknown } | undefined>>;
  const clips = Object.values(cellParts).map((make) => make()).filter((part) => part instanceof FontClip);
  expect(clips.map(({ sheet }) => sheet)).toEqual(clips.map(({ skin }) => known[skin]?.text));
});

test('words on an icon that have changed are painted anew', async () => {
  const kept = new Set<string>();
  // Notes under which name a picture is asked for, and gives an empty one.
  const art = { get: (_kind: string, name: string) => Promise.resolve(kept.add(name) && Buffer.alloc(0)) } as unknown as Art;
  const tables = await loadTables();
  const files = new HostFiles(root, art, tables, [], []);
  const way = tables.get<{ txt: string }>('consumerguideresource')![1];
  const { txt } = way;
  // The words go from the old ones to new ones and back. The third request must use the first name
  // again, which makes 2 names and not 3, and the table ends as it was.
  for (const words of [txt, 'Chợ Đêm', txt]) {
    way.txt = words;
    await files.answer('gui/guideicon/1.png');
  }
  expect(kept.size).toBe(2);
});
