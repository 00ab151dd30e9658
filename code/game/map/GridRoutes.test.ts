/*
 * Checks `GridRoutes` against the plain A* of the pathfinding library on generated maps, then on a
 * small grid whose wall is opened and closed again. Lengths are compared, not nodes, since several
 * shortest ways may exist. The bends are walked separately, so a right length with a wrong way
 * still fails.
 */
import PF from 'pathfinding';
import { expect, test } from 'vitest';
import { GridRoutes } from './GridRoutes';

test('finds ways as short as a plain search does, and finds none where there is none', () => {
  // The same corner rule as `GridRoutes`: a slanted step needs both nodes beside it free, or the
  // lengths would differ.
  const plain = new PF.AStarFinder({ diagonalMovement: PF.DiagonalMovement.OnlyWhenNoObstacles });
  // A fixed seed gives the same maps on every run, so a failure can be repeated.
  let seed = 3;
  const random = (below: number): number => {
    seed = (seed * 1103515245 + 12345) & 0x7fffffff;
    return Math.floor((seed / 0x7fffffff) * below);
  };
  let without = 0;
  for (let map = 0; map < 300; map++) {
    // Widths around 32 and 64 matter: the grid is read 32 nodes at a time.
    const width = 2 + random(70);
    const height = 2 + random(40);
    // From 0 to 4: with 3, about three nodes in ten are blocked.
    const blockedOfTen = random(5);
    const blocked = Array.from({ length: height }, () => Array.from({ length: width }, () => (random(10) < blockedOfTen ? 1 : 0)));
    const grid = new GridRoutes(width, height, (column, row) => blocked[row][column] === 0);
    for (let i = 0; i < 4; i++) {
      const [fromX, fromY, toX, toY] = [random(width), random(height), random(width), random(height)];
      if (blocked[fromY][fromX] || blocked[toY][toX]) {
        expect(grid.find(fromX, fromY, toX, toY)).toBe(-1);
        continue;
      }
      // A search leaves its marks in a `PF.Grid`, so each gets a new one.
      const way = plain.findPath(fromX, fromY, toX, toY, new PF.Grid(blocked));
      const length = grid.find(fromX, fromY, toX, toY);
      if (!way.length) {
        without += 1;
        expect(length).toBe(-1);
        continue;
      }
      expect(length).toBeCloseTo(way.reduce((sum, [x, y], i) => sum + (i ? Math.hypot(x - way[i - 1][0], y - way[i - 1][1]) : 0), 0), 6);
      expect(walk(blocked, width, [...grid.bends.subarray(0, grid.bendCount)])).toBeCloseTo(length, 6);
    }
  }
  // Keeps the case of two free but separated nodes from going untested.
  expect(without).toBeGreaterThan(20);
});

test('follows nodes that open and close', () => {
  const grid = new GridRoutes(5, 3, (column) => column !== 2);
  expect(grid.find(0, 1, 4, 1)).toBe(-1);
  grid.setFree(2, 1, true);
  expect(grid.find(0, 1, 4, 1)).toBe(4);
  grid.setFree(2, 1, false);
  expect(grid.find(0, 1, 4, 1)).toBe(-1);
});

/** Length of a way, walked step by step; fails when it meets a wall or cuts a corner. */
function walk(blocked: number[][], width: number, bends: number[]): number {
  let length = 0;
  for (let i = 1; i < bends.length; i++) {
    let x = bends[i - 1] % width;
    let y = Math.floor(bends[i - 1] / width);
    const toX = bends[i] % width;
    const toY = Math.floor(bends[i] / width);
    while (x !== toX || y !== toY) {
      const dx = Math.sign(toX - x);
      const dy = Math.sign(toY - y);
      // On a straight step one of `dx` and `dy` is 0, and the side checks fall on the node left
      // and the node entered.
      if (blocked[y + dy][x + dx] || blocked[y][x + dx] || blocked[y + dy][x]) throw new Error(`a way leads through a wall at ${x}, ${y}`);
      x += dx;
      y += dy;
      length += Math.hypot(dx, dy);
    }
  }
  return length;
}
