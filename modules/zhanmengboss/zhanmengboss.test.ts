/*
 * Plays the guilds' boss event against a sandbox server, while tips, records and dialogs of the
 * client are caught by mocks. The cases run in order and share one play, one module and the list
 * of opened results. The guild joined in the first case is the one that fights in the second, so
 * cases cannot be moved about freely.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { heard } from '#game/data/testGame';
import type { EventResult } from '#game/eventmap/EventMap';
import { nameOf } from '#game/eventmap/nameOf';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { WorldEvent } from '#game/WorldEvent';
import { statesOf } from '#sandbox/features/guildWarehouse';
import { enter, guilds } from '#sandbox/server/guilds';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { getRankJson, prizeOfRank } from './prizes';
import { ZhanMengBossStringTable as T } from './ZhanMengBossStringTable';

const { module } = feature;
const FUN = GameFunNumber.ZHANMENGBOSS;
let play: TestPlay;
const opened: EventResult[] = [];
/**
 * The last tip shown, or undefined before the first. It works only after beforeAll has put the
 * mock in place.
 */
const tips = () => vi.mocked(Logics.messageLogic.showSystemTips).mock.lastCall?.[0];

beforeAll(async () => {
  play = await startPlay();
  // isDuplicate begins as true so that the first case can meet the refusal for being in a dungeon;
  // the second case sets it to false before entering.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {}, mapId: 1, isDuplicate: () => true });
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(undefined);
  Object.assign(Logics.mainLogic, { uploadTARecord: vi.fn() });
  // No dialog is opened here: the data meant for it goes into opened, where the cases read the
  // rewards.
  Common.dlgMgr.openByName = ((_feature: string, _name: string, data: EventResult) => void opened.push(data)) as never;
  play.open(feature);
});
afterAll(() => play.stop());

/**
 * Tells the client on which map it stands: the id is set first, then the module and its event each
 * hear of the change.
 */
const stand = (map: number): void => {
  Object.assign(Logics.mapLogic, { mapId: map });
  module.onMapChanged();
  module.event.onMapChanged({ mapId: map, pMapId: 0 });
};

test('who may not enter reads why: the day, the guild, where he is', async () => {
  const { world } = play.host;
  const weekdays = { ...world.rows('dailyactivities')[17] };
  expect(weekdays).toMatchObject({ weekdays: '3,6' });
  play.cheat(`phase ${FUN} 1 30`);
  await play.until(() => module.Status === 1);
  // The refusals come one after the other: without a guild he reads of the guild, and once he has
  // one, of the dungeon he is in.
  module.event.enter();
  expect(tips()).toBe('Hãy gia nhập Tiên Minh trước');
  const [guild] = guilds(world).all;
  // He joins on the sandbox server, and the client's own knowledge of the guild is then written by
  // hand.
  enter(world, guild, play.there.id, 5);
  Object.assign(Logics.commonLogic, { myxianmengInfo: { id: guild.id, name: guild.name }, xianmengName: guild.name });
  module.event.enter();
  // The hall calls him there, too.
  expect([tips(), Logics.actHallLogic.barFor(FUN)]).toEqual(['Hãy rời phó bản trước', undefined]);
});

test('guilds and players are ranked, the leading guild is known, and nobody leaves his guild meanwhile', async () => {
  Object.assign(Logics.mapLogic, { isDuplicate: () => false });
  module.event.enter();
  await play.until(() => play.there.room?.id === MapIdConst.ZHANMENGBOSS_MAP);
  stand(MapIdConst.ZHANMENGBOSS_MAP);
  const answers = heard(ModuleEvent.returnmozunbossopen);
  // Question and answer are two events, and the answer is there as soon as dispatch returns, so
  // nothing is awaited.
  Common.evtMgr.dispatch(ModuleEvent.togetmozunbossopen);
  expect(answers).toEqual([[true]]);
  play.cheat(`phase ${FUN} 2 30`);
  await play.until(() => module.Status === 2);
  const stateInGuild = () => statesOf(play.host.world, guilds(play.host.world).all[0]).find(({ id }) => id === play.there.id)!;
  expect(stateInGuild()).toMatchObject({ rank: 0, dmg: 0 });
  const boss = play.there.room!.monsters[0];
  boss.hurt(800_000, play.there);
  // One blow of 800,000 has to put both his guild and himself first and reach the next prize,
  // before the leading guild is looked up.
  await play.until(() => module.event.mine('guilds')?.rank === 1 && module.event.mine('players')?.rank === 1 && module.event.nextPrize?.isReached);
  await play.until(() => Logics.commonLogic.mozunBossFirstXianmengID === guilds(play.host.world).all[0].id);
  expect(nameOf(module.event.best('guilds')[0]!)).toBe(guilds(play.host.world).all[0].name);
  const life = () => module.event.form.boss!()!;
  await play.until(() => life().life < life().maxLife);
  // The second blow takes exactly the life that is left, so the boss falls and the result opens.
  boss.hurt(boss.life, play.there);
  await play.until(() => opened.length);
  // Item 4, what he has earned, stands before the items his place brings.
  expect(opened[0].rewards.map(({ item }) => item)).toEqual([4, 5, 980_000_715, 960_000_054]);
  // His guild reads there what he has done, and of nobody before.
  expect(stateInGuild().dmg).toBeGreaterThanOrEqual(800_000);
  stand(1);
  // One stay leaves two records, 7 and then 9. Going on from map 1 to map 2 adds none.
  expect(vi.mocked(Logics.mainLogic.uploadTARecord).mock.calls.map(([type]) => type)).toEqual([7, 9]);
  stand(2);
  expect(Logics.mainLogic.uploadTARecord).toHaveBeenCalledTimes(2);
  // A stay counts too when the page was started anew in it.
  Object.assign(Logics.mapLogic, { mapId: MapIdConst.ZHANMENGBOSS_MAP });
  // No change of map is told here, only a login on the boss map. That begins a stay as well, so
  // leaving it brings the count from 2 to 4.
  Common.moduleMgr.execute(WorldEvent.loginOk, []);
  stand(1);
  expect(Logics.mainLogic.uploadTARecord).toHaveBeenCalledTimes(4);
});

