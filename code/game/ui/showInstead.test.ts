/*
 * Checks how a picture takes the place of words, and which pictures may be asked for. The lists of
 * known pictures are shared by the whole module graph, so each test leaves them empty for the
 * next.
 */
import { afterEach, expect, test } from 'vitest';
import { AtlasInfoManager } from '#core/AtlasInfoManager';
import { LoadManager } from '#core/LoadManager';
import { assign } from '#engine/assign';
import { Image } from '#engine/Image';
import { pictures } from '#engine/pictures';
import { Sprite } from '#engine/Sprite';
import { ifThere, showInstead } from './showInstead';

afterEach(() => {
  AtlasInfoManager.init({});
  LoadManager.manifest = {};
});

test('words stand until their picture has come, which keeps its shape in their middle', () => {
  const [image, words] = [new Image(), assign(new Sprite(), { x: 10, y: 20, width: 100, height: 30 })];
  showInstead(image, 'offers/title1.png', words);
  const before = [image.visible, words.visible];
  // Once the size is known, the waiting fit runs: scale is the least of 1, 100/400 and 30/60, so
  // 0.25. That gives 100x15, and y is 20 + (30 - 15) / 2 = 27.5.
  pictures.get('offers/title1.png').know({ w: 400, h: 60 });
  const after = [image.visible, words.visible, image.x, image.y, image.width, image.height];
  showInstead(image, undefined, words);
  expect([before, after, [image.visible, words.visible]]).toEqual([[false, true], [true, false, 10, 27.5, 100, 15], [false, true]]);
});

test('a picture that the publisher does not list is not asked for, and words stay', () => {
  const [day, sale, place] = ['days/day1.png', 'sales/title1.png', 'unpack/place1.png'];
  const shown = (): string[] => [day, sale, place].map(ifThere);
  // Before the lists have come, all but the large ones may be there.
  const before = shown();
  // Listing one picture of an atlas is enough to rule out the unlisted sale title, while the large
  // picture waits for the manifest.
  AtlasInfoManager.enableJson({ 'atlas/days.atlas': ['days/', ['day1.png']] });
  const listed = shown();
  LoadManager.manifest = { [place]: '7' };
  expect([before, listed, shown()]).toEqual([[day, sale, ''], [day, '', ''], [day, '', place]]);
});
