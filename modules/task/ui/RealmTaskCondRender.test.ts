/*
 * Draws the realm's task line with one met, unclaimed task, and checks that its text fits its
 * width and ends before the claim button, for two lengths of power figure.
 */
import { expect, test, vi } from 'vitest';
import { Logics } from '#game/Logics';
import { realmTasks } from '#game/task/realmTasks';
import { testScreens } from '#game/ui/testScreens';
import { RealmTaskCondRender } from './RealmTaskCondRender';

// The rest of the module stays real, isReady among it; just realmTasks is replaced, so the test
// can choose the tasks.
vi.mock('#game/task/realmTasks', async (load) => ({ ...(await load<object>()), realmTasks: vi.fn() }));

test.each(['Lực Chiến đạt 100.000', 'Lực Chiến đạt 1.000.000'])('"%s" is read whole beside the button that takes its prize', (words) => {
  testScreens({ conditionalunlocking: { 1: { id: 1, type: 9 } } });
  Object.assign(Logics, { commonLogic: { realmlevel: 20, conditionText: () => words } });
  vi.mocked(realmTasks).mockReturnValue([{ condition: 1, isMet: true, isClaimed: false } as never]);
  const line = new RealmTaskCondRender();
  line.draw();
  const { __condition1: text, __btn1: button } = line;
  expect(text.innerHTML).toContain('(Xong)');
  expect([text.contextWidth <= text.width, text.x + text.width <= button.x]).toEqual([true, true]);
});
