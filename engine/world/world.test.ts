/*
 * Checks the map camera, the figures made from a model, the pointer, the texture sheet and the
 * overlay against numbers that can be worked out by hand. Most cases use real objects: `testModel`
 * supplies a figure whose joint "head" rests at height 1, and a pose can be read back from that
 * joint or its matrices. Time passes only where a test hands over milliseconds, so nothing waits
 * for real frames. The last case instead fakes the clock and the loader, and has to put both back.
 */
import { Matrix4, SkinnedMesh, Vector3 } from 'three';
import { describe, expect, test, vi } from 'vitest';
import { Image } from '../Image';
import { Loader } from '../Loader';
import { pictures } from '../pictures';
import { Sprite } from '../Sprite';
import { MapCamera } from './MapCamera';
import { Model } from './Model';
import { Node3D } from './Node3D';
import { Overlay, OverlayLayer, Quad } from './Overlay';
import { OverlayPen } from './OverlayPen';
import { Picker } from './Picker';
import { Scene3D } from './Scene3D';
import { Sheet, type SheetPiece } from './Sheet';
import { testModel } from './testModel';

describe('map camera', () => {
  test('turns screen, ground and map into each other wherever it looks', () => {
    const camera = new MapCamera();
    camera.resize(1280, 720);
    camera.zoom = 1.25;
    camera.synchCamera(camera.unprojectXZFromMap(30, 20));
    expect(camera.projectToScreen(camera.unprojectXZFromMap(30, 20))).toMatchObject({ x: 640, y: 360 });
    const ground = camera.unprojectXZFromScreen(100, 650);
    const screen = camera.projectToScreen(ground);
    expect([screen.x, screen.y, ground.y].map((n) => Math.round(n * 1e6) / 1e6)).toEqual([100, 650, 0]);
    // One map unit is 100 painted pixels in both directions, and what is nearer the viewer stands lower.
    const map = camera.projectXZToMap(ground);
    // At zoom 1.25 a map unit is 125 screen pixels. The point lies 540 left of the middle (640)
    // and 290 below it (360), which gives 30 - 4.32 = 25.68 and 20 + 2.32 = 22.32.
    expect(map.x).toBeCloseTo(30 - 540 / 125, 6);
    expect(map.y).toBeCloseTo(20 + 290 / 125, 6);
  });

  test('agrees with what the lens draws, also while it is shaken', () => {
    const camera = new MapCamera();
    camera.resize(1000, 500);
    camera.synchCamera(new Vector3(12, 0, 34));
    // The shake goes straight onto the position, after the camera was told where to look.
    // `projectToScreen` must therefore follow the position itself, not the place last looked at.
    camera.camera.position.x += 0.13;
    camera.camera.position.y += 0.07;
    camera.update();
    const point = new Vector3(13, 1.7, 33);
    const told = camera.projectToScreen(point);
    // `project` overwrites its vector, hence the clone. It answers -1 to 1 with y upwards, so
    // below x becomes (x + 1) / 2 of the width, and y is turned over.
    const drawn = point.clone().project(camera.lens);
    // The drawn view keeps to whole pixels.
    expect(Math.abs(((drawn.x + 1) / 2) * 1000 - told.x)).toBeLessThanOrEqual(0.51);
    expect(Math.abs(((1 - drawn.y) / 2) * 500 - told.y)).toBeLessThanOrEqual(0.51);
  });

  test('does not look beyond the edges of the map', () => {
    const camera = new MapCamera();
    camera.resize(1000, 500);
    camera.setMapSize(40, 30);
    // Looks straight at the lower left corner of the map. Unchecked, that corner would land in the
    // middle of the window at (500, 250); held back, it lies at (0, 500).
    camera.synchCamera(camera.unprojectXZFromMap(0, 30));
    const corner = camera.projectToScreen(camera.unprojectXZFromMap(0, 30));
    expect(corner.x).toBeCloseTo(0, 6);
    expect(corner.y).toBeCloseTo(500, 6);
    expect(camera.inViewportNode(0, 92)).toBe(true);
    expect(camera.inViewportNode(60, 92)).toBe(false);
    // In a tiny window those who are near are not forgotten.
    camera.resize(200, 100);
    expect([camera.inViewportNode(12, 92), camera.inViewportNode(60, 92)]).toEqual([true, false]);
  });
});

