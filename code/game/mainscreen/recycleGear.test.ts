import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked, testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { resolver } from '#game/story/npcScreens';
import { CommonRemindDialog } from '#game/ui/CommonRemindDialog';
import type { DialogFrame } from '#game/ui/DialogFrame';
import { testScreens } from '#game/ui/testScreens';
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
    asked.length = 0;
    openStorageFromAfar();
    return [isResolved, asked.some(([, , dialog]) => dialog === 'StorageDialog')];
  });
  expect(told).toEqual([[false, false], [false, true], [false, true], [true, true]]);
});

test('who closes the question has chosen neither of its ways', () => {
  vi.useFakeTimers();
  testScreens();
  const led = vi.spyOn(DialogUtils, 'show').mockReturnValue(null);
  vi.spyOn(Common.dlgMgr, 'openByName').mockImplementation((_feature, _name, data) => Common.dlgMgr.open(CommonRemindDialog, data as never));
  const buttonsOf = (question: CommonRemindDialog) => [(question.getChildAt(0) as DialogFrame).closeButton, question.__cancelBtn, question.__okBtn];
  const ways = [0, 1, 2].map((button) => {
    led.mockClear();
    openStorageFromAfar();
    buttonsOf(Common.dlgMgr.getDialog(CommonRemindDialog)!)[button].event(Events.click);
    pass(1000);
    return led.mock.calls.map(([fun]) => fun);
  });
  expect(ways).toEqual([[], [GameFunNumber.VIP_BASE], [GameFunNumber.VIP_CARD]]);
  vi.useRealTimers();
});
