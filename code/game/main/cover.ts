import { Graphics } from '#engine/Graphics';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';

/** Centres a box of a cover on the page, in the interface's scale. */
export function centerOnPage(box: Sprite): void {
  const scale = stage.onMobile ? 1 : Common.GLOBAL_UI_SCALE;
  box.scale = scale;
  box.pos(Math.floor((stage.width - box.width * scale) / 2), Math.floor((stage.height - box.height * scale) / 2));
}

/** A dark sheet over the whole page that takes the pointer. */
export function veil(sheet: Sprite, alpha: number): Sprite {
  const { width, height } = stage;
  sheet.mouseThrough = false;
  sheet.size(width, height);
  Graphics.of(sheet).clear().drawRect(0, 0, width, height, '#000000', alpha);
  return sheet;
}