describe('model instances', () => {
  test('twins move and look by themselves', () => {
    const model = testModel();
    const [one, two] = [model.instantiate(), model.instantiate()];
    one.material!.gray = true;
    one.material!.alpha = 0.5;
    expect([two.material!.transparent, two.material!.opacity]).toEqual([false, 1]);
    const [head, other] = [one.joint('head')!, two.joint('head')!];
    one.animator!.play('jump');
    // "jump" takes 500 ms and does not loop, so at exactly its end the head stands at 2 instead of
    // starting over at 1.
    one.animator!.update(500);
    expect(head.worldPosition().y).toBeCloseTo(2);
    expect(other.worldPosition().y).toBe(1);
    expect(one.joint('tail')).toBeNull();
  });

  test('a state that plays once holds its last pose, tells its end once per play and can start the next', () => {
    const figure = testModel().instantiate();
    const animator = figure.animator!;
    const ended: string[] = [];
    animator.getState('jump')!.endScript = (name) => ended.push(name);
    animator.play('jump');
    // 2000 ms are four times the length of the clip, yet the end may be told only once.
    for (let i = 0; i < 20; i++) animator.update(100);
    expect(ended).toEqual(['jump']);
    expect(figure.joint('head')!.worldPosition().y).toBeCloseTo(2);
    animator.getState('jump')!.endScript = () => animator.play('stand');
    // "jump" is still the current state and has run out, so playing it again must rewind it, or
    // its end would not come a second time. The script then changes the state from within
    // `update`.
    animator.play('jump');
    animator.update(600);
    expect(animator.current).toBe('stand');
    expect(animator.play('swim')).toBe(false);
  });

  test('one pose goes over into the next, and what a state does not move returns to rest', () => {
    const model = testModel();
    // "rest" has no tracks, so nothing in it says where the head belongs: the height must come
    // back from the pose the model was built with.
    const figure = new Model(model.source, [...model.animations, { name: 'rest', duration: 1, tracks: [], userData: {} }]).instantiate();
    const height = (): number => Math.round(figure.joint('head')!.worldPosition().y * 100) / 100;
    figure.animator!.play('jump');
    figure.advance(500);
    const heights = [height()];
    figure.animator!.play('rest');
    for (let i = 0; i < 3; i++) {
      figure.advance(60);
      heights.push(height());
    }
    // Halfway after 60 ms (1.5), all the way after 120 ms (1), and it stays there.
    expect(heights).toEqual([2, 1.5, 1, 1]);
  });

  test('who slides on keeps his pose, and the graphics card hears of it only when it changes', () => {
    const scene = new Scene3D();
    const figure = scene.addChild(testModel().instantiate());
    figure.setPlanarShadow(true);
    const [mesh] = figure.meshes as SkinnedMesh[];
    // The bones are children of the mesh too, so the shadow has to be picked out by its class.
    const [shadow] = mesh.children.filter((child) => child instanceof SkinnedMesh);
    // A skeleton has no bone texture until this is called, and `draw` reads its version.
    mesh.skeleton.computeBoneTexture();
    /** Where a point of each mesh is drawn, and what the card was sent so far. */
    const draw = (): number[] => {
      // World matrices come first, because the skeleton computes its bone matrices from those of
      // the bones. `draw` then does by hand what the vertex program does for skinning. The first
      // 16 numbers suffice, as "head" is the only bone.
      scene.stage.updateMatrixWorld();
      mesh.skeleton.update();
      const pose = new Matrix4().fromArray(mesh.skeleton.boneMatrices!);
      const at = [mesh, shadow].map((one) =>
        new Vector3(0, 1, 0).applyMatrix4(one.bindMatrix).applyMatrix4(pose).applyMatrix4(one.bindMatrixInverse).applyMatrix4(one.matrixWorld),
      );
      return [...at.flatMap(({ x, y }) => [Math.round(x), Math.round(y * 10) / 10]), mesh.skeleton.boneTexture!.version - sent];
    };
    let sent = 0;
    figure.animator!.play('jump');
    figure.advance(1);
    // `sent` is still 0 here, so the last number is the plain version, and later calls count from
    // it.
    sent = draw().at(-1)!;
    figure.position.x = 3;
    expect(draw()).toEqual([3, 1, 3, 1, 0]);
    figure.advance(250);
    // After 251 ms of 500 the head is about 0.5 higher, and the card was sent one new pose. The
    // shadow shows the same height because only its shader flattens it.
    expect(draw()).toEqual([3, 1.5, 3, 1.5, 1]);
  });

  test('who is chosen gets a hull with normals, and needs none himself', () => {
    const model = testModel();
    const figure = model.instantiate();
    const [{ geometry, children }] = figure.meshes;
    // Taken from the figure's own shape, so the hull has to get normals without giving them back
    // to that shape.
    geometry.deleteAttribute('normal');
    figure.setOutline(0.02, [1, 0, 0]);
    const hull = children.find((child) => child instanceof SkinnedMesh)!.geometry;
    expect([geometry, hull].map((shape) => shape.hasAttribute('normal'))).toEqual([false, true]);
    let isGone = false;
    hull.addEventListener('dispose', () => { isGone = true; });
    model.destroy();
    expect(isGone).toBe(true);
  });

  test('what hangs on a joint is drawn where that is, and survives the figure', () => {
    const model = testModel();
    const scene = new Scene3D();
    const figure = scene.addChild(model.instantiate());
    const sword = new Node3D('sword');
    figure.joint('head')!.addChild(sword);
    figure.animator!.play('jump');
    figure.advance(500);
    figure.position.x = 3;
    scene.stage.updateMatrixWorld();
    // Elements 12 and 13 of a matrix are its shift in x and y: 3 from the figure, 2 from the
    // lifted head.
    expect([12, 13].map((at) => Math.round(sword.matrixWorld.elements[at] * 10) / 10)).toEqual([3, 2]);
    figure.destroy();
    expect([sword.destroyed, sword.parent, model.instances]).toEqual([false, null, 0]);
  });
});

