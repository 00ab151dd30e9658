/*
 * Opens the gift card window with the running check and, for codes, the server's answer replaced
 * by mocks. The cases change what an offer holds or what stands in the field, act as the player
 * would, and compare buttons, field and callbacks. The last one needs no window: it takes a small
 * `ChannelModule` through start, midnight and focus to see when it queries.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Occasion } from '#game/activity/Occasion';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { HttpAdapter } from '#game/player/HttpAdapter';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { ChannelModule } from './ChannelModule';
import type { GiftCard } from './GiftCard';
import { GiftCardDialog } from './GiftCardDialog';

beforeAll(() => testScreens());

const card = (fun: number): GiftCard => ({ offer: new Occasion({ fun, name: 'Quà' }), takesCode: true, redeemed: vi.fn() });

test('a card shows what it holds, calls while that can be had, and goes once it is taken', () => {
  vi.spyOn(Logics.funnyActLogic, 'isRunning').mockReturnValue(true);
  // `lines` reads these two variables at each call, so changing one and reopening shows the new
  // state.
  let refusal: string | undefined;
  let isGone = false;
  const offer = new Occasion({
    fun: 9004,
    name: 'Quà',
    lines: () => [{ words: '', parts: [{ items: [{ item: 5, num: 10 }, { item: 4, num: 7 }], refusal, isGone, send() {} }] }],
    steps: () => [{ label: 'Trang Chủ', isQuiet: true, send() {} }, { label: 'Đã qua', isGone: true, send() {} }],
  });
  const dialog = Common.dlgMgr.open(GiftCardDialog, { offer });
  const seen = () => [
    dialog.__listAward.array.length,
    dialog.__dot.visible,
    [dialog.__btn1, dialog.__btn2, dialog.__btn3].flatMap(({ visible, label, gray }) => (visible ? `${label}${gray ? ', gray' : ''}` : [])).join(' | '),
  ];
  // The claim comes first, then the steps that are not gone, so the third button stays hidden.
  expect(seen()).toEqual([2, true, 'Nhận quà | Trang Chủ']);
  refusal = 'Chưa đạt';
  dialog.reOpen();
  expect(seen()).toEqual([2, false, 'Nhận quà, gray | Trang Chủ']);
  isGone = true;
  dialog.reOpen();
  expect(dialog.isPopup).toBe(false);
  dialog.destroy();
});

test.each([
  { name: 'done', isDone: true, left: '' },
  { name: 'not done', isDone: false, left: 'ABCD1234' },
  { name: 'done, and he has begun to write the next one', isDone: true, next: 'EFGH5678', left: 'EFGH5678' },
])('a code stays in the field until it has done its work: $name', async ({ isDone, next, left }) => {
  vi.spyOn(Logics.funnyActLogic, 'isRunning').mockReturnValue(true);
  const answer = Promise.resolve(isDone);
  const redeem = vi.spyOn(HttpAdapter.prototype, 'getGift').mockReturnValue(answer);
  const gift = card(9003);
  const dialog = Common.dlgMgr.open(GiftCardDialog, gift);
  dialog.__input.text = 'ABCD1234';
  // Spying again on the same method can keep the calls of earlier cases, so only the difference is
  // compared.
  const asked = redeem.mock.calls.length;
  dialog.__input.event(Events.enter);
  // Once more would ask for the same.
  dialog.__input.event(Events.enter);
  // The first Enter sets the asking state before it waits; the second finds it set and returns.
  expect([dialog.__btn1.disabled, redeem.mock.calls.length - asked]).toEqual([true, 1]);
  if (next) dialog.__input.text = next;
  await answer;
  // The dialog goes on in its own continuation of the promise, so its state is polled rather than
  // read right after the answer.
  await vi.waitFor(() => expect([dialog.__btn1.disabled, dialog.__input.text]).toEqual([false, left]));
  expect([redeem.mock.lastCall?.[1], vi.mocked(gift.redeemed!).mock.calls.length]).toEqual(['ABCD1234', Number(isDone)]);
  dialog.destroy();
});

test.each([
  { name: 'looks at another gift', leaves: (other: GiftCard) => void Common.dlgMgr.open(GiftCardDialog, other) },
  { name: 'has closed the window', leaves: () => Common.dlgMgr.getDialog(GiftCardDialog)!.destroy() },
])('a code has done its work for its own gift, also when the player $name by then', async ({ leaves }) => {
  vi.spyOn(Logics.funnyActLogic, 'isRunning').mockReturnValue(true);
  // Keeps the promise's resolver, so that the answer comes only after the player has left.
  let answer = (_isDone: boolean): void => {};
  vi.spyOn(HttpAdapter.prototype, 'getGift').mockReturnValue(new Promise((resolve) => { answer = resolve; }));
  const [followers, phone] = [card(9001), card(9002)];
  const dialog = Common.dlgMgr.open(GiftCardDialog, followers);
  dialog.__input.text = 'ABCD1234';
  dialog.__btn1.event('click');
  leaves(phone);
  answer(true);
  // `redeem` holds on to the card it began with and tells that one before it looks at the window's
  // state.
  await vi.waitFor(() => expect(followers.redeemed).toHaveBeenCalledOnce());
  expect(phone.redeemed).not.toHaveBeenCalled();
});

test.each([[1, ['start', 'midnight', 'back on the page']], [0, []]])('%i offers of a channel are asked for at %j', (count, times) => {
  // Each query records the moment named here, so the list tells when it came and not just how
  // often. Nothing may be recorded under 'away', as losing focus asks for nothing.
  let now = 'start';
  const asked: string[] = [];
  class Feature extends ChannelModule {
    protected offers(): Occasion[] { return listOf(count, () => new Occasion({ fun: 9005 })); }
    protected query(): void { asked.push(now); }
  }
  const feature = new Feature();
  feature.initModule();
  now = 'midnight';
  feature.execute(WorldEvent.midNight, []);
  now = 'away';
  stage.event(Events.blur);
  now = 'back on the page';
  stage.event(Events.focus);
  expect(asked).toEqual(times);
});
