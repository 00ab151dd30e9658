/*
 * Plays the duel against a running test server: seasons, fights, prizes, sweeps, the queue and the
 * end of a season. The tests share one player and build on each other, as the score, prize masks
 * and fights left by one are where the next begins, so their order matters. Cheats and skipped
 * time bring the server into the wanted state, and `until` waits for its answers to reach the
 * client's module. Some checks look at the server's own player through `play.there`.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { progressOf } from '#game/arena/ArenaModule';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DUEL_TICKET } from '#sandbox/tables/itemtype.arenas';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { TestClient } from '#tests/play/TestClient';
import { Commands } from '#game/net/Commands';
import { WorldEvent } from '#game/WorldEvent';
import * as feature from './index';
import { GAP_MS, seasonOf, SWEEP_TICKET } from './rules';
import { SingleCrossBattleStringTable } from './SingleCrossBattleStringTable';
import { DuelAct } from './SingleCrossRecords';
import { SingleCrossBattleDialog } from './ui';

const { module } = feature;
const ARENA = 9302;
let play: TestPlay;
const results: boolean[] = [];
/**
 * Looks at the room the server has put the player in, not at the client's map.
 */
const inArena = (): boolean => play.there.room?.id === ARENA;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  await play.until(() => Game.player.level === 60);
  Object.assign(Logics.mapLogic, { mapId: 1103 });
  Logics.autoFightLogic.star = () => undefined;
  // Instead of the module's own reaction each outcome is noted here, and `fight` waits for this
  // list to grow. The proxy still sends its two queries after the call.
  module.onResult = (hasWon) => void results.push(hasWon);
  // The queue's window is no business of these tests.
  Object.assign(module, { leaveQueue() {} });
  play.open(feature);
  await play.until(() => module.lastMatchTime === 0 && module.season);
});
afterAll(() => play.stop());

/**
 * Plays one duel to its end; `cheat` decides who wins. It returns when the server has the player
 * out of the copy again, so that the next duel can begin from outside.
 */
async function fight(cheat: string): Promise<void> {
  const before = results.length;
  play.cheat('duel');
  await play.until(inArena);
  play.cheat(cheat);
  await play.until(() => results.length > before);
  module.toExit();
  await play.until(() => !play.there.room?.copy);
}

test('a season lasts four weeks; a score at the edge of a grade belongs to the next one', () => {
  // Day 28 gives floor(27 / 28) + 1 = 1, and day 29 gives floor(28 / 28) + 1 = 2.
  expect([1, 28, 29].map(seasonOf)).toEqual([1, 1, 2]);
  const today = vi.spyOn(Common.timMgr, 'openServerDay', 'get');
  // The days left are read out of the text the player sees; a text without a number of days counts
  // as 0.
  const daysLeft = [1, 27, 28, 29].map((day) => {
    today.mockReturnValue(day);
    return Number(/(\d+) ?ngày/.exec(module.seasonText)?.[1] ?? 0);
  });
  // The later tests need the real day of the server again.
  today.mockRestore();
  expect(daysLeft).toEqual([27, 1, 0, 27]);
  // The share runs from a grade's first score to its last. From 1100 to 1199 there are 99 steps,
  // so 1149 stands at 49 / 99, while 1099 fills its grade although the next begins at 1100. The
  // highest grade has no next.
  expect([1099, 1100, 1149, 99_999].map((score) => progressOf(module.grades, score))).toEqual([
    { share: 1, next: 1100 }, { share: 0, next: 1200 }, { share: 49 / 99, next: 1200 }, { share: 1, next: undefined },
  ]);
});

test('wins raise the score, more in a row; fights and wins of the day bring five prizes, each once', async () => {
  await fight('beat');
  await play.until(() => module.todayJoin === 1);
  // The first win adds 20 to the 1000 a season begins with, and uses one of the day's ten fights.
  expect([module.seasonScore, module.lastScoreChangeValue, module.leftMatchTime]).toEqual([1020, 20, 9]);
  await fight('beat');
  await fight('beat 1');
  await play.until(() => module.todayJoin === 3);
  expect([results, module.seasonScore, module.todayWin]).toEqual([[true, true, false], 1030, 2]);
  // A run of two is worth a prize once. The next fight has ended it: the prize lies in the mail.
  expect([module.consecutiveNum, module.firstReward]).toEqual([0, 1]);
  // The places of the lines that hold a prize to be taken. Three fights have earned the prizes for
  // 1 and 3 fights, places 0 and 1; two wins are one short of the fifth prize.
  const waiting = (): number[] => module.daily.content.lines!(module.daily).flatMap((line, i) => (line.parts.some(isWaiting) ? [i] : []));
  expect(waiting()).toEqual([0, 1]);
  feature.proxy.toAwardDayprzie(1);
  // The mask has one bit for each place: taking place 1 sets bit 1, which makes 2.
  await play.until(() => module.dailyReward === 2);
  expect(waiting()).toEqual([0]);
  const told = vi.spyOn(play.there, 'tip').mockClear();
  // Place 1 has just been taken and place 4 asks for three wins. Both are refused, each with its
  // own reason, and the mask stays as it was.
  for (const index of [1, 4]) feature.proxy.toAwardDayprzie(index);
  await play.answered();
  expect([told.mock.calls, module.dailyReward]).toEqual([[['Phần thưởng này đã nhận'], ['Chưa đạt điều kiện nhận']], 2]);
});