test('the pointer finds the nearest of those in a scene', () => {
  const camera = new MapCamera();
  camera.synchCamera(new Vector3(10, 0, 10));
  const picker = new Picker<string>(camera);
  const scene = new Scene3D();
  const stand = (owner: string, z: number, parent: Node3D | null) => {
    const node = new Node3D();
    node.position.set(10, 0, z);
    parent?.addChild(node);
    picker.add({ node, width: 0.8, height: 1.7, depth: 0.8, owner });
    return node;
  };
  stand('behind', 9.2, scene);
  const front = stand('front', 10, scene);
  // Nearest of all by its z, but without a parent it is in no scene and must not be found.
  stand('gone', 10.5, null);
  const chest = camera.projectToScreen(new Vector3(10, 1, 10));
  expect(picker.pick(chest.x, chest.y)).toBe('front');
  // The third argument names those to pass over. The line of sight sinks by 40 degrees, so 0.8
  // further back it is about 0.67 lower, at 0.33, and still meets the box behind.
  expect(picker.pick(chest.x, chest.y, (owner) => owner === 'front')).toBe('behind');
  front.active = false;
  expect(picker.pick(chest.x, chest.y)).toBe('behind');
  expect(picker.pick(chest.x + 60, chest.y)).toBeNull();
});

test('pieces of the sheet never overlap while names come, change and go', () => {
  const sheet = new Sheet();
  sheet.side = 512;
  const held = [];
  let seed = 7;
  // A seeded series, so that each run gives the same sizes: 7 × 48271 = 337897, of which the first
  // width is 40 + 37 = 77. The products stay far below 2^53 and thus exact.
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
  for (let i = 0; i < 600; i++) {
    held.push(sheet.add(40 + random(90), 18 + random(40), () => undefined));
    // Two times out of three a piece goes, so about 200 of 600 remain. `held` may be empty after
    // this; the index is then NaN, which the `?.` below catches.
    if (random(3)) held.splice(random(held.length), 1)[0].release();
    if (random(4) === 0) held[random(held.length)]?.repaint(40 + random(90), 18 + random(40));
  }
  expect(held.length).toBeGreaterThan(100);
  for (const a of held) {
    expect(a.left).toBeGreaterThanOrEqual(0);
    expect(a.left + a.width).toBeLessThanOrEqual(sheet.side);
    for (const b of held) {
      if (a === b) continue;
      // Apart when one ends before the other begins in either direction; shared edges are allowed.
      const apart = a.left + a.width <= b.left || b.left + b.width <= a.left || a.top + a.height <= b.top || b.top + b.height <= a.top;
      expect(apart).toBe(true);
    }
  }
});

