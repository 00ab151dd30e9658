import { NO_WORLD } from '#core/page';
import { Page } from '#engine/dom/Page';
import { whenIdle } from '#engine/whenIdle';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { startFault } from './page';

/** Draws the 3D world below the interface from now on. Without a page, as in tests, it is not drawn. */
export function showWorld(): void {
  const { world } = Common;
  if (!globalThis.document || world.isAwaited || world.renderer) return;
  world.isAwaited = true;
  // While any weight of the font is on its way, canvases paint in another font.
  document.fonts.addEventListener('loadingdone', () => world.overlay.sheet.rebuild());
  // Not before the files of the map have been asked for: the way to the graphics card stops the page for a while.
  setTimeout(() => {
    void Page.open().fonts;
    try {
      const canvas = document.createElement('canvas');
      world.drawOn(canvas, (then) => Logics.progressLogic.afterFirstSteps(() => whenIdle(then)));
      Page.open().worldCanvas = canvas;
    } catch (error) {
      // Without a picture of the world nobody can play, but everything else stands and can be told of.
      world.isAwaited = false;
      startFault(`no WebGL: ${String(error)}`, NO_WORLD);
    }
  });
}
