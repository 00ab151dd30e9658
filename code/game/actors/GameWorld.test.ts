/*
 * Drives a `GameWorld` by hand: a stub takes the place of the drawing class, and `frame` is called
 * with made-up milliseconds. The tests share one `world`, one `draw` spy and the settings in
 * `Common` and `stage`. These are set anew before each test, so a test may change them without
 * putting them back.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { planarShadow } from '#engine/world/planarShadow';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { GameWorld } from './GameWorld';

vi.mock('#engine/world/WorldRenderer', () => ({
  WorldRenderer: class {
    quality = 0;
    prepare = async (): Promise<void> => {};
    resize(): void {}
    smoothEdges(): void {}
  },
}));

/** As every game begins. */
const { castShadow } = Common;
let world: GameWorld;
const draw = vi.fn();

beforeEach(() => {
  testGame();
  world = new GameWorld();
  draw.mockClear();
  Object.assign(world, { renderer: { draw } });
  // Shadows go off here, so the game's own `castShadow` has to be read earlier, while the module
  // loads.
  Object.assign(Common, { GLOBAL_CAMERA_SCALE: 1, castShadow: false });
  Object.assign(stage, { isVisible: true });
});

/** In which of ten frames, 20 ms each, a picture is drawn. */
const drawn = (): number[] =>
  Array.from({ length: 10 }, (_, i) => {
    // Cleared before each frame, so that a call counts for that frame alone.
    draw.mockClear();
    world.frame(20);
    return draw.mock.calls.length ? [i + 1] : [];
  }).flat();

test('each frame has its picture; where nobody looks there are fewer, and none before the graphics card is ready', () => {
  const often = drawn().length;
  // Three frames of 20 ms add up to 60; the picture sets the sum back to 0, hence 3, 6 and 9.
  world.pictureMs = 60;
  const seldom = drawn();
  world.isAwaited = true;
  expect([often, seldom, drawn()]).toEqual([10, [3, 6, 9], []]);
});

test('how finely the world is drawn holds from its first picture on, also where the player has chosen it before', () => {
  Object.assign(world, { renderer: null });
  world.quality = 1;
  // This `whenCalm` never calls back, so `prepareShapes` stops before it smooths edges or prepares
  // effects.
  world.drawOn({} as HTMLCanvasElement, () => {});
  const first = world.renderer!.quality;
  world.quality = 2;
  expect([first, world.renderer!.quality]).toEqual([1, 2]);
});

test('figures cast shadows, but for him who has none drawn', () => {
  const shown = [castShadow, false].map((isOn) => {
    Common.castShadow = isOn;
    world.frame(20);
    return [world.marks.showShadows, planarShadow().visible];
  });
  expect(shown).toEqual([[true, true], [false, false]]);
});

test('the camera follows the role, looks aside of him, and stays while the arena pans it', () => {
  const { mapCamera: camera } = world;
  camera.synchCamera({ x: 30, y: 0, z: 40 });
  const { x, z } = camera.rig.position;
  const at = (): number[] => [camera.rig.position.x - x, camera.rig.position.z - z].map(Math.round);
  const seen: number[][] = [];
  camera.lookAside(2, -5);
  seen.push(at());
  camera.singlecrossStopMove = true;
  camera.synchCamera({ x: 50, y: 0, z: 60 });
  seen.push(at());
  camera.singlecrossStopMove = false;
  camera.synchCamera({ x: 50, y: 0, z: 60 });
  seen.push(at());
  // The role went 20 along both axes; with the look aside of 2 and -5 that makes 22 and 15.
  expect(seen).toEqual([[2, -5], [2, -5], [22, 15]]);
});
