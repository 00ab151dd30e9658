/*
 * Plays the mail window against a server that is replaced by spies on emailModule.proxy, which
 * answer at once, late or not at all. Mails enter through arrive, the window is opened by
 * openMails, and pass moves the clock so that the screen catches up. The tests run in order and
 * share one emailModule, so the later ones first delete the mails that are left over.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import type { CheckBox } from '#engine/CheckBox';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { MessageBoxResult } from '#game/ui/ask/MessageBoxData';
import { testScreens } from '#game/ui/testScreens';
import { EmailInfo } from '../EmailInfo';
import { emailModule } from '../EmailModule';
import { emailRecord } from '../EmailRecords';
import { EmailView } from './EmailView';
import { SocialDialog } from './SocialDialog';
import { test } from '#tests/play/inOrder';

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens();
});
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

function arrive(...mails: Parameters<typeof emailRecord.make>[0][]): void {
  for (const mail of mails) emailModule.onEmailAccepted(new EmailInfo(emailRecord.make(mail)));
  pass(200);
}

/**
 * Opens the whole dialog, since EmailView does not listen for refreshUI itself: changes reach it
 * through SocialDialog.updateEmail.
 */
function openMails(): EmailView {
  const dialog = Common.dlgMgr.open(SocialDialog);
  pass(800);
  return dialog.children.find((child) => child instanceof EmailView)!;
}

test('the mail that is read stays while others come; all are taken but official ones and those that cost KNB', () => {
  // The limit is drawn between two mails: a price of 11 is too dear, one of 10 can just be paid.
  Game.player.moneySaved = 10;
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  vi.spyOn(emailModule.proxy, 'readEmail').mockImplementation((id) => emailModule.onEmailReaded(id));
  const taken = vi.spyOn(emailModule.proxy, 'awardEmailPrize').mockImplementation((id) => emailModule.onEmailAwarded(id));
  const official = { type: 9000, isHaveAttach: 1, readed: 1 };
  arrive(
    { id: 1, title: 'Một' },
    { id: 2, title: 'Hai', isHaveAttach: 1, needEMoney: 11 },
    { id: 3, title: 'Ba', isHaveAttach: 1, needEMoney: 10 },
    { ...official, id: 4, title: 'Bốn' },
  );
  const view = openMails();
  // Setting the box does not count on an event of its own; change is sent by hand with the new
  // state.
  const tick = (box: CheckBox): void => {
    box.selected = !box.selected;
    box.event('change', box.selected);
  };
  const shown = () => [view.__lblTitle.text, view.__listEmail.array.map((mail) => (mail as unknown as EmailInfo).id)];
  // Opening chooses the first mail of the sorted list.
  expect(shown()).toEqual(['Bốn', [4, 3, 2, 1]]);

  tick(view.__cbUnread);
  pass(100);
  // Mail 4 is already read and filtered out, so the list is 3, 2, 1 and index 2 is mail 1.
  // Choosing it marks it read, yet it must stay in the unread list while it is the chosen one.
  view.__listEmail.selectedIndex = 2;
  arrive({ id: 5, title: 'Năm', isHaveAttach: 1 });
  expect(shown()).toEqual(['Một', [5, 3, 2, 1]]);

  tick(view.__cbUnread);
  view.__btnAutoGain.event('click');
  pass(1000);
  // Mail 4 is official, 3 and 2 have a price and 1 holds nothing, which leaves 5.
  expect(taken.mock.calls.flat()).toEqual([5]);

  // What costs something is asked for first.
  view.__listEmail.selectedIndex = view.__listEmail.array.findIndex((mail) => (mail as unknown as EmailInfo).id === 3);
  const asked = vi.spyOn(Common.dlgMgr, 'openByName').mockImplementation(() => undefined as never);
  view.__btnAward.event('click');
  // The one award is still that of mail 5: nothing is requested until the question is answered.
  expect([taken.mock.calls.length, asked.mock.calls.length]).toEqual([1, 1]);
  const { text, handler } = asked.mock.calls[0][2] as { text: string; handler(result: number): void };
  expect(text).toContain('>10<');
  handler(MessageBoxResult.first);
  expect(taken.mock.calls.flat()).toEqual([5, 3]);
  asked.mockRestore();
});

test('"take all" comes to its end though one award is never answered, and buys nothing that comes later', () => {
  for (const { id } of emailModule.getEmailInfoPart()) emailModule.onEmailDeleted(id);
  const taken = vi.spyOn(emailModule.proxy, 'awardEmailPrize').mockClear().mockImplementation((id) => {
    // Mail 22 gets no answer, so the run can only go on when the wait for it is given up.
    if (id !== 22) Common.timMgr.setTimeout(null, () => emailModule.onEmailAwarded(id), 200);
  });
  // The mails stay in the list, as only the requests are of interest.
  const deleted = vi.spyOn(emailModule.proxy, 'deleteEmail').mockImplementation(() => undefined);
  arrive(...[21, 22, 23].map((id) => ({ id, isHaveAttach: 1 })));
  openMails().__btnAutoGain.event('click');
  pass(1000);
  // The price of 5 lies within the 10 set above, so it is the price itself that keeps "take all"
  // away.
  arrive({ id: 24, isHaveAttach: 1, needEMoney: 5 });
  pass(20_000);
  // Each is asked for once; 22 is passed over and not tried again.
  expect(taken.mock.calls.flat()).toEqual([23, 22, 21]);
  Common.evtMgr.dispatch(ModuleEvent.closeemail);
  // Mails 22 and 24 still hold something and are kept, though nothing is ticked and the whole list
  // is meant.
  expect(deleted.mock.calls.flat().sort()).toEqual([21, 23]);
});

test('a deleted mail leaves the screen, and no other with it', () => {
  for (const { id } of emailModule.getEmailInfoPart()) emailModule.onEmailDeleted(id);
  arrive({ id: 11, title: 'Một', readed: 1 }, { id: 12, title: 'Hai', readed: 1 }, { id: 13, title: 'Ba', readed: 1 });
  const view = openMails();
  view.__listEmail.selectedIndex = 1;
  // Mail 12 is chosen. Deleting 13 leaves it in view, deleting 12 itself moves the choice to the
  // first one left, and deleting 11 empties the list and hides the detail.
  const seen = [13, 12, 11].map((id) => {
    emailModule.onEmailDeleted(id);
    pass(100);
    return view.__detail.visible && view.__lblTitle.text;
  });
  expect(seen).toEqual(['Hai', 'Một', false]);
});
