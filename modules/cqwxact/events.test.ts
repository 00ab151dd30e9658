/*
 * Plays the themed events through client and sandbox server together: cheats and direct changes
 * set the scene, claims go out as a player's would, and `play.until` waits for the outcome. One
 * session serves all the tests, so bag, recharges and messages carry over from one to the next.
 */
import { afterAll, beforeAll, expect } from 'vitest';
import { claim } from '#game/activity/claim';
import { RechargeContent } from '#game/activity/recharges';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import { GainKind } from '#game/activity/activityKinds';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { packIsFull } from '#sandbox/server/refusals';
import { flower } from '#sandbox/tables/itemtype.events';
import { test } from '#tests/play/inOrder';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';

let play: EventPlay;
beforeAll(async () => {
  play = await startEvents(261, 303);
  play.cheat(`event ${GameFunNumber.CQWXACTIVE} 60`);
  // Waits for at least ten running records, because the tests look events up by id straight away.
  await play.until(() => Logics.funnyActLogic.running(GameFunNumber.CQWXACTIVE).length > 9);
});
afterAll(() => play.stop());

test('a page of gifts is not spent on a full pack', async () => {
  const { there: { bag }, told } = play;
  const pages = activity(569) as CommonActivityMainData & { checkHasGain(page: number): boolean };
  play.cheat('recharge 500');
  const claimPage = (): void => Game.commander.msgAction.toGain(pages.actionid, pages.id, 1, GainKind.gain);
  // A type that does not stack, so that more of it cannot simply join a pile; the loop below gives
  // it until the bag refuses.
  const sword = bag.items.find(({ type }) => !bag.stacks(type))!.type;
  while (bag.give(sword));
  claimPage();
  await play.until(() => told.length);
  // `splice(0)` reads the messages and empties the list, so this refusal is not met again by a
  // later test.
  expect([told.splice(0), pages.checkHasGain(1)]).toEqual([[packIsFull], false]);
  // Makes room by dropping up to nine of the swords; the same claim must then succeed.
  for (const item of bag.items.filter(({ type }) => type === sword).slice(-9)) bag.drop(item);
  claimPage();
  await play.until(() => pages.checkHasGain(1));
});

test('a tree grows with fertilizer, and flowers are handed in for gifts', async () => {
  const { there: { bag } } = play;
  const tree = activity(568) as CommonActivityMainData & { process: number };
  bag.give(990_000_090, 1);
  bag.give(flower, 3);
  // The client has to know of both the fertilizer and the flowers before either claim is sent.
  await play.until(() => tree.canGainCount && activity(567).rowAt(2)!.checkCanGain());
  claim(tree.content.steps!(tree)[0]);
  activity(567).rowAt(2)!.claim();
  await play.until(() => tree.process === 10 && bag.count(flower) === 0);
});

test('nobody signs in for a day to come', async () => {
  const { actionid, id } = activity(566);
  // Day 2 is asked for by a bare message and not through its row, so the refusal has to come from
  // the server.
  Game.commander.msgAction.toGain(actionid, id, 2, GainKind.gain);
  await play.until(() => play.told.length);
  expect([play.told.splice(0).length, activity(566).rowAt(2)!.checkHasGain()]).toEqual([1, false]);
});

// Client and server have the rules of each event from different places.
test('whatever an event offers for nothing the server gives, and once', async () => {
  const { there, host } = play;
  play.cheat('recharge 12000');
  const devil = there.room!.addMonster({ type: 20005, column: 5, row: 5 });
  // The same monster is reported killed 160 times, which covers goals such as the 60 kills
  // expected below.
  for (let i = 0; i < 160; i++) host.world.happens('killed', there, devil);
  // What lies in the cart is paid there.
  const records = Object.values(Logics.funnyActLogic.datas()).flatMap((group) =>
    group!.list.filter(
      (record) =>
        Logics.funnyActLogic.isRunning(record) &&
        !/^common\.|RankView$/.test(String(record.content.panel)) &&
        record.contenttype !== RechargeContent.cart,
    ),
  );
  // Not a mere query: it claims each free part that is waiting and returns the names of what it
  // claimed. Parts with a price are passed over.
  const waiting = (): string[] => records.flatMap((record) => {
    const lines = record.content.lines?.(record) ?? record.rewards().filter((row) => row.checkCanView()).map((row) => row.line());
    return lines.flatMap(({ words, parts }) => parts.filter((part) => isWaiting(part) && !part.price?.length).map((part) => {
      claim(part);
      return `${record.name}: ${words}`;
    }));
  });
  await play.until(() => records.filter(({ canGainCount }) => canGainCount).length > 8);
  const taken = new Map<string, number>();
  for (let round = 0; round < 12; round++) {
    // An emptied bag keeps a full pack from being the reason for a refusal.
    for (const item of [...there.bag.items]) there.bag.drop(item);
    await play.answered();
    for (const one of waiting()) taken.set(one, (taken.get(one) ?? 0) + 1);
  }
  await play.answered();
  // A gift that was refused, or offered again after being taken, would still be waiting here or
  // have left a message.
  expect([waiting(), play.told]).toEqual([[], []]);
  expect(taken.size).toBeGreaterThan(40);
  expect([...taken.keys()]).toEqual(expect.arrayContaining(['Trang Sách Đường Thi: Trang 2', 'Cây Tiên Lớn Dần: Hạ 60 yêu thú']));
});

test('a recharge counts for the day on which it was made', async () => {
  for (const minutes of [0, 4320]) play.cheat(`event 561 ${minutes}`);
  // One day in ms, well within the 4320 minutes, or three days, named above.
  play.host.world.skip(86_400_000);
  play.cheat('recharge 500');
  const event = activity(561) as CommonActivityMainData & { dayRecharge1: number; dayRecharge2: number };
  await play.until(() => event.dayRecharge2 > 0);
  expect([event.dayRecharge1, event.dayRecharge2]).toEqual([0, 500]);
});
