/*
 * Swaps Game.jsons beneath one lasting handle and reads it in all three ways after each swap, so
 * that its cached ids and rows are put to the test too.
 */
import { expect, test } from 'vitest';
import { Game } from '#game/Game';
import { maybeText, num, table, text } from './table';

test('who reads a table before it has loaded finds its rows once they are there, and those of another one that takes its place', () => {
  const rows = table('pebbles', { id: num });
  const read = (jsons: object): unknown => {
    Object.assign(Game, { jsons });
    return [rows.ids(), rows.rows().map(({ id }) => id), rows.row(2)?.id];
  };
  expect([{}, { pebbles: { 2: { id: 2 }, 1: { id: 1 } } }, { pebbles: { 3: { id: 3 } } }].map(read)).toEqual([
    [[], [], undefined], [[1, 2], [1, 2], 2], [[3], [3], undefined],
  ]);
});

test('a second description of a table is refused: what mends its rows for one reader would break them for the other', () => {
  table('shells', { id: num, note: text });
  // The name alone decides, whatever the columns are.
  expect(() => table('shells', { id: num, note: maybeText })).toThrow('shells');
});
