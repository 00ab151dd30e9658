import { assign } from '#engine/assign';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';

const EVERY_MS = 2200;
const FLASH_MS = 340;
/** Where on a thing it flashes, in shares of its size. */
const CORNER = { x: 0.76, y: 0.2 };

/** A light flashes on what is worth winning, on one thing after the other; what comes back ends it. It rests while nobody looks. */
export function glints(light: Sprite, on: () => readonly (Sprite | undefined)[]): () => void {
  const caller = {};
  let count = 0;
  let tween: Tween | undefined;
  const flash = (): void => {
    const things = on().filter((thing) => thing?.visible);
    const thing = things[count++ % things.length];
    if (!thing || !stage.isVisible) return;
    const { x, y } = light.parent!.globalToLocal(thing.localToGlobal({ x: thing.width * CORNER.x, y: thing.height * CORNER.y }));
    assign(light, { x, y, scale: 0.1, rotation: 0, visible: true });
    tween = Tween.to(light, { scaleX: 1, scaleY: 1, rotation: 45 }, FLASH_MS, null, () => {
      tween = Tween.to(light, { scaleX: 0.1, scaleY: 0.1, rotation: 90 }, FLASH_MS, null, () => { light.visible = false; });
    });
  };
  light.visible = false;
  Common.timMgr.setInterval(caller, flash, EVERY_MS);
  return () => {
    Common.timMgr.clearAll(caller);
    tween?.clear();
    light.visible = false;
  };
}
