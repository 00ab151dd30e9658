/*
 * Checks that the text of an order reaches the encoded bytes: two orders that differ only in their
 * digit must not come out equal.
 */
import { expect, test } from 'vitest';
import { make } from './makePicture';

test('a countdown shows its digits, square as they are', async () => {
  const [three, four] = await Promise.all(
    ['3', '4'].map((text) => make({ what: 'picture', path: 'crossserver3v3battle/img_sz_djs.png', w: 120, h: 120, text })),
  );
  expect(Buffer.from(three).equals(Buffer.from(four))).toBe(false);
});
