/*
 * Checks the walk grid, its nodes and the straightening of paths on tiny grids that can be worked
 * out by hand. Reading a mask file also writes the origin and node size into the shared
 * `EnumGame`, from which `MapNode` computes its places, so the tests are tied together through
 * that object and it is set anew before each one.
 */
import { beforeEach, expect, test } from 'vitest';
import { EnumGame } from '#game/actors/EnumGame';
import { MapMasks } from './MapMasks';
import { MapNode } from './MapNode';
import { PathUtils } from './PathUtils';

const file = (...values: number[]) => new Uint8Array(values);
/**
 * 3 x 2 nodes with the rows 1 1 0 and 2 1 1, origin 5, 6, nodes of 32 x 16 pixels: 4 + 6 + 8 = 18
 * bytes, the least such a grid needs.
 */
const small = [3, 0, 2, 0, 1, 1, 0, 2, 1, 1, 5, 0, 6, 0, 32, 0, 16, 0];

// One node of 32 x 32 pixels at origin 0, read for its effect on `EnumGame`; the `OTHER_` measures
// stay as they are.
beforeEach(() => void MapMasks.fromBytes(file(1, 0, 1, 0, 1, 0, 0, 0, 0, 32, 0, 32, 0)));

test('reads a mask file: values, origin, node size and blank blocks', () => {
  const masks = MapMasks.fromBytes(file(...small, 2, 3, 4, 5, 6));
  // (3, 0) is index 3, the first node of the next row, hence 2; index 6 and index -1 lie outside
  // the array and give 0.
  expect([masks.getMask(2, 0), masks.getMask(0, 1), masks.getMask(3, 0), masks.getMask(0, 2), masks.getMask(-1, 0)]).toEqual([0, 2, 2, 0, 0]);
  expect([masks.isInvalid(3, 0), masks.isInvalid(0, 2), masks.isInvalid(2, 1)]).toEqual([true, true, false]);
  expect([masks.isBlankBlock(3, 4), masks.isBlankBlock(5, 6), masks.isBlankBlock(4, 3)]).toEqual([true, true, false]);
  expect(EnumGame).toMatchObject({ O: { x: 5, y: 6 }, MAP_X: 32, MAP_Y: 16 });
  // Values are signed, so the byte 255 reads as -1. With `curMap` false only the `OTHER_` measures
  // change.
  expect(MapMasks.fromBytes(file(1, 0, 1, 0, 255, 0, 0, 0, 0, 8, 0, 8, 0), false).getMask(0, 0)).toBe(-1);
  expect(EnumGame).toMatchObject({ MAP_X: 32, OTHER_MAP_X: 8 });
});

test('refuses a file that ends early and leaves the measures of the map as they were', () => {
  const before = { ...EnumGame };
  // With 3 bytes the `DataView` itself throws while reading the height; 8 and 17 fail the length
  // check. Both come before `count` writes to `EnumGame`.
  for (const length of [3, 8, small.length - 1]) expect(() => MapMasks.fromBytes(file(...small.slice(0, length)))).toThrow(RangeError);
  expect(EnumGame).toEqual(before);
});

test('marks transports and jumps without reaching round the edge', () => {
  const masks = new MapMasks(6, 6, new Int8Array(36).fill(1));
  masks.setTransport(1, 1, 1002);
  masks.setTransport(4, 1, 1003);
  // The squares overlap in columns 2 and 3, where the later call wins. Both end at row 3.
  expect([masks.getTransportTarget(0, 3), masks.getTransportTarget(2, 2), masks.isTransport(5, 4), masks.isTransport(-1, 1)]).toEqual([
    1002,
    1003,
    false,
    false,
  ]);
  const jump = { x: 5, y: 4, tox: 0, toy: 0 };
  masks.setJump(jump);
  // The square spans columns 4 to 6. Were the key the grid index, (6, 3) would be 6 + 3 * 6 = 24,
  // the same as (0, 4).
  expect([masks.getJump(4, 3), masks.isJump(3, 4), masks.isJump(0, 4), masks.isJump(0, 5)]).toEqual([jump, false, false, false]);
  masks.destroy();
  expect([masks.getMask(1, 1), masks.isTransport(1, 1), masks.isJump(5, 4)]).toEqual([0, false, false]);
});

test('nodes know their places, and a node given back twice is handed out once', () => {
  const node = MapNode.fromPixel(32 * 12 + 1, 32 * 40 + 31);
  expect([node.column, node.row, node.mapX]).toEqual([12, 40, 4]);
  expect(MapNode.fromMapXY(node.mapX, node.mapY)).toMatchObject({ column: 12, row: 40 });
  // Without the `isFree` guard the pool would hold this node twice, and both calls below would get
  // the same object.
  MapNode.release(node);
  MapNode.release(node);
  expect(MapNode.fromNode(1, 1)).not.toBe(MapNode.fromNode(2, 2));
});

test('a way is straightened only where no blocked node is touched', () => {
  const rows = ['......', '.##...', '......', '......'];
  const grid = new MapMasks(6, 4, Int8Array.from(rows.join(''), (sign) => (sign === '.' ? 1 : 0)));
  const path = (...nodes: [number, number][]) => nodes.map(([column, row]) => MapNode.fromNode(column, row));
  const ends = (nodes: MapNode[]) => nodes.map(({ column, row }) => [column, row]);
  expect(ends(PathUtils.compact(path([0, 2], [1, 2], [2, 2], [3, 3], [4, 3], [5, 3]), grid))).toEqual([[0, 2], [5, 3]]);
  expect(ends(PathUtils.compact(path([0, 0], [0, 1], [0, 2], [1, 2], [2, 2], [3, 2], [4, 1], [5, 0]), grid))).toEqual([[0, 0], [0, 2], [3, 2], [5, 0]]);
  // The diagonal runs through (1, 1), which is blocked; column 0 is open all the way.
  expect([PathUtils.isStraight(grid, 0, 0, 3, 3), PathUtils.isStraight(grid, 0, 2, 0, 0)]).toEqual([false, true]);
  // Behind the wall nobody could talk to him, so it is the next free side.
  expect(PathUtils.getNearFollowPoint(grid, 1, 2, 4, 2)).toEqual({ x: 3, y: 2 });
});
