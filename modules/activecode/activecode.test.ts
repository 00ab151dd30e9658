import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { HttpAdapter } from '#game/player/HttpAdapter';
import { testScreens } from '#game/ui/testScreens';
import { ActiveCodeView } from './ui';

// Plays three redemptions through one view, with a mocked getGift whose promise stays open until
// the test answers it. That gap is where the button must be disabled and where other text can be
// typed.
test('a code is asked for once, and leaves its field when it has done its work; a refused one stays, and so does one typed meanwhile', async () => {
  testScreens();
  let answer = (_isDone: boolean): void => {};
  const asked = vi.spyOn(HttpAdapter.prototype, 'getGift').mockImplementation(() => new Promise((done) => { answer = done; }));
  const view = stage.addChild(new ActiveCodeView());
  const redeem = async (isDone: boolean, meanwhile?: string): Promise<string> => {
    view.__input.text = ' MO2026 ';
    view.__btn.event(Events.click);
    expect(view.__btn.disabled).toBe(true);
    if (meanwhile) view.__input.text = meanwhile;
    answer(isDone);
    // Code after an await runs as a microtask, so these turns let the view finish with the answer
    // before its button and field are checked.
    await Promise.resolve();
    await Promise.resolve();
    expect(view.__btn.disabled).toBe(false);
    return view.__input.text.trim();
  };
  expect([await redeem(true), await redeem(false), await redeem(true, 'LAN')]).toEqual(['', 'MO2026', 'LAN']);
  // The field held spaces around the code; the request must carry it trimmed, and exactly one
  // request belongs to each press.
  expect(asked.mock.calls).toEqual(Array.from({ length: 3 }, () => [1, 'MO2026']));
  view.destroy();
});
