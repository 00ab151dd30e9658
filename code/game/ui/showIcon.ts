import { Events } from '#engine/Events';
import type { Image } from '#engine/Image';
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';

/** Icons that images show or wait for: each gives its own back. */
const loans = new WeakMap<Image, () => void>();

/**
 * Shows an icon in an image of a view, as soon as it has come: `type` is its kind, as "monsterhead" or "buff". The image
 * gives it back when it is hidden; a cell has `setIconSkin` for its own.
 */
export function showIcon(image: Image, type: string, id: number | string, whileLoading = ''): void {
  loans.get(image)?.();
  image.skin = whileLoading;
  const { cacheMgr, evtMgr } = Common;
  if (!id || !image.onStage) return;
  const caller = {};
  const end = (): void => {
    loans.delete(image);
    evtMgr.cancel(ModuleEvent.item_texture_load_complete, caller, arrived);
    image.off(Events.hidden, caller, end);
    cacheMgr.clearIconTexture(id, type);
  };
  const arrived = (holder: { rid: number | string; type: string }, texture: { url: string }): void => {
    if (holder.type === type && String(holder.rid) === String(id)) image.skin = texture.url;
  };
  loans.set(image, end);
  image.on(Events.hidden, caller, end);
  const known = cacheMgr.getIconTexture(id, type);
  if (known) image.skin = known.url;
  else evtMgr.listen(ModuleEvent.item_texture_load_complete, caller, arrived);
}
