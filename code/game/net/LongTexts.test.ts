/*
 * Feeds numbered parts through one `LongTexts` and checks what each call gives back.
 */
import { expect, test } from 'vitest';
import { Game } from '#game/Game';
import { LongTexts } from './LongTexts';

test('a text in parts is whole with its last one, also when it comes again, or when a lost line has cut it off', () => {
  const texts = new LongTexts();
  const told = (...parts: [id: number, text: string, more: boolean][]): unknown[] => parts.map((part) => texts.take(...part));
  // Between its parts others come.
  const whole = [undefined, 'x', 'abc'];
  expect(told([1, 'ab', true], [2, 'x', false], [1, 'c', false])).toEqual(whole);
  expect(told([1, 'ab', true], [2, 'x', false], [1, 'c', false])).toEqual(whole);
  // This leaves 'half' under number 1. The new server object makes the next `take` drop it;
  // otherwise the result would be 'halfabc'.
  texts.take(1, 'half', true);
  Game.server = {} as never;
  expect(told([1, 'ab', true], [2, 'x', false], [1, 'c', false])).toEqual(whole);
});
