/*
 * Takes the WebGL context from a running world twice and compares pictures from before, during and
 * after. The first time the same canvas gets its context back; the second time the world has to
 * move to another canvas. `openWorld` supplies the scene, the pictures and the list of tips shown
 * to the player.
 */
import { expect, test } from 'vitest';
import { openSourcePage } from '../../tools/browser';
import type * as Parts from './worldParts';

// Code in `evaluate` runs on a page of its own, which has the world's sources.
declare const parts: typeof Parts;

test('a browser takes the graphics card away: the world comes back as it was, on another canvas where this one gets nothing any more', async () => {
  const packages = ['three', 'three/addons/utils/SkeletonUtils.js'];
  const { page, close } = await openSourcePage('tests/browser/worldParts.ts', { width: 400, height: 300, packages });
  try {
    const { before, meanwhile, back, elsewhere, tips } = await page.evaluate(async () => {
      const { look, tips, world } = await parts.openWorld();
      const before = await look();
      const { canvas } = world.renderer!;
      const gl = canvas.getContext('webgl2')!;
      // Kept apart because the replacement below still calls it, with `gl` as its receiver.
      const { createShader } = gl;
      // As WebKit does.
      gl.createShader = (kind) => (gl.isContextLost() ? null : createShader.call(gl, kind));
      const card = gl.getExtension('WEBGL_lose_context')!;
      // It can be given back only once everybody has heard that it is gone.
      const told = (name: string) => new Promise((done) => canvas.addEventListener(name, () => setTimeout(done), { once: true }));
      // The listener has to be in place before the loss is caused, or the event could be missed.
      const lost = told('webglcontextlost');
      card.loseContext();
      await lost;
      // Preparing a figure has to be survived while shaders come back as null.
      await world.renderer!.prepare(parts.chosenFigure());
      const meanwhile = await look();
      const restored = told('webglcontextrestored');
      card.restoreContext();
      await restored;
      const back = await look();
      // For a while no canvas gets anything.
      const { getContext } = HTMLCanvasElement.prototype;
      HTMLCanvasElement.prototype.getContext = () => null;
      card.loseContext();
      // `getContext` stays blocked until the player has been told; given back sooner, the failure
      // might never show.
      while (!tips.length) await new Promise((later) => setTimeout(later, 100));
      HTMLCanvasElement.prototype.getContext = getContext;
      while (world.renderer!.canvas === canvas) await new Promise((later) => setTimeout(later, 100));
      return { before, meanwhile, back, elsewhere: await look(), tips };
    });
    expect(back).toEqual(before);
    expect(elsewhere).toEqual(before);
    expect(meanwhile.panel).toBe(before.panel);
    // Exactly one tip: the first loss, which is made good, must not cause any.
    expect(tips).toEqual([expect.stringContaining('đồ họa 3D')]);
  } finally {
    await close();
  }
});