test('the window marks its prizes for as long as any waits', async () => {
  const dialog = stage.addChild(new SingleCrossBattleDialog());
  expect(dialog.__bubbleaward.visible).toBe(true);
  // Place 0 is the last prize still waiting from the test before, so taking it must put the mark
  // out.
  feature.proxy.toAwardDayprzie(0);
  await play.until(() => !module.hasPrize);
  await play.answered();
  expect(dialog.__bubbleaward.visible).toBe(false);
  dialog.destroy();
});

test('after three fights a ticket wins another; behind ten there is none', async () => {
  // `sweepRefusal` returns undefined when a sweep is possible, the item and number when a ticket
  // is lacking, and a text for other reasons. Three fights are done here, so the ticket is all
  // that is missing.
  expect(module.sweepRefusal()).toEqual({ item: SWEEP_TICKET, num: 1 });
  // Who has reached the highest grade need not fight first.
  const { seasonScore, todayJoin } = module;
  // Changes the client's count alone; the server still knows of three fights. Both values are put
  // back below, before anything is asked of the server.
  Logics.commonLogic.singleCrossBattleTodayJoin = 0;
  // `Object.assign` returns the module itself, so each score is in place when `sweepRefusal` runs.
  const asked = [seasonScore, 99_999].map((score) => Object.assign(module, { seasonScore: score }).sweepRefusal());
  expect(asked).toEqual([SingleCrossBattleStringTable.sweepEarly, { item: SWEEP_TICKET, num: 1 }]);
  module.seasonScore = seasonScore;
  Logics.commonLogic.singleCrossBattleTodayJoin = todayJoin;
  play.cheat(`give ${SWEEP_TICKET} 9`);
  await play.until(() => module.sweepRefusal() === undefined);
  const before = results.length;
  // Three of the ten fights are used, so seven sweeps empty the day.
  for (let i = 0; i < 7; i++) feature.proxy.toSweep();
  await play.until(() => module.todayJoin === 10 && module.leftMatchTime === 0);
  // Each sweep reports a win like a fight does, and the run starts from 0 after the earlier loss:
  // seven results, seven in a row.
  expect([results.length - before, module.consecutiveNum]).toEqual([7, 7]);
  for (const prize of [1, 2, 5]) feature.proxy.toAwardFirstprize(prize);
  // Bit 0 has been set since the first prize went out by mail; what these claims add is bit 1.
  await play.until(() => module.firstReward === 0b11);
  feature.proxy.toSweep();
  feature.proxy.toSearch();
  // The spy from the earlier test is still in place, so its old calls are cleared. The sweep and
  // the search just sent are answered during the wait that follows.
  const told = vi.spyOn(play.there, 'tip').mockClear();
  await play.answered();
  expect([told.mock.calls, module.todayJoin, module.isMatching]).toEqual([[['Hôm nay đã hết lượt đấu'], ['Hôm nay đã hết lượt đấu']], 10, false]);
  // A further fight can be bought.
  feature.proxy.shopBuy(1, 1);
  await play.until(() => module.leftMatchTime === 1);
});

