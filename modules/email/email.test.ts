/*
 * Plays the mail feature against a started game and checks what the client then holds: claiming,
 * repeated mails, deletion, overflow of the pack, expiry and the order of the list. The tests
 * share one `play` and one module and run in order, so mails left by one are still there for the
 * next, and the counts expected early on build on each other. Most steps ask or post something and
 * then wait until the module shows the result.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Game } from '#game/Game';
import { ItemPosition } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { post } from '#sandbox/features/email';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { EmailInfo, inList } from './EmailInfo';
import { emailRecord } from './EmailRecords';
import * as email from './index';
import { leftText } from './ui/EmailRender';

const { module } = email;
let play: TestPlay;
/**
 * Gives the first mail with this title, and undefined in spite of the `!` when there is none; some
 * waits below rely on that.
 */
const mail = (title: string): EmailInfo => module.getEmailInfoPart().find((one) => one.title === title)!;

beforeAll(async () => {
  play = await startPlay();
  play.open(email);
  await play.until(() => module.getEmailInfoPart().length === 2);
});

afterAll(() => play.stop());

test('what a mail holds is taken once', async () => {
  const { id } = mail('Quà chào mừng đạo hữu');
  // Pack and purse are noted before the first claim, so that the differences at the end show the
  // award was given once, 5 pills and 100 coins, although it was asked for three times.
  const pills = Logics.itemLogic.checkItemCountInPackage(960000010);
  const { baseemoney } = Game.player;
  module.awardEmailPrize(id);
  module.awardEmailPrize(id);
  await play.until(() => !mail('Quà chào mừng đạo hữu').isHaveAttach);
  // A third asking has been answered before this one is.
  module.awardEmailPrize(id);
  module.readEmail(mail('Lời dặn của Mộ Dung trưởng lão').id);
  await play.until(() => mail('Lời dặn của Mộ Dung trưởng lão').readed);
  expect([Logics.itemLogic.checkItemCountInPackage(960000010) - pills, Game.player.baseemoney - baseemoney]).toEqual([5, 100]);
});

test('a mail that is told again stays ticked, and before the player who reads it', () => {
  const known = mail('Lời dặn của Mộ Dung trưởng lão');
  known.isSelected = true;
  // The copy starts unticked, since the field's initial value is set after the record's values.
  // The tick therefore survives only because `onEmailAccepted` carries it over into the known
  // object.
  module.onEmailAccepted(new EmailInfo({ ...emailRecord.make(), ...known, readed: 1 }));
  expect([mail(known.title), known.readed, known.isSelected]).toEqual([known, 1, true]);
  known.isSelected = false;
});

test('mails come while one plays, and what still holds something is not deleted', async () => {
  play.cheat('mail 3');
  // Two mails from the start and three new ones make five.
  await play.until(() => module.getEmailInfoPart().length === 5);
  // Three new ones, and the taken one has not been read.
  await play.until(() => module.emailsUnReadedOrGet.length === 4);
  const [held, read] = [mail('Bảo vật gửi bán'), mail('Lời dặn của Mộ Dung trưởng lão')];
  // The refused deletion is asked for first; once the second mail has gone, the first has had its
  // turn and must still be there.
  module.proxy.deleteEmail(held.id);
  module.proxy.deleteEmail(read.id);
  await play.until(() => !module.getEmailInfoPart().includes(read));
  expect(module.getEmailInfoPart()).toContain(held);
});

test('people write something new each time, however many other letters come between', async () => {
  const { mails } = play.there.saved.features.email as { mails: EmailInfo[] };
  const written = new Set<string>();
  for (let i = 0; i < 3; i++) {
    const sent = mails.length;
    play.cheat('mail 1');
    await play.until(() => mails.length > sent);
    // `sent` was the length before the cheat, so it is also the index of the first letter added
    // since.
    written.add(mails[sent].title);
    for (let others = 0; others < 4; others++) post(play.there, { title: 'Tiền lẻ' });
  }
  expect(written.size).toBe(3);
});

test('what a full pack cannot hold comes in few letters, and nothing of it is lost', async () => {
  const kinds = [960000010, 960000601, 980000715, 980000761, 980000930, 960000001];
  // Each of the six kinds overflows with 2, then the last and the first kind once more, which
  // makes 4 of each of those two.
  for (const type of [...kinds, kinds[5], kinds[0]]) play.host.world.happens('overflowed', play.there, type, 2);
  const letters = () => module.getEmailInfoPart().filter(({ title }) => title === 'Ba lô đã đầy');
  await play.answered();
  const held = letters().flatMap((letter) => letter.attachments().map(({ item, num }) => `${item}*${num}`));
  // A letter has five item slots, so the sixth kind opens a second letter. That one is newer and
  // stands first, while the repeated first kind is added to the older letter.
  expect([letters().length, held]).toEqual([2, [`${kinds[5]}*4`, `${kinds[0]}*4`, ...kinds.slice(1, 5).map((type) => `${type}*2`)]]);
  // What comes fourteen days later does not go with them.
  const { mails } = play.there.saved.features.email as { mails: EmailInfo[] };
  for (const mail of mails) mail.deleteTime -= 14 * 86_400;
  play.host.world.happens('overflowed', play.there, kinds[0], 1);
  await play.until(() => letters().length === 3);
});

