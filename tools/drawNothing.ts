/**
 * Runs on a page before all else. The graphics card is asked for every draw, but of nothing: where there is none, the
 * processor would draw each picture, though nobody looks at it, and put it together with the interface anew for each frame.
 * All that pictures are made of is there all the same, and can be pressed.
 */
export function drawNothing(): void {
  const unseen = new CSSStyleSheet();
  unseen.replaceSync('html { opacity: 0 }');
  document.adoptedStyleSheets.push(unseen);
  const { prototype: gl } = WebGL2RenderingContext;
  const { drawElements, drawElementsInstanced, drawArrays, drawArraysInstanced, blitFramebuffer } = gl;
  gl.drawElements = function (mode, _count, type, offset) { drawElements.call(this, mode, 0, type, offset); };
  gl.drawElementsInstanced = function (mode, _count, type, offset) { drawElementsInstanced.call(this, mode, 0, type, offset, 0); };
  gl.drawArrays = function (mode, first) { drawArrays.call(this, mode, first, 0); };
  gl.drawArraysInstanced = function (mode, first) { drawArraysInstanced.call(this, mode, first, 0, 0); };
  // A picture that cannot be drawn still says so. One canvas hears it for all: each gets its memory with the first picture.
  const { prototype: pen } = CanvasRenderingContext2D;
  const one = new OffscreenCanvas(1, 1).getContext('2d')!;
  pen.drawImage = function (image: CanvasImageSource) { one.drawImage(image, 0, 0, 0, 0, 0, 0, 0, 0); };
  gl.blitFramebuffer = function (...args) { blitFramebuffer.call(this, 0, 0, 1, 1, 0, 0, 1, 1, args[8], args[9]); };
}

/** Runs on a page before all else: so long it waits before each frame. Whoever only presses and reads needs few of them. */
export function waitForFrames(ms: number): void {
  const next = requestAnimationFrame.bind(window);
  window.requestAnimationFrame = (draw) => window.setTimeout(() => next(draw), ms);
}
