/*
 * Guards against clashes between numbers chosen in many separate places, and pins the bounds of
 * the catch-up bonus. The first two tests compare plain tables; the third loads the features'
 * scripts and registers their proxies with one fresh commander, taking any console error as a
 * clash.
 */
import { expect, test, vi } from 'vitest';
import { testGame } from '#game/data/testGame';
import { equipLines } from '#game/items/equipLines';
import { features } from '#game/module/features';
import { ActionId } from '#game/net/ActionId';
import { type AnyHandler, Commander } from '#game/net/Commander';
import { Commands } from '#game/net/Commands';
import { Game } from '#game/Game';
import { catchUpPercent } from '#game/player/worldLevel';
import { GameFunNumber } from './GameFunNumber';

/**
 * Lists a clash under both names: { a: 5, b: 5 } gives "a: 5" and "b: 5". Zero may repeat.
 */
const doubles = (numbers: Readonly<Record<string, number>>): string[] =>
  Object.entries(numbers)
    .filter(([name, id]) => id && Object.entries(numbers).some(([other, same]) => same === id && other !== name))
    .map(([name, id]) => `${name}: ${id}`);

test.each([['functions', GameFunNumber], ['commands', Commands], ['actions', ActionId]])('no two %s have one number', (_what, numbers) => {
  expect(doubles(numbers)).toEqual([]);
});

test('no place belongs to two lines of gear', () => {
  const lines = Object.entries(equipLines);
  // Both ends count as part of a line, so 1 to 5 and 5 to 9 would clash.
  expect(
    lines.flatMap(([name, { first, last }], i) =>
      lines
        .slice(i + 1)
        .filter(([, other]) => other.first <= last && other.last >= first)
        .map(([other]) => `${name}, ${other}`),
    ),
  ).toEqual([]);
});

test('no two features read one answer', async () => {
  testGame();
  Game.commander = new Commander();
  Game.commander.initCommands();
  // Spying starts after initCommands, so only errors from loading and registering features count.
  const told = vi.spyOn(console, 'error');
  for (const { script } of Object.values(features)) {
    const { proxy } = await script();
    if (proxy) Game.commander.registCommand(proxy as AnyHandler);
  }
  expect(told.mock.calls).toEqual([]);
});

// Level 800 is the first to earn; 101 levels behind still gives 100, and being ahead gives 0.
test.each([
  { level: 799, world: 1000, percent: 0 },
  { level: 800, world: 850, percent: 50 },
  { level: 800, world: 901, percent: 100 },
  { level: 850, world: 800, percent: 0 },
])('at level $level he earns $percent percent more where the strongest has level $world', ({ level, world, percent }) => {
  expect(catchUpPercent(level, world)).toBe(percent);
});