test('of names in one place the nearest stays, and the others come back when it goes', () => {
  const overlay = new Overlay();
  const plates = [10, 30, 20].map((depth) => Object.assign(new Quad({ width: 100, height: 20, left: 0, top: 0 } as SheetPiece), { x: 50, y: 50, depth }));
  for (const plate of plates) overlay.add(plate, OverlayLayer.name);
  const shown = () => {
    // Ten frames, 160 ms, let the fading come to its end before `room` is read.
    for (let frame = 0; frame < 10; frame++) overlay.update(16);
    return plates.map(({ room }) => room);
  };
  // What falls together never lies over one another.
  overlay.update(16);
  expect(plates.map(({ room }) => room)).toEqual([0, 1, 0]);
  plates[1].x = 300;
  expect(shown()).toEqual([0, 1, 1]);
  plates[2].visible = false;
  // A hidden plate takes no place from the others, and its own `room` returns to 1 as well.
  expect(shown()).toEqual([1, 1, 1]);
  // Who may rise stands above the other one, if not too high, and comes down again.
  Object.assign(plates[2], { visible: true, rises: 30 });
  expect([shown(), plates[2].lift]).toEqual([[0, 1, 1], 0]);
  plates[1].x = 50;
  // 26 is the height of 20 and a gap of 6, within the 30 allowed. At y 77 the plates are already
  // 27 apart, so no lift is needed.
  expect([shown(), plates[2].lift]).toEqual([[0, 1, 1], 26]);
  // A hand's breadth above the other one it has what it needs, and stays where it is.
  plates[1].y = 77;
  expect([shown(), plates[2].lift]).toEqual([[0, 1, 1], 0]);
  Object.assign(plates[1], { x: 300, y: 50 });
  expect([shown(), plates[2].lift]).toEqual([[0, 1, 1], 0]);
  // A panel of the interface has come over the one.
  overlay.covered = [{ x: 350, y: 0, width: 500, height: 500 }];
  expect(shown()).toEqual([0, 0, 1]);
  // And words that point at something over the other.
  overlay.pointing = { x: 0, y: 60, width: 80, height: 30 };
  expect(shown()).toEqual([0, 0, 0]);
});

test('a picture that does not come is asked for ever more seldom, however often it is to be drawn, and stands there at last', () => {
  vi.useFakeTimers();
  const askedAt: number[] = [];
  const load = vi.spyOn(Loader, 'load').mockImplementation((_url, _kind, done) => {
    // `push` answers the new length, so the first three requests fail and the fourth succeeds.
    // `begun` is declared further down, which works because the first request comes only with
    // `pen.draw`.
    done(askedAt.push(performance.now() - begun) > 3 ? {} : null);
    return () => undefined;
  });
  const drawn = vi.fn();
  const pen = new OverlayPen({ sheet: { add: () => ({}) }, add: drawn, remove: () => undefined } as unknown as Overlay, 0);
  pictures.know({ 'fight/hurt.png': { w: 40, h: 20 } });
  const parent = new Sprite();
  parent.addChild(new Image()).skin = 'fight/hurt.png';
  const begun = performance.now();
  for (let frame = 0; frame < 30; frame++) {
    pen.draw(parent, 1);
    vi.advanceTimersByTime(1000);
  }
  // Put back before the check, since a failing `expect` would skip whatever follows it.
  load.mockRestore();
  vi.useRealTimers();
  // The waits double: 3, 6 and 12 seconds. Thirty frames a second apart reach beyond the fourth
  // request at 21 seconds.
  expect([askedAt, drawn.mock.calls.length > 0]).toEqual([[0, 3000, 9000, 21_000], true]);
});
