import { assign } from '#engine/assign';
import type { Image } from '#engine/Image';
import type { Rectangle } from '#engine/Sprite';

/** The form of pictures of places. */
const PLACE = { width: 1000, height: 560 };

/** Fills a room with the picture of a place, whatever form the room has: what is too much on two sides is cut off. */
export function fillWithPlace(picture: Image, skin: string, { x, y, width, height }: Rectangle): void {
  const size = Math.max(width / PLACE.width, height / PLACE.height);
  const [wide, high] = [size * PLACE.width, size * PLACE.height];
  const seen = { x: (wide - width) / 2, y: (high - height) / 2, width, height };
  assign(picture, { skin, x: x - seen.x, y: y - seen.y, width: wide, height: high, clipRect: seen });
}
