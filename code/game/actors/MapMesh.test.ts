/*
 * Checks how a ground tile takes a place, shows its picture, asks again after a failure and gives
 * the place up. The texture loader is replaced by a map of callbacks under their urls, and
 * loadMapTile starts and records a real task, so each test decides when a request is answered and
 * with what.
 */
import { Texture } from 'three';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { groundGeometry } from '#engine/world/GroundTile';
import { MapTileTask } from '#game/cache/MapTileTask';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { MapMesh } from './MapMesh';
import { TestWorld } from './testWorld';

/** Hands over what was asked for. */
const answers = vi.hoisted(() => new Map<string, (picture: Texture | null) => void>());
// Map.set returns the map, which is truthy, so the mocked loader returns the vi.fn().
vi.mock('#engine/world/loadTexture', () => ({ loadTexture: (url: string, done: never) => answers.set(url, done) && vi.fn() }));

let t: TestWorld;
let tasks: MapTileTask[];
beforeEach(() => {
  t = new TestWorld();
  tasks = [];
  Object.assign(Game.assetLoad, {
    loadMapTile: (map: number, column: number, row: number) => {
      const task = new MapTileTask(`maps/${map}/${column}_${row}.jpg`).start();
      tasks.push(task);
      return task;
    },
  });
});
afterEach(() => t.close());

const arrive = ({ url }: MapTileTask, content: Texture | null): void => answers.get(url)!(content);

test('a tile lies in the middle of its square, shows its picture, and is free again after it', () => {
  const tile = new MapMesh(groundGeometry());
  tile.loadTile(1001, 3, 1);
  tile.loadTile(1001, 8, 8);
  const middle = Common.mapCamera.projectXZToMap(tile.node.position);
  // Column 3 and row 1 have their middle at 3.5 and 1.5 tiles of 5.12: 17.92 and 7.68.
  expect([middle.x, middle.y].map((n) => Math.round(n * 100) / 100)).toEqual([17.92, 7.68]);
  expect([tasks.length, tile.node.active]).toEqual([1, false]);
  const picture = new Texture();
  const dispose = vi.spyOn(picture, 'dispose');
  arrive(tasks[0], picture);
  expect([tile.node.active, tile.node.image]).toEqual([true, picture]);
  tile.reset();
  expect([tile.node.active, tile.node.image, dispose.mock.calls.length]).toEqual([false, null, 1]);
  tile.loadTile(1001, 8, 8);
  expect([tile.column, tasks[1].url]).toEqual([8, 'maps/1001/8_8.jpg']);
});

test('a picture that is missing is asked for ever more seldom, and no more once its place is given up', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const tile = new MapMesh(groundGeometry());
  tile.loadTile(1001, 0, 0);
  for (let i = 0; i < 10; i++) {
    // When no retry has come due, this answers the old task again; the tile no longer holds it, so
    // no further failure is counted.
    arrive(tasks.at(-1)!, null);
    t.run(6000);
  }
  expect(tasks).toHaveLength(5);
  tile.reset();
  t.run(600_000);
  expect(tasks).toHaveLength(5);
  tile.loadTile(1001, 0, 0);
  tile.reset();
  // reset has let go of this task, so its late picture must not appear on the free tile.
  arrive(tasks.at(-1)!, new Texture());
  expect([tile.reseted, tile.node.image]).toEqual([true, null]);
});
