/*
 * Opens the dialog on a faked clock and samples its countdown once a second until it closes.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { testScreens } from '#game/ui/testScreens';
import { NewFigureDialog } from './NewFigureDialog';

afterEach(() => void vi.useRealTimers());

test('something new stays as many seconds as it says', () => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens();
  const dialog = new NewFigureDialog();
  dialog.data = { title: '', name: '', figure: { code: 6, id: 1 }, seconds: 3 };
  dialog.showDialog();
  // Second 0 passes no time, so it reads the full 3; once closed, `isPopup` gives false instead of
  // a text.
  const seen = [0, 1, 2, 3].map((second) => {
    if (second) pass(1000);
    return dialog.isPopup && dialog.__labTime.text;
  });
  expect(seen).toEqual([...[3, 2, 1].map((left) => `Tự đóng sau ${left} giây`), false]);
});
