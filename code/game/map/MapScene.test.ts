/*
 * Walks a test map from place to place and records which ground tiles `MapScene` asks for, in what
 * order, and which remain laid. `MapMesh` is spied on, so no pictures load; the spies keep the
 * record that `at` reads after each move.
 */
import { expect, test, vi } from 'vitest';
import { MapMesh } from '#game/actors/MapMesh';
import { TestMap } from './testMap';

/**
 * The box around all places: least column, least row, greatest column, greatest row.
 */
const range = (places: readonly (readonly number[])[]): number[] => {
  const [columns, rows] = [0, 1].map((i) => places.map((place) => place[i]));
  return [Math.min(...columns), Math.min(...rows), Math.max(...columns), Math.max(...rows)];
};

test('the ground lies wherever he sees it and one tile further, what is under him comes first; what he has left behind is put away', () => {
  // Keyed by mesh, because tiles put away are used again for other places.
  const laid = new Map<unknown, readonly number[]>();
  const order: (readonly number[])[] = [];
  vi.spyOn(MapMesh.prototype, 'loadTile').mockImplementation(function (this: MapMesh, _map, column, row) {
    order.push([column, row]);
    laid.set(this, [column, row]);
  });
  vi.spyOn(MapMesh.prototype, 'reset').mockImplementation(function (this: MapMesh) { laid.delete(this); });
  // 6400 x 4800 pixels; a tile has 512, the view 1920 x 1080.
  const grid = Array.from({ length: 150 }, () => '.'.repeat(200));
  const game = new TestMap({ 1104: { grid }, 1105: { grid } });
  // Clears only the order of requests; `laid` carries over, so `asked` counts just the tiles that
  // were new.
  const at = (column: number, row: number, map = 1104) => {
    order.length = 0;
    game.enter(map, column, row);
    return { first: order[0], asked: order.length, ground: range([...laid.values()]) };
  };
  // From column 100 to 104 is 128 pixels and crosses no tile edge, so nothing is asked; at 120 one
  // new column of 5 tiles comes in.
  const told = [at(2, 2), at(100, 70), at(104, 70), at(120, 70), at(198, 148), at(198, 148, 1105)];
  game.close();
  vi.restoreAllMocks();
  // What lies one tile beyond that stays: he may walk to and fro.
  expect(told).toEqual([
    { first: [2, 1], asked: 20, ground: [0, 0, 4, 3] },
    { first: [6, 4], asked: 31, ground: [2, 1, 9, 6] },
    { first: undefined, asked: 0, ground: [2, 1, 9, 6] },
    { first: [10, 4], asked: 5, ground: [3, 1, 10, 6] },
    { first: [9, 7], asked: 20, ground: [6, 5, 12, 9] },
    // Another map has ground of its own, also at the same place.
    { first: [9, 7], asked: 24, ground: [7, 6, 12, 9] },
  ]);
});
