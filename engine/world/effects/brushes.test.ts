/*
 * Plays the browser's idle time by hand: the stub collects the idle calls in a list,
 * `readyBrushes` stands for a frame, and the shared texture's pixels and version show what was
 * painted and sent.
 */
import { expect, test, vi } from 'vitest';
import { type BrushName, brushLayer, brushTexture, paintAhead, readyBrushes } from './brushes';

const { data, width, height } = brushTexture.image as { data: Uint8Array; width: number; height: number };
const isPainted = (name: BrushName): boolean =>
  data.subarray(brushLayer(name) * width * height, (brushLayer(name) + 1) * width * height).some((pixel) => pixel > 60);

test('what an effect asks for is painted before all else, and what was painted ahead only has to be sent', () => {
  const idle: (() => void)[] = [];
  vi.stubGlobal('requestIdleCallback', (call: () => void) => idle.push(call));
  paintAhead();
  idle.shift()!();
  brushLayer('star');
  for (let frame = 0; frame < 200; frame++) readyBrushes();
  // The one idle call left is still waiting, so the frames did not need it to get the star
  // painted.
  expect([isPainted('star'), idle.length]).toEqual([true, 1]);

  while (idle.length) idle.shift()!();
  const { version } = brushTexture;
  readyBrushes();
  expect(brushTexture.version).toBe(version);
  expect(isPainted('dragonHead')).toBe(true);
  for (let frame = 0; frame < 3; frame++) readyBrushes();
  // Three.js raises `version` by one per `needsUpdate`, so three frames cause one sending.
  expect(brushTexture.version).toBe(version + 1);
});
