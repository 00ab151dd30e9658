import { expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { MessageBoxDialog } from '#game/ui/ask/MessageBoxDialog';
import { testScreens } from '#game/ui/testScreens';
import { gameInit, startGame } from './start';

test('a stage of the start that comes out of its turn is refused by name', () => {
  expect(gameInit).toThrow('"gameInit" was called when "init" was due');
  testScreens();
  expect(() => Common.loadint()).toThrow('"loadint" was called when "nothing more" was due');
});

test('a question can be asked when no script comes any more', () => {
  startGame({});
  const use = vi.fn();
  Common.moduleMgr.getScreen('common', 'MessageBoxDialog', use);
  expect(use).toHaveBeenCalledWith(MessageBoxDialog);
});

test('the game knows whether anybody sees its page', () => {
  const seen = ['visible', 'hidden'].map((visibilityState) => {
    vi.stubGlobal('document', { visibilityState });
    return !Common.minisize;
  });
  vi.unstubAllGlobals();
  expect(seen).toEqual([true, false]);
});
