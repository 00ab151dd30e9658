/*
 * Plays a boss fight through BossSight with a real GameCamera and stubbed logics. Frames are
 * stepped by hand, and the role's place on the screen tells how far the camera has looked aside.
 */
import { expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { SIN, UNIT } from '#engine/world/units';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { setLogic } from '#game/net/testClient';
import { GameCamera } from '#game/map/GameCamera';
import { BossSight } from './BossSight';

test('in a fight with a boss the icons make way and the camera looks towards him, until it is over', () => {
  testGame({});
  const camera = new GameCamera();
  camera.resize(1366, 768);
  Object.assign(Common, { mapCamera: camera });
  Object.assign(Game, { scaleWidth: 1366, scaleHeight: 768 });
  const unfold = vi.fn();
  const role = { position: { x: 20, y: 0, z: 20 } };
  // Taller than the screen has room above the role.
  const boss = { position: { x: 22, y: 0, z: 19 }, mesh: { scale: { y: 1 } }, pickBoxShape: () => ({ width: 2, height: 4 }) };
  setLogic('storyLogic', { player: role });
  setLogic('targetLogic', { boss });
  setLogic('mapLogic', { looksAtMiddle: false, _mapScene: { layOut() {} } });
  setLogic('mainScreenLogic', { foldIcons: () => unfold });
  // Puts the role in the middle of the 1366 by 768 screen, at 683, 384, from which the offsets
  // below are measured.
  camera.synchCamera(role.position);
  const sight = new BossSight();
  const after = (ms: number): { x: number; y: number } => {
    for (let at = 0; at < ms; at += 50) frames.step(50);
    return camera.projectToScreen(role.position, { x: 0, y: 0 });
  };
  sight.watch(boss as never);
  const seen = after(3000);
  // Half way to him across, and up to his head.
  expect([Math.round(seen.x), seen.y > 384 + 0.3 * SIN * UNIT, unfold.mock.calls.length]).toEqual([683 - UNIT, true, 0]);
  // Names of those before him go, not of those beside him or far below.
  const isBefore = (x: number, z: number): boolean => sight.isNameBefore({ position: { x, z } } as never);
  // The box is 2 wide, so names count up to one UNIT and 50 pixels from the boss's middle. Half a
  // node aside is within that, two nodes are not, and three nodes nearer to the viewer is below
  // his feet.
  expect([isBefore(22.5, 19.5), isBefore(24, 19.5), isBefore(22.5, 22)]).toEqual([true, false, false]);
  sight.watch(null);
  expect(isBefore(22.5, 19.5)).toBe(false);
  // At a third left per 350 ms, 3000 ms bring the rest under the threshold at which the camera is
  // set to exactly 0.
  const back = after(3000);
  expect([Math.round(back.x), Math.round(back.y), unfold.mock.calls.length]).toEqual([683, 384, 1]);
});