test('what somebody has to get waits until he takes it; offers and empty letters go in time', async () => {
  const { there, host: { world } } = play;
  const inLetters = (): number => Logics.commonLogic.inLetters[960000601] ?? 0;
  // Earlier tests may have left this item in letters, so only the change is compared.
  const free = inLetters();
  post(there, { title: 'Tiền hàng', isHaveAttach: 1, emoney: 57, isOld: true });
  post(there, { title: 'Chào bán', isHaveAttach: 1, needEMoney: 5, itemID: 960000601, itemCount: 1 });
  await play.until(() => mail('Tiền hàng') && module.emailsUnReadedOrGet.some(({ title }) => title === 'Chào bán'));
  // What he would have to pay for he does not have yet.
  expect(inLetters()).toBe(free);
  world.skip(30 * 86_400_000);
  await play.until(() => !mail('Chào bán'));
  const { baseemoney } = Game.player;
  module.awardEmailPrize(mail('Tiền hàng').id);
  await play.until(() => Game.player.baseemoney === baseemoney + 57);
  await play.answered();
  expect(mail('Tiền hàng')).toBeTruthy();
});

test('of a letter with more than there is room for the player takes what fits', async () => {
  const ring = gearType(ItemPosition.ITEMPOSITION_RING, 2);
  const { bag } = play.there;
  const [stone, stones] = [980_000_715, 2e9];
  bag.give(stone);
  const before = bag.count(stone);
  const { open, used } = bag.cells();
  // Rings fill the pack up to three free cells. Of the five in the letter three then fit and two
  // stay behind.
  bag.give(ring, open - used - 3);
  post(play.there, { title: 'Nhẫn', isHaveAttach: 1, itemID: ring, itemCount: 5, itemID2: stone, itemCount2: stones });
  await play.until(() => mail('Nhẫn'));
  module.awardEmailPrize(mail('Nhẫn').id);
  await play.until(() => mail('Nhẫn').itemCount === 2);
  expect([bag.cells().used, mail('Nhẫn').isHaveAttach, bag.fits([stone, 1])]).toEqual([open, 1, false]);
  // The stones top up the stack begun above, and what the pack gained and what the letter kept
  // must add up to the full amount.
  expect([bag.count(stone) > before, bag.count(stone) + mail('Nhẫn').itemCount2]).toEqual([true, before + stones]);
  // Makes room again for what follows.
  bag.take(ring, bag.count(ring));
  await play.answered();
});

test('a full pack is told', () => {
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  const free = Game.player.packageCount - Logics.itemLogic.itemPack.count;
  // Asking for exactly the free cells passes silently; one more fails and gives the single tip.
  expect([Logics.itemLogic.checkPackageCount(free, 'tell'), Logics.itemLogic.checkPackageCount(free + 1, 'tell')]).toEqual([true, false]);
  expect(tips).toHaveBeenCalledExactlyOnceWith(`Ba lô không đủ chỗ, cần ${free + 1} ô trống`);
});

test('the list begins with official mails, then those that hold something, then the read ones', () => {
  const mails = [
    { id: 1, type: 8999 },
    { id: 2, type: 10_000, isHaveAttach: 1 },
    { id: 3, type: 9000 },
    { id: 4, type: 9999 },
    { id: 5, type: 100, readed: 1 },
    { id: 6, type: 8999 },
  ].map((values) => new EmailInfo(emailRecord.make(values)));
  // 9999 and 9000 are the official ones, the higher type first; 8999 and 10000 lie just outside.
  // Mail 2 holds something, 5 is read, and 6 precedes 1 by its higher id alone.
  expect(mails.sort(inList).map(({ id }) => id)).toEqual([4, 3, 2, 5, 6, 1]);
});

// Exactly 86,400 seconds still counts as less than a day; one second more is rounded up to two
// days.
test.each([[86_400, 'Ít hơn 1 ngày'], [86_401, 'Còn 2 ngày']])('%i seconds before it goes a mail says "%s"', (seconds, text) => {
  expect(leftText(seconds)).toBe(text);
});
