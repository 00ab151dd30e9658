/*
 * Plays the feature against a test server whose clock can be skipped, through a lost connection, a
 * request made too early, a second request and a change of day. The first test is one long story
 * in which every step builds on the time and state before it. The second needs only the module and
 * mocks.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { neededMs, OnlineAct, onlineGifts } from './gifts';
import { proxy } from './OnlineAwardsModule';
import * as feature from './index';

const { module } = feature;
const [HOUR_MS, MINUTE_MS, KNB] = [3_600_000, 60_000, 5];
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 10');
  const { world } = play.host;
  // midnightMs is the coming midnight, so this lands at 13:45 on the following day.
  world.skip(world.midnightMs - world.nowMs + 13.75 * HOUR_MS);
  play.open(feature);
  await play.answered();
});
afterAll(() => play.stop());

test('half an hour from 14:00 on brings a gift once, also when the line breaks between', async () => {
  const { world } = play.host;
  const gift = onlineGifts.row(2)!;
  const held = (): number => play.there.bag.count(KNB);
  const before = held();
  const waits = (): boolean => module.dots.has('gifts', gift.id);
  // It is now 14:20: of the 35 minutes only the 20 from 14:00 on count, which leaves 10 of the 30.
  world.skip(35 * MINUTE_MS);
  await play.reconnect();
  await play.answered();
  // Its dot lights by itself, ten minutes from now.
  const { tasks, serverTime } = Common.timMgr as unknown as { tasks: { id: number; delay: number }[]; serverTime: number };
  // The moment is private, so its timer is looked up by id; its delay is compared as a point in
  // server time.
  const next = tasks.find(({ id }) => id === module['moment'])?.delay ?? 0;
  expect([module.onlineMs(gift), next - serverTime].map((ms) => Math.round(ms / MINUTE_MS))).toEqual([20, 10]);
  expect(waits()).toBe(false);
  // Asks past the module's own check, so it is the server that must refuse.
  proxy.toAsk(OnlineAct.take, gift.id);
  await play.answered();
  expect(held()).toBe(before);
  world.skip(10 * MINUTE_MS);
  await play.until(waits);
  module.take(gift);
  await play.until(() => module.isTaken(gift));
  await play.reconnect();
  await play.answered();
  // A second request for the same gift; the sum below shows that it paid only once.
  proxy.toAsk(OnlineAct.take, gift.id);
  await play.answered();
  await play.until(() => !waits());
  expect([held() - before, module.isTaken(gift)]).toEqual([100, true]);
  world.skip(world.midnightMs - world.nowMs);
  // Skipping the server's clock does not by itself tell the client of the new day, so the event is
  // raised by hand.
  Logics.execute(WorldEvent.midNight);
  await play.until(() => !module.isTaken(gift));
  expect(module.onlineMs(gift)).toBe(0);
});

test('a gift is his with the last of its minutes, as on the server', () => {
  const [gift] = onlineGifts.rows();
  // Keeps what the first test took out of it, so that only the minutes decide.
  vi.spyOn(module, 'isTaken').mockReturnValue(false);
  const there = vi.spyOn(module, 'onlineMs');
  const refusals = [neededMs(gift) - 1, neededMs(gift)].map((ms) => {
    there.mockReturnValue(ms);
    return module.refusal(gift) !== undefined;
  });
  vi.restoreAllMocks();
  expect(refusals).toEqual([true, false]);
});
