/*
 * Calls both functions at four levels with `resolver.visit` replaced, and notes for each whether
 * it acted at once; below 5 and 2 they do not.
 */
import { expect, test, vi } from 'vitest';
import { asked, testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { resolver } from '#game/story/npcScreens';
import { openStorageFromAfar, recycleGear } from './recycleGear';

test('from which VIP level on gear is taken apart, and stored, from anywhere; others are told where', () => {
  testGame();
  const visit = vi.spyOn(resolver, 'visit').mockReturnValue();
  const told = [1, 2, 4, 5].map((level) => {
    Logics.commonLogic.viplev = level;
    asked.length = 0;
    visit.mockClear();
    recycleGear();
    const isResolved = visit.mock.calls.length > 0;
    // Emptied again, so that what `recycleGear` asked for does not count for the storage.
    asked.length = 0;
    openStorageFromAfar();
    return [isResolved, asked.some(([, , dialog]) => dialog === 'StorageDialog')];
  });
  expect(told).toEqual([[false, false], [false, true], [false, true], [true, true]]);
});
