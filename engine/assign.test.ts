/*
 * Checks that assign refuses misspelled members when compiled and passes over an undefined source
 * when run.
 */
import { expect, test } from 'vitest';
import { assign } from './assign';

test('a misspelled member does not compile', () => {
  const seat = { row: 1, isFree: true };
  // @ts-expect-error: it is called isFree
  assign(seat, { isfree: false });
  expect(assign(seat, { isFree: false }, undefined).isFree).toBe(false);
});
