import { expect, test } from 'vitest';
import { Common } from '#game/Common';
import { testScreens } from '#game/ui/testScreens';
import { gameInit } from './start';

test('a stage of the start that comes out of its turn is refused by name', () => {
  expect(gameInit).toThrow('"gameInit" was called when "init" was due');
  testScreens();
  expect(() => Common.loadint()).toThrow('"loadint" was called when "nothing more" was due');
});
