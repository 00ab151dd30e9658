/**
 * Runs on a page before all else. The graphics card is asked for every draw, but of nothing: where there is none, the
 * processor would draw each picture, though nobody looks at it, and put it together with the interface anew for each frame.
 * All that pictures are made of is there all the same, and can be pressed. Twenty frames a second are enough for that.
 */
export function drawNothing(): void {
  const unseen = new CSSStyleSheet();
  unseen.replaceSync('html { opacity: 0 }');
  document.adoptedStyleSheets.push(unseen);
  const next = requestAnimationFrame.bind(window);
  window.requestAnimationFrame = (draw) => window.setTimeout(() => next(draw), 40);
  const { prototype: gl } = WebGL2RenderingContext;
  const { drawElements, drawElementsInstanced, drawArrays, drawArraysInstanced, blitFramebuffer } = gl;
  gl.drawElements = function (mode, _count, type, offset) { drawElements.call(this, mode, 0, type, offset); };
  gl.drawElementsInstanced = function (mode, _count, type, offset) { drawElementsInstanced.call(this, mode, 0, type, offset, 0); };
  gl.drawArrays = function (mode, first) { drawArrays.call(this, mode, first, 0); };
  gl.drawArraysInstanced = function (mode, first) { drawArraysInstanced.call(this, mode, first, 0, 0); };
  // A picture that cannot be drawn still says so.
  const { prototype: pen } = CanvasRenderingContext2D;
  const { drawImage } = pen;
  pen.drawImage = function (image: CanvasImageSource) { drawImage.call(this, image, 0, 0, 0, 0, 0, 0, 0, 0); };
  gl.blitFramebuffer = function (...args) { blitFramebuffer.call(this, 0, 0, 1, 1, 0, 0, 1, 1, args[8], args[9]); };
}
