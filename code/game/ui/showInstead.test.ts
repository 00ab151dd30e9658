import { expect, test } from 'vitest';
import { assign } from '#engine/assign';
import { Image } from '#engine/Image';
import { pictures } from '#engine/pictures';
import { Sprite } from '#engine/Sprite';
import { showInstead } from './showInstead';

test('words stand until their picture has come, which keeps its shape in their middle', () => {
  const [image, words] = [new Image(), assign(new Sprite(), { x: 10, y: 20, width: 100, height: 30 })];
  showInstead(image, 'offers/title1.png', words);
  const before = [image.visible, words.visible];
  pictures.get('offers/title1.png').know({ w: 400, h: 60 });
  const after = [image.visible, words.visible, image.x, image.y, image.width, image.height];
  showInstead(image, undefined, words);
  expect([before, after, [image.visible, words.visible]]).toEqual([[false, true], [true, false, 10, 27.5, 100, 15], [false, true]]);
});
