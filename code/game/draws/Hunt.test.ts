/*
 * Runs draws with hunts written out as plain objects and checks whether they end in a request, a
 * question or a refusal. The tests call testGame first and then set the KNB or spy on the logics,
 * so that keys, money and space are known. Nobody clicks here: what the dialog would show, and its
 * confirmHandler, are read from the arguments of the mocked openShared.
 */
import { expect, test, vi } from 'vitest';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import * as screens from '#game/module/screens';
import { canDraw, costOfDraws, draw, type Hunt } from './Hunt';
import type { HuntStore } from './HuntStore';

// With no keys in the pack all ten are missing: 10 * 200 = 2000 KNB and 10 * 999 = 9990 EXP. Key 0
// leaves the question without an item to show.
test.each([
  { name: 'of missing keys the question shows how many', hunt: { key: 980_000_715 }, icon: [980_000_715, 10], price: { item: 980_000_715, num: 10 } },
  { name: 'the hunt that sells EXP shows the EXP', hunt: { key: 980_000_715, showsExp: true }, icon: [7, 9990], price: { item: 980_000_715, num: 10 } },
  { name: 'without a key it speaks of KNB alone', hunt: { key: 0 }, icon: undefined, price: { item: 5, num: 2000 } },
])('$name', ({ hunt: own, icon, price }) => {
  // 2000 KNB pay for the ten draws exactly; with less, draw would stop before it opens the
  // question.
  testGame();
  Game.player.baseemoney = 2000;
  const opened = vi.spyOn(screens, 'openShared').mockReturnValue();
  const hunt: Hunt = { knb: 200, exp: 999, ask: 1, room: () => 0, prizes: () => [], send() {}, ...own };
  draw(hunt, 10);
  const { itemRendererDate: shown, message } = opened.mock.lastCall![1] as {
    itemRendererDate: { id: number; data: { amount: number } } | null;
    message: string;
  };
  expect([shown ? [shown.id, shown.data.amount] : undefined, costOfDraws(hunt, 10)]).toEqual([icon, price]);
  expect(message).not.toContain('undefined');
});

// One draw costs 200 KNB, ten cost 2000, which is one more than the player has.
test('a draw that takes no key can be had for KNB', () => {
  testGame();
  Game.player.baseemoney = 1999;
  const hunt: Hunt = { key: 0, knb: 200, ask: 1, prizes: () => [], send() {} };
  expect([1, 10].map((count) => canDraw(hunt, count))).toEqual([true, false]);
});

// Ten keys for ten draws leave none missing, so paidEffectMs alone decides whether begin is called
// or passed over. The request goes out either way.
test.each([
  { paidEffectMs: undefined, plays: 1 },
  { paidEffectMs: 1200, plays: 0 },
])('with all keys in the pack a draw plays its effect, but where only KNB are worth one', ({ paidEffectMs, plays }) => {
  testGame();
  const [send, begin] = [vi.fn(), vi.fn((go: () => void) => go())];
  vi.spyOn(Logics.itemLogic, 'checkItemCountInPackage').mockReturnValue(10);
  draw({ key: 980_000_715, knb: 200, ask: 1, room: () => 0, prizes: () => [], send, paidEffectMs }, 10, begin);
  expect([begin.mock.calls.length, send.mock.calls]).toEqual([plays, [[10]]]);
});

// Ten draws fit into ten free places, nine are refused with one tip.
test('a hunt goes on until its store is full to the last place', () => {
  testGame();
  const full = vi.spyOn(Logics.messageLogic, 'showMouseTips').mockReturnValue();
  vi.spyOn(Logics.itemLogic, 'checkItemCountInPackage').mockReturnValue(10);
  const send = vi.fn();
  for (const free of [10, 9]) draw({ key: 980_000_715, ask: 1, store: { free } as HuntStore, prizes: () => [], send }, 10);
  expect([send.mock.calls, full.mock.calls.length]).toEqual([[[10]], 1]);
  full.mockRestore();
});

// The price is a getter because draw remembers the 1 it asked with and reads keys again on
// confirming: 2 is refused, 1 goes through.
test('what has become dearer while the player was asked is not drawn', () => {
  testGame();
  Game.player.baseemoney = 2000;
  const opened = vi.spyOn(screens, 'openShared').mockReturnValue();
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const send = vi.fn();
  let keys = 1;
  const hunt: Hunt = { key: 980_000_715, get keys() { return keys; }, knb: 200, ask: 1, room: () => 0, prizes: () => [], send };
  draw(hunt, 1);
  const { confirmHandler } = opened.mock.lastCall![1] as { confirmHandler(): void };
  keys = 2;
  confirmHandler();
  expect([send.mock.calls.length, tips.mock.calls.length]).toEqual([0, 1]);
  keys = 1;
  confirmHandler();
  expect(send).toHaveBeenCalledOnce();
});
