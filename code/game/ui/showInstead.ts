import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import type { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';

/**
 * Shows a publisher's picture in place of words or of another picture, whole and around the same middle. What it takes the place
 * of stands there until it has come, and for good where he has none.
 */
export function showInstead(image: Image, skin: string | undefined, of: Sprite, height = of.height): void {
  image.on(Events.resize, image, fit, [image, of, height]);
  image.skin = skin ?? '';
  fit(image, of, height);
}

function fit(image: Image, of: Sprite, height: number): void {
  const isThere = image.skin !== '' && image.width > 0;
  image.visible = isThere;
  of.visible = !isThere;
  if (!isThere) return;
  const scale = Math.min(1, of.width / image.width, height / image.height);
  assign(image, { scale, x: of.x + (of.width - scale * image.width) / 2, y: of.y + (of.height - scale * image.height) / 2 });
}
