import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';

/** The dark picture reaches beyond the screen, so that its soft edge is not seen. */
const EDGE = 100;

const darks = new WeakMap<Sprite, Image>();

/** Puts a dark picture over the whole screen, right below a view: no press reaches what lies there. */
export function darken(view: Sprite): Image {
  const dark = new Image();
  dark.skin = 'common/setdark.png';
  dark.sizeGrid = '8,14,10,14';
  dark.mouseEnabled = true;
  darks.set(view, dark);
  view.parent!.addChildAt(dark, view.parent!.getChildIndex(view));
  // The page may grow meanwhile.
  const cover = (): void => { if (dark.parent) coverScreen(dark, EDGE); };
  cover();
  stage.on(Events.resize, dark, cover);
  dark.once(Events.destroyed, dark, () => stage.off(Events.resize, dark, cover));
  return dark;
}

/** For who puts a view below others: what it has darkened comes along, and covers none of them. */
export function darkenBelow(view: Sprite): void {
  const dark = darks.get(view);
  if (dark?.parent && dark.parent === view.parent) dark.parent.setChildIndex(dark, dark.parent.getChildIndex(view));
}

/** Spreads a picture over the whole screen, whatever scale its layer has, and so far beyond. */
export function coverScreen(picture: Image, beyond = 0): void {
  const from = picture.parent!.globalToLocal({ x: 0, y: 0 });
  const to = picture.parent!.globalToLocal({ x: stage.width, y: stage.height });
  picture.pos(from.x - beyond, from.y - beyond).size(to.x - from.x + 2 * beyond, to.y - from.y + 2 * beyond);
}
