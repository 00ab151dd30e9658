/*
 * Runs two announcements on a fake clock and checks when each hands its slot and type on.
 */
import { expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { NewSkillTipsView } from './NewSkillTipsView';

test('skills that are learned at once are announced one after the other, and each goes to its own key', () => {
  vi.useFakeTimers();
  testScreens();
  const told = vi.spyOn(Logics.skillLogic, 'showLearnedProfessionSkillPanel').mockReturnValue();
  for (const [slot, type] of [[1, 101], [4, 106]]) NewSkillTipsView.show({ type, oskill: { id: 1000 * type + 1, type, name: 'a' } } as never, slot);
  // Each stays 3000 ms, the second from when the first leaves: none gone at 2900, one at 3100 and
  // 5800, both at 6100.
  const counts = [2900, 200, 2700, 300].map((ms) => (pass(ms, 50), told.mock.calls.length));
  vi.useRealTimers();
  expect([counts, told.mock.calls]).toEqual([[0, 1, 1, 2], [[1, 101], [4, 106]]]);
});
