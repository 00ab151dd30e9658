import { expect, test } from 'vitest';
import { FontClip } from '#engine/FontClip';
import { cellParts } from '#game/ui/cell/cellParts';
import { pictures } from '#sandbox/pictures';

test('the digits of item cells are read off their pictures in the order in which they stand there', () => {
  const known = pictures as Readonly<Record<string, { text?: unknown } | undefined>>;
  const clips = Object.values(cellParts).map((make) => make()).filter((part) => part instanceof FontClip);
  expect(clips.map(({ sheet }) => sheet)).toEqual(clips.map(({ skin }) => known[skin]?.text));
});
