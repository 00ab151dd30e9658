/*
 * Presses one button of a price question per table row, then compares what the handlers were told,
 * and whether the box still stands, with the row. Both handlers push a tag and their arguments
 * into one array, so a wrong button, a missing value or a second call shows. The closing event
 * comes last, since it would hide whether the press alone had closed the box.
 */
import { beforeAll, expect, test } from 'vitest';
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { PrivilegeRemindDialog } from '#modules/privilege/ui/PrivilegeRemindDialog';
import { type PriceQuestion, PriceQuestionDialog } from './PriceQuestionDialog';

beforeAll(() => void testScreens());

test.each<{ name: string; Dialog: new () => PriceQuestionDialog; left: boolean; staysOpen: boolean; pressed: unknown[]; more?: Partial<PriceQuestion> }>([
  { name: 'the better price', Dialog: PriceQuestionDialog, left: false, staysOpen: false, pressed: ['ok', 60, true, 'x'] },
  { name: 'the usual one', Dialog: PriceQuestionDialog, left: true, staysOpen: false, pressed: ['usual', 60] },
  { name: 'a privilege stays until it is paid', Dialog: PrivilegeRemindDialog, left: false, staysOpen: true, pressed: ['ok', 60, true, 'x'] },
  {
    name: 'nothing else to buy: the left button closes',
    Dialog: PrivilegeRemindDialog,
    left: true,
    staysOpen: false,
    pressed: [],
    more: { closeHandler: undefined },
  },
])('$name', ({ Dialog, left, staysOpen, pressed, more }) => {
  const told: unknown[] = [];
  const dialog = new Dialog();
  dialog.data = {
    content: '', okstr: '60', cancelstr: '90', param: 60, arrive: true, remindstr: 'x',
    // `more` is spread last, so its explicit undefined replaces the default `closeHandler`; a row
    // without that key keeps it.
    okHandler: (...values: unknown[]) => told.push('ok', ...values), closeHandler: (...values: unknown[]) => told.push('usual', ...values), ...more,
  };
  dialog.showDialog();
  (left ? dialog.__cancelBtn : dialog.__okBtn).event('click');
  expect([told, dialog.isPopup]).toEqual([pressed, staysOpen]);
  // Matters for the row with `staysOpen`: the others are closed by now.
  Common.evtMgr.dispatch(ModuleEvent.close_gmprivilegeremind);
  expect(dialog.isPopup).toBe(false);
});
