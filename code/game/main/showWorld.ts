import { NO_WORLD } from '#core/page';
import { Page } from '#engine/dom/Page';
import { stage } from '#engine/Stage';
import { whenIdle } from '#engine/whenIdle';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { startFault } from './page';

/** A graphics card that was lost is mostly back within a second. */
const GIVEN_BACK_MS = 5000;
const DARK = 'Trình duyệt tạm ngắt đồ họa 3D. Cảnh vật sẽ hiện lại sau ít phút.';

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
      drawOnNewCanvas((then) => Logics.progressLogic.afterFirstSteps(() => whenIdle(then)));
    } catch (error) {
      // Without a picture of the world nobody can play, but everything else stands and can be told of.
      world.isAwaited = false;
      startFault(`no WebGL: ${String(error)}`, NO_WORLD);
    }
  });
}

function drawOnNewCanvas(whenCalm?: typeof whenIdle): void {
  const canvas = document.createElement('canvas');
  Common.world.drawOn(canvas, whenCalm);
  Page.open().worldCanvas = canvas;
  canvas.addEventListener('webglcontextlost', () => {
    // The browser would show a sign of its own there.
    canvas.style.visibility = 'hidden';
    setTimeout(seeWhetherBack, GIVEN_BACK_MS, stage.isVisible);
  });
  canvas.addEventListener('webglcontextrestored', () => { canvas.style.visibility = ''; });
}

/** After a second loss soon after the first, a browser gives nothing back to the same canvas, and something to another one only after minutes. */
function seeWhetherBack(wasVisible: boolean, isTold = false): void {
  const { renderer } = Common.world;
  if (!renderer?.isLost) return;
  try {
    // Hidden pages get theirs back when they are seen again.
    if (wasVisible && stage.isVisible) {
      drawOnNewCanvas();
      renderer.destroy();
      return;
    }
  } catch {
    // Not yet.
    if (!isTold) Logics.messageLogic.showSystemTips(DARK);
    isTold = true;
  }
  setTimeout(seeWhetherBack, GIVEN_BACK_MS, stage.isVisible, isTold);
}
