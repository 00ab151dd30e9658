/*
 * Checks the order of the start, and a few promises that the rest of the game relies on. The stage
 * that is due and the contents of `Common`, `Game` and `Logics` are shared by the whole module, so
 * a test begins with what those before it have left.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { MessageBoxDialog } from '#game/ui/ask/MessageBoxDialog';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { joinCore } from './core';
import { gameInit, startGame } from './start';

type Single = (abstract new () => object) & { Inst(): object };

beforeAll(() => testScreens());

test('a stage of the start that comes out of its turn is refused by name', () => {
  // `init` is accepted at any time and makes "loadinit" due; the refused `gameInit` changes
  // nothing. After a whole start no stage is due, so `loadint` is refused too.
  Common.init();
  expect(gameInit).toThrow('"gameInit" was called when "loadinit" was due');
  testScreens();
  expect(() => Common.loadint()).toThrow('"loadint" was called when "nothing more" was due');
});

test('a question can be asked when no script comes any more', () => {
  // No feature is given here, so the dialog can come from nowhere but its registration in `init`.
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

test('launcher and game have one and the same clock, word list, and whatever else there is one of', () => {
  const core = import.meta.glob<Record<string, unknown>>(['../../../core/*.ts', '!**/*.test.ts'], { eager: true });
  // A class counts as one of a kind if it has a static `Inst`. Whatever `Common` or `Game` holds
  // of it must be the very object that `Inst()` returns; the check for more than five keeps an
  // empty search from passing.
  const singles = Object.values(core).flatMap((file) => Object.values(file).filter((one): one is Single => typeof one === 'function' && 'Inst' in one));
  joinCore();
  const held = [Common, Game].flatMap((owner) => Object.values(owner) as unknown[]);
  const known = singles.filter((kind) => held.some((one) => one instanceof kind));
  expect([known.length > 5, known.filter((kind) => held.some((one) => one instanceof kind && one !== kind.Inst())).map(({ name }) => name)]).toEqual([
    true,
    [],
  ]);
});

test('a part of the game that fails at an event leaves it to all others', () => {
  const heard = vi.fn();
  const error = vi.spyOn(console, 'error').mockReturnValue();
  class Part extends LogicBase { override onMapChanged(): void { heard(); } }
  class Failing extends LogicBase { override onMapChanged(): void { throw new Error('no map'); } }
  Logics.loadint({ first: Part, second: Failing, third: Part });
  Logics.execute(WorldEvent.onMapChanged, 1, 2);
  error.mockRestore();
  expect(heard).toHaveBeenCalledTimes(2);
});
