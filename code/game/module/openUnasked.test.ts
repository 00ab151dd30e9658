import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Dialog } from '#engine/Dialog';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { openUnasked } from './openUnasked';

let isBusy = true;
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens({});
  isBusy = true;
  vi.spyOn(Logics.distributeLogic, 'isPlayerBusy', 'get').mockImplementation(() => isBusy);
});
afterEach(() => void vi.useRealTimers());

test.each([
  { name: 'goes when nobody touches it', touchedMs: 0, closed: 1 },
  { name: 'stays for whoever has pressed something meanwhile', touchedMs: 30_000, closed: 0 },
])('a window that nobody asked for $name', ({ touchedMs, closed }) => {
  const close = vi.spyOn(Common.dlgMgr, 'close').mockReturnValue();
  const offer = {} as Dialog;
  const open = vi.fn();
  openUnasked(open);
  pass(5000);
  expect(open).not.toHaveBeenCalled();
  isBusy = false;
  // Its script comes late.
  pass(3000);
  expect(open).toHaveBeenCalledOnce();
  Common.evtMgr.dispatch(ModuleEvent.opendlg, offer);
  if (touchedMs) {
    pass(touchedMs);
    stage.event(Events.mouseDown, { target: stage });
  }
  pass(61_000);
  expect(close.mock.calls).toEqual(closed ? [[offer]] : []);
});
