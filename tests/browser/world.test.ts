import { expect, test } from 'vitest';
import { openSourcePage } from '../../tools/browser';
import type * as Parts from './worldParts';

// Code in `evaluate` runs on a page of its own, which has the world's sources.
declare const parts: typeof Parts;

test('after the browser took the graphics card away, the world looks as before, and gets ready what was asked for meanwhile', async () => {
  const { page, close } = await openSourcePage('tests/browser/worldParts.ts', {
    width: 400,
    height: 300,
    packages: ['three', 'three/addons/utils/SkeletonUtils.js'],
  });
  try {
    const { looks, whileLost } = await page.evaluate(async () => {
      const { look, prepare, canvas } = await parts.openWorld();
      const gl = canvas.getContext('webgl2')!;
      const { createShader } = gl;
      // As Safari does.
      gl.createShader = (kind) => (gl.isContextLost() ? null : createShader.call(gl, kind));
      const card = gl.getExtension('WEBGL_lose_context')!;
      // It can be given back only once everybody has heard that it is gone.
      const told = (name: string) => new Promise((done) => canvas.addEventListener(name, () => setTimeout(done), { once: true }));
      look();
      const before = look();
      const lost = told('webglcontextlost');
      card.loseContext();
      await lost;
      await prepare();
      const { panel } = look();
      const back = told('webglcontextrestored');
      card.restoreContext();
      await back;
      look();
      return { looks: [before, look()], whileLost: panel };
    });
    expect(looks[1]).toEqual(looks[0]);
    expect(whileLost).toBe(looks[0].panel);
  } finally {
    await close();
  }
});