test('two who wait meet each other; who loses the line in the queue still waits, and in the fight finds himself there', async () => {
  // The server's day is moved by hand, and the client has to be told of midnight separately.
  play.host.world.beginServerDay(2);
  module.execute(WorldEvent.midNight, []);
  // Ten fights of the new day and the bought one, which was not used up yesterday.
  await play.until(() => module.leftMatchTime === 11);
  // A new player starts with 1000 as well, so the two who are to meet stand at the same score.
  play.cheat('duel 1000');
  await play.until(() => module.seasonScore === 1000);
  feature.proxy.toSearch();
  await play.until(() => module.isMatching);
  const since = module.matchingStartTime;
  await play.reconnect();
  // The same beginning of the wait proves that the new connection has not put him into the queue
  // afresh.
  await play.until(() => module.matchingStartTime === since);
  const other = await TestClient.play(play.host.url, 'Lan');
  play.host.world.cheat(play.host.world.players.get(other.role.id)!, 'level 60');
  // The second player has no game module behind him, so his search is written to the connection by
  // hand.
  other.write(Commands.MSG_CROSSBATTLE, (packet) => packet.writeByte(DuelAct.search));
  await play.until(inArena);
  // Kept to compare by identity: after the reconnect he must be in this very room, not in another
  // of the same kind.
  const { room } = play.there;
  expect([...room!.players].map(({ saved }) => saved.account).sort()).toEqual(['Lan', 'Mai']);
  await play.reconnect();
  await play.until(() => play.there.room === room);
  expect(module.isMatching).toBe(false);
  // Has the score told in the middle of the fight, which must not spoil the change that is
  // reported at its end.
  feature.proxy.queryAwardFirstprize();
  await play.answered();

  // The other one does not come back: nobody waits for him to the end, and his fight counts.
  other.close();
  await other.closed;
  const { world } = play.host;
  await play.until(() => !world.players.has(other.role.id));
  const before = module.todayWin;
  // Less than the 60 seconds a fight may last, so the win comes from the other's absence and not
  // from the clock running out.
  world.skip(41_000);
  await play.until(() => module.todayWin === before + 1);
  // What the eighth win in a row has brought, though the score was told in the middle of the fight.
  expect(module.lastScoreChangeValue).toBe(45);
  const { features } = world.file.withId(other.role.id)!.features.daily as { features: { duels: object } };
  // For the one who left, the fight is counted in his saved data, and as no win.
  expect(features.duels).toMatchObject({ joins: 1, wins: 0 });
});

test('who spends his last fight while he waits for another is called to none', async () => {
  const { there, host: { world } } = play;
  const tickets = (): number => there.bag.count(DUEL_TICKET);
  // The ten free fights are used up, while three joins are enough for a sweep.
  there.daily('duels', () => ({ used: 0, joins: 0 })).used = 10;
  there.daily('duels', () => ({ used: 0, joins: 0 })).joins = 3;
  // Leaves exactly one duel ticket, whatever number he had: one is given if there is none, then
  // all but one are taken.
  if (!tickets()) there.bag.give(DUEL_TICKET);
  there.bag.take(DUEL_TICKET, tickets() - 1);
  there.bag.give(SWEEP_TICKET);
  play.cheat('duel 1000');
  world.bringBack(there);
  world.skip(GAP_MS);
  feature.proxy.toSearch();
  await play.until(() => module.isMatching);
  // The sweep uses the one ticket the search was relying on, so the wait has to end with it.
  feature.proxy.toSweep();
  await play.until(() => !module.isMatching && !tickets());
  // Gives the queue time to call him, if he were still in it; a copy of 0 shows that he was left
  // where he is.
  world.skip(10_000);
  await play.answered();
  expect(there.room!.copy).toBe(0);
});

test('the last season is paid, what was not taken included, although its players ask for the new one before the server has noticed the midnight', async () => {
  const { there, host: { world } } = play;
  play.cheat('duel 5000');
  await play.until(() => module.seasonScore === 5000);
  // Enough fights for daily prizes that nobody has taken, so that something is left to be mailed.
  there.daily('duels', () => ({ joins: 0 })).joins = 99;
  // Swallows one call of `happens`, by which the server would notice the new day. The client's
  // question therefore comes first, and must itself lead to the old season being paid.
  vi.spyOn(world, 'happens').mockImplementationOnce(() => {});
  // Day 29 is the first of season 2, so the score has to fall from 5000 back to 1000.
  world.beginServerDay(29);
  module.execute(WorldEvent.midNight, []);
  await play.until(() => module.seasonScore === 1000);
  const { mails } = there.saved.features.email as { mails: { title: string }[] };
  const titles = mails.map(({ title }) => title);
  expect(titles).toEqual(expect.arrayContaining(['Đơn Đấu mùa 1: hạng 1', 'Đơn Đấu: hạng Đồng Kiếm', 'Đơn Đấu: hạng Kiếm Thần', 'Đơn Đấu: thưởng trong ngày']));
});

test('what he has bought of goods today is no longer left', () => {
  const rows = Object.values(Game.jsons.athleticshoppingmall as Record<number, { id: number; limitmode?: number }>);
  // Takes any goods that have a limit, as those without one could not show a difference.
  const { id, limitmode } = rows.find((row) => row.limitmode)!;
  // With a limit of 5, for example, nothing bought leaves 5 and one bought leaves 4.
  const left = [0, 1].map((bought) => {
    module.onShop(id, bought);
    return module['goodsOf'](id).left;
  });
  // Clears the count again, since the module is shared.
  module.onShop(id, 0);
  expect(left).toEqual([limitmode, limitmode! - 1]);
});
