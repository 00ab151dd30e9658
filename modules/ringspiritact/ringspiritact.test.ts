/*
 * Plays the event through from the client: it fights a duel, raises a ring, claims a prize and
 * buys a gift, and compares the contents with what was done. Both tests share one running play,
 * which is started once and stopped at the end.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Logics } from '#game/Logics';
import * as ring from '#modules/dragonring/index';
import * as duels from '#modules/singlecross/index';
import { growthItems } from '#sandbox/tables/itemtype.pills';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';

/**
 * These must match the numbers in `RingSpiritContent`, which are counted from the first themed
 * content: gifts, duels and rings follow one another.
 */
const [GIFTS, DUELS, RINGS] = [509, 510, 511];

let play: EventPlay;
beforeAll(async () => {
  play = await startEvents(GIFTS, DUELS, RINGS);
  play.cheat('level 70');
  Object.assign(Logics.mapLogic, { mapId: 1103 });
  // Automatic fighting is switched off, so that only the cheats decide the duel.
  Logics.autoFightLogic.star = () => undefined;
  // The windows of a fight are no business of these tests.
  Object.assign(duels.module, { leaveQueue() {}, onResult() {} });
  play.open(ring);
  play.open(duels);
});
afterAll(() => play.stop());

test('a duel counts though it is lost, a ring with each star and each casting', async () => {
  const [fought, raised] = [activity(DUELS), activity(RINGS)];
  play.cheat('duel');
  // The duel must have its room before the next cheat can end it.
  await play.until(() => play.there.room?.copy);
  play.cheat('beat 1');
  await play.until(() => fought.rowAt(1)!.checkCanGain());
  duels.module.toExit();
  play.cheat(`give ${growthItems.ring} 100`);
  await play.until(() => Logics.itemLogic.itemPack.countOf(growthItems.ring) === 100);
  for (let star = 1; star <= 5; star++) {
    ring.module.stars.raise(1);
    // Each star is awaited before the next is asked for, so every request starts from a confirmed
    // state.
    await play.until(() => ring.module.starOf(1) === star);
  }
  ring.module.casts.raise(1);
  // Five stars and one casting make 6, which reaches the targets of the first two prizes but not
  // those of the last two.
  await play.until(() => raised.myvalue === 6);
  expect([fought.myvalue, raised.getInfoString(), raised.rewards().map((row) => row.checkCanGain())]).toEqual([
    1, 'Số lần đã kích hoạt hoặc dung hợp Nhẫn Thần Chuyển Sinh trong HĐ: 6 lần', [true, true, false, false],
  ]);
  fought.rowAt(1)!.claim();
  await play.until(() => fought.rowAt(1)!.checkHasGain());
  // It stands behind the others now.
  expect(fought.lines().at(-1)!.parts[0].isGone).toBe(true);
});

test('gifts are sold one after the other', async () => {
  const [first, second] = activity(GIFTS).rewards();
  expect([first.offer().refusal, second.offer().refusal]).toEqual([undefined, 'Cần mua cái trước']);
  // The payment names the first gift by its price. Once it arrives, that gift counts as gained and
  // the bar on the second falls.
  play.host.world.pay('Mai', Number(first.openvalue), Number(first.openvalue2));
  await play.until(() => first.checkHasGain() && second.offer().refusal === undefined);
});
