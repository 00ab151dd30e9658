import { AtlasInfoManager } from '#core/AtlasInfoManager';
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import type { Image } from '#engine/Image';
import { pictures } from '#engine/pictures';
import type { Sprite } from '#engine/Sprite';

/** A picture that not every publisher has: none where his lists do not name it. */
export const ifThere = (skin = ''): string => (skin && AtlasInfoManager.mayHave(skin) ? skin : '');

/** The same once it has come; until then nothing, and `redraw` hears when it does. */
export function whenThere(wanted: string | undefined, caller: object, redraw: (...args: never[]) => void, args?: readonly unknown[]): string {
  const skin = ifThere(wanted);
  if (!skin) return '';
  const picture = pictures.get(skin);
  if (picture.hasSize) return skin;
  picture.once(Events.change, caller, redraw, args);
  pictures.fetch?.(picture);
  return '';
}

/**
 * Shows a publisher's picture in place of words or of another picture, whole and around the same middle, or from the left with
 * `align` 0. What it takes the place of stands there until it has come, and for good where he has none.
 */
export function showInstead(image: Image, wanted: string | undefined, of: Sprite, height = of.height, align = 0.5): void {
  const skin = ifThere(wanted);
  image.skin = skin;
  if (skin && !pictures.get(skin).hasSize) pictures.get(skin).once(Events.change, image, fit, [image, of, height, align]);
  fit(image, of, height, align);
}

function fit(image: Image, of: Sprite, highest: number, align: number): void {
  const { width = 0, height = 0 } = image.skin ? pictures.get(image.skin) : {};
  image.visible = width > 0;
  of.visible = !image.visible;
  if (!width) return;
  const scale = Math.min(1, of.width / width, highest / height);
  const size = { width: scale * width, height: scale * height };
  assign(image, { ...size, x: of.x + align * (of.width - size.width), y: of.y + (of.height - size.height) / 2 });
}