test('a server that does not tell how it has ended is asked, one that has told before is not; nobody stays for its answer', async () => {
  const asked = vi.spyOn(module.proxy, 'toSettlement');
  const wait = vi.spyOn(Common.timMgr, 'setTimeout');
  stand(MapIdConst.ZHANMENGBOSS_MAP);
  // The result comes while the fight is on, so status 3 finds it known and sets no timer. The mock
  // is cleared just before, to count nothing earlier.
  module.onQueryStatus(2);
  module.onSettlement({ rank: 1, earned: 0 });
  wait.mockClear();
  module.onQueryStatus(3);
  expect(wait).not.toHaveBeenCalled();
  // A new status 2 makes the former result count no more: status 3 now calls leaveSoon once, and
  // toSettlement follows after a while.
  module.onQueryStatus(2);
  const leaves = vi.spyOn(module.event, 'leaveSoon');
  module.onQueryStatus(3);
  expect(leaves).toHaveBeenCalledOnce();
  await play.until(() => asked.mock.calls.length);
  // It may come when he has left.
  stand(1);
  // Results of earlier cases are still in the list and would spoil the comparison.
  opened.length = 0;
  module.onSettlement({ rank: 3, earned: 20 });
  expect(opened.map(({ rewards }) => rewards[0])).toEqual([{ item: 4, num: 20 }]);
});

test('while the guilds gather nobody strikes the sleeping boss by himself', () => {
  // Status 1 on the boss map holds the automatic fight and status 2 frees it. Leaving the map
  // during status 1 frees it too, hence true, false, false.
  const holds = [1, 2].map((status) => {
    stand(MapIdConst.ZHANMENGBOSS_MAP);
    module.onQueryStatus(status);
    return Logics.driverLogic.isHeld('fight');
  });
  module.onQueryStatus(1);
  stand(1);
  expect([...holds, Logics.driverLogic.isHeld('fight')]).toEqual([true, false, false]);
});

test('days after, nobody reads that the boss has fallen today', () => {
  module.onQueryStatus(3);
  const window = vi.spyOn(module.event, 'window', 'get');
  // Status stays 3 while the window is moved: day 0 reads that the boss has fallen, day 1 that
  // there is no fight today.
  const reads = (day: number): string | undefined => {
    const from = Common.timMgr.getTargetTime(day);
    window.mockReturnValue([from, from + 1]);
    module.event.enter();
    return tips();
  };
  expect([reads(0), reads(1)]).toEqual(['BOSS hôm nay đã bị hạ, hẹn lần sau', 'Hôm nay không có trận BOSS Chiến Minh']);
});

test('places behind the last band bring nothing', () => {
  // Places 1, 3 and 50 find the rows 101, 102 and 104, while 0 and 51 lie outside the bands and
  // find none.
  expect([0, 1, 3, 50, 51].map((rank) => getRankJson(rank)?.id)).toEqual([undefined, 101, 102, 104, undefined]);
});

test('who has earned no silver reads of none', () => {
  const finish = vi.spyOn(module.event, 'finish').mockReturnValue();
  module.onSettlement({ earned: 0, rank: 1 } as never);
  // The second argument of finish is the list of rewards. With 0 earned it equals the prizes of
  // the place, without an entry of item 4.
  expect(finish.mock.lastCall![1]).toEqual(prizeOfRank(1));
  finish.mockRestore();
});

const HOUR_MS = 3_600_000;
test.each([
  { name: 'it has ended today', from: -HOUR_MS, told: T.bossDie },
  { name: 'it is still to come, and the last one is over', from: HOUR_MS, told: T.notOpen },
  { name: 'it comes on another day', from: 48 * HOUR_MS, told: T.clickGoError },
])('whoever comes too late or too early reads which: $name', ({ from, told }) => {
  // Each window lasts half an hour. One hour back gives a window that closed 30 minutes ago, one
  // hour ahead one that has yet to begin, and 48 hours ahead one on another day. The status is 3
  // in each case, so only the window decides the text.
  const begins = Common.timMgr.serverTime + from;
  vi.spyOn(module.event, 'window', 'get').mockReturnValue([begins, begins + HOUR_MS / 2]);
  module.event.setState(3);
  expect(module.event.closed).toBe(told);
});
