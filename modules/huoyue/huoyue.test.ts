/*
 * Plays the feature against the sandbox server, then checks link parsing, the cap on counts and
 * the drawing of a cell by themselves. The server tests share one `play` and run in order, each on
 * the points, server day and saved state that the one before has left. Requests and cheats are
 * answered later, so each step waits with `until` or `answered` before it reads.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { opensNow } from '#game/ui/chestDialog';
import { WorldEvent } from '#game/WorldEvent';
import * as dreams from '#modules/shengjiechallenge/index';
import { activenessOf, doneToday } from '#sandbox/server/activeness';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { CHALLENGES, type DailyRow } from './activities';
import { HuoYueStringTable as T } from './HuoYueStringTable';
import { HuoYueData } from './HuoYueData';
import { linksOf, proxy } from './HuoYueModule';
import * as feature from './index';
import { HuoYueRender } from './ui/HuoYueView';

countsBy('activetasksaward');

const { module } = feature;
let play: TestPlay;
let known: unknown[];

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 80');
  await play.until(() => Game.player.level === 80);
  play.open(feature);
  // Read before the first answer, and again after it, to show when the shared list appears.
  known = [Logics.commonLogic.huoyueTaskInfo];
  await play.answered();
  known.push(Logics.commonLogic.huoyueTaskInfo);
});
afterAll(() => play.stop());

test('how active the player was is told as soon as the server has told it', () => {
  // Undefined at first, rather than rows that all claim nothing was done.
  expect(known).toEqual([undefined, module.rows]);
});

test('what is done brings activeness, which opens each chest once; all is new at midnight', async () => {
  const { there } = play;
  const [first, second] = module.chests;
  // Five chests share 400 points: 400 × 1 / 5 = 80 and 400 × 2 / 5 = 160.
  expect([first.need, second.need, opensNow(first)]).toEqual([80, 160, false]);
  play.cheat('active 80');
  await play.until(() => Logics.commonLogic.huoyuePoint === 80);
  expect([opensNow(module.chests[0]), opensNow(module.chests[1])]).toEqual([true, false]);
  const told = vi.spyOn(there, 'tip');
  const held = there.bag.count(980_000_715);
  // At 80 points the first request is granted, the second finds the chest taken, and the third
  // asks for one that needs 160.
  for (const chest of [1, 1, 2]) proxy.toTake(chest);
  await play.until(() => module.checkCanGain(0) === 2);
  // The mask may be in before both refusals are, so the tips are read only after this.
  await play.answered();
  expect([there.bag.count(980_000_715) - held, told.mock.calls.map(([text]) => text)]).toEqual([2, [T.taken, T.tooLittleActivity]]);
  // On the third day twice as much is asked for.
  play.cheat('serverday 3');
  await play.answered();
  // The steps follow the server day at once, but points and mask are new only when the query sent
  // at midnight is answered.
  Logics.execute(WorldEvent.midNight);
  await play.until(() => Logics.commonLogic.huoyuePoint === 0 && module.checkCanGain(0) === 0);
  expect(module.chests.map(({ need }) => need)).toEqual([160, 320, 480, 640, 800]);
});

test('a chest that he has reached and left closed comes by mail', async () => {
  const { host: { world }, there: { saved: { features } } } = play;
  const comes = (): number =>
    ((features.email as { mails: { title: string }[] } | undefined)?.mails ?? []).filter(({ title }) => title === 'Rương Sôi Nổi chưa mở hôm trước').length;
  // Written straight into the saved state: 160 reaches just the first chest, as the steps are 160
  // apart since the third day.
  Object.assign(features.activeness as object, { points: 160 });
  world.skip(86_400_000);
  Logics.execute(WorldEvent.midNight);
  await play.until(() => comes() > 0);
  // A second midnight must not send the same chest again.
  Logics.execute(WorldEvent.midNight);
  await play.answered();
  expect(comes()).toBe(1);
});

test('boss challenges are told as what is left, and bring activeness only with the third card and GM level 3', async () => {
  play.open(dreams);
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun: () => undefined, timeOverSuccussMap: () => false });
  vi.spyOn(Logics.notifyLogic, 'getModelType').mockReturnValue(3);
  const row = module.rows.find(({ id }) => id === CHALLENGES)!;
  // What is left comes from the other feature, so it has to be known before it is noted.
  await play.until(() => row.left > 0);
  const { left } = row;
  const before = Logics.commonLogic.huoyuePoint;
  dreams.module.toFight(1, 1);
  await play.until(() => Logics.commonduplicateLogic.isRunning);
  play.cheat('win');
  await play.until(() => row.completedTimes === 1 && row.left === left - 1);
  // The boss himself counts as one who was hunted.
  const won = activenessOf(play.there) - before;
  // The fight is counted as done, yet brings nothing while card and GM level are lacking.
  expect([row.counts, doneToday(play.there).find(({ id }) => id === CHALLENGES)!.points]).toEqual([false, 0]);
  play.cheat('gm 3');
  play.cheat('card 3');
  // No further fight is needed: the two changes make the module sum again, and the one fight
  // already done now adds its `exp` once.
  await play.until(() => row.counts && Logics.commonLogic.huoyuePoint === before + won + row.row.exp);
  expect(activenessOf(play.there)).toBe(before + won + row.row.exp);
});

// '0|50-2' shows that a way leading nowhere does not hide the one after it.
test.each([['0', []], ['', []], ['0|50-2', [[50, '2']]], ['60-1-9|70', [[60, '1'], [70, undefined]]]])('"%s" leads to %j', (text, links) => {
  expect(linksOf(text)).toEqual(links);
});

test('what is done more often than it counts brings no more', () => {
  // 7 times done of 5 leaves 0, not -2, and brings 5 × 10 = 50 points, not 70.
  const data = Object.assign(new HuoYueData({ id: 1, exp: 10, times: 5 } as DailyRow), { completedTimes: 7 });
  expect([data.left, data.points]).toEqual([0, 50]);
});

test('of five times a day he reads how many are left', () => {
  const cell = stage.addChild(new HuoYueRender());
  // Only what `draw` reads is given. The `npcid` keeps the row from counting as closed, which
  // would put another text in place of the times.
  cell.dataSource = { row: { name: '', exp: 1, npcid: 1 }, id: 1, left: 2, times: 5, isChallenge: false, counts: true } as never;
  cell.draw();
  expect(cell.__labTimes.innerHTML).toContain('2/5');
  cell.destroy();
});
