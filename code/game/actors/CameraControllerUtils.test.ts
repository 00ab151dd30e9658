/*
 * Drives the camera with stage events and frames stepped by hand, 100 ms each, so the expected
 * values can be worked out from its speeds.
 */
import { expect, test } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Node3D } from '#engine/world/Node3D';
import { CameraControllerUtils } from './CameraControllerUtils';

test('the free camera moves and turns only while a button is held, and does not tip over', () => {
  const camera = new Node3D();
  const control = new CameraControllerUtils().attach(camera);
  stage.event(Events.keyDown, { keyCode: 87 });
  frames.step(100);
  expect(camera.position.z).toBe(0);
  stage.event(Events.mouseDown);
  frames.step(100);
  expect(camera.position.z).toBe(-1);
  stage.mouseY = -200;
  frames.step(100);
  const tilted = camera.rotationX;
  // 200 pixels * 6e-5 * 100 ms = 1.2 radians.
  expect(tilted).toBeCloseTo((1.2 * 180) / Math.PI);
  // Another 200 pixels would make 2.4, beyond the limit of 1.5, so the camera keeps its turn.
  stage.mouseY = -400;
  frames.step(100);
  expect(camera.rotationX).toBe(tilted);
  const before = stage.listenerCount;
  camera.destroy();
  expect([control.destroyed, before - stage.listenerCount]).toEqual([true, 4]);
});
