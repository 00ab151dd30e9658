/*
 * Plays the mountain-sea regions against a sandbox server, from being refused at the door to being
 * sent out, and checks that client and server agree. One play serves the tests and they build on
 * each other: the guild joined in the first is what lets the player in for the second. The client
 * is read through module and Logics, the server through play.there and play.host. Time passes by
 * skipping the world's clock, after which play.until waits for the effect to arrive.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import type { PassState } from '#game/activity/passLevels';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { WorldEvent } from '#game/WorldEvent';
import { seaRegions } from '#sandbox/continents';
import { bossesOf } from '#sandbox/server/bosses';
import { damageOf } from '#sandbox/server/fighting';
import { guilds } from '#sandbox/server/guilds';
import { dead } from '#sandbox/server/Player';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { isHarmed, REGION_DYE, REGION_SORT } from './regions';
import { ShanHaiLingJieExitDialog } from './ui/index';

const { module } = feature;
const HOUR = 3_600_000;
const [region] = seaRegions;
let play: TestPlay;
let opened: string[];

const first = () => module.getBossInfo(region.bosses[0].id)!;
/**
 * Goes forward, never back: from 12:00 to 1:00 it skips (1 - 12 + 24) % 24 = 13 hours, and to the
 * present hour exactly, none.
 */
const clock = (hour: number): void => {
  const { world } = play.host;
  world.skip((hour * HOUR - world.dayTimeMs + 24 * HOUR) % (24 * HOUR));
};
/**
 * Puts the client on a map by hand, and then has the module react as to a change of map. The id
 * must be set first, since the module may read it from mapLogic.
 */
function arrive(mapId: number): void {
  Object.assign(Logics.mapLogic, { mapId });
  module.onMapChanged();
}

beforeAll(async () => {
  play = await startPlay();
  clock(12);
  play.cheat('level 260');
  // No boss fells him soon.
  play.cheat('season 0 30');
  await play.until(() => Game.player.level === 260);
  // The tests begin on 1103, a map outside the regions, with flying allowed and no duplicate
  // entered.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, isDuplicate: () => false, mapId: 1103 });
  opened = [];
  // Names are noted but no window opens, which is why a later test builds the exit dialog itself.
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void opened.push(name)) as never;
  // Too weak for each of them alone.
  vi.spyOn(Logics.fightBossLogic, 'reach').mockReturnValue(2);
  play.open(feature);
  await play.until(() => Logics.commonLogic.shanhailingjieLeftTimes === 10);
});
afterAll(() => play.stop());

test('only members of a guild are let in, and nobody at night', async () => {
  const told = vi.spyOn(play.there, 'tip');
  // Gives the client's own refusal beside the tip of the server, so that one comparison shows
  // whether both judge alike.
  const refused = async (): Promise<unknown> => {
    told.mockClear();
    // Asks through the commander instead of module.toEnter, so that the request goes out although
    // the client would refuse it.
    Game.commander.shanHaiLingJie.toEnter(first().id);
    await play.until(() => told.mock.calls.length);
    return [module.refusal(first()), told.mock.calls[0][0]];
  };
  expect(await refused()).toEqual(['Hãy gia nhập Tiên Minh trước', 'Hãy gia nhập Tiên Minh trước']);
  // Each side has its own knowledge of guilds: the member is added on the server here, and the
  // client's guild is set in the next step.
  guilds(play.host.world).all[0].members.push({ id: play.there.id, post: 0, joinedMs: 0, leftMs: 0, con: 0 });
  Logics.commonLogic.myxianmengInfo = { id: 1, name: 'Mây' };
  // The edges of the rest are tested: at 1 neither hour >= 8 nor hour < 1 holds, so the regions
  // are closed; at 8 the first holds again.
  clock(1);
  await play.until(() => !module.isInKuaFuTime());
  expect(await refused()).toEqual(['Sơn Hải nghỉ từ 1:00 đến 8:00', 'Sơn Hải nghỉ từ 1:00 đến 8:00']);
  clock(8);
  await play.until(() => module.refusal(first()) === undefined);
});

test('who uses up his tenth try has time to pick things up, then reads that he must go, and goes', async () => {
  const { host: { world } } = play;
  // Nine of the ten tries are used, so a single kill brings leftTimes from 1 to 0.
  play.cheat('regions 9');
  await play.until(() => module.leftTimes === 1);
  module.toEnter(first());
  await play.until(() => play.there.room?.id === region.map);
  arrive(region.map);
  expect(module.livingIn(first())).toBe(region.bosses.length);
  const boss = play.there.room!.monsters.find(({ table }) => table.id === first().id)!;
  boss.hurt(1e9, play.there);
  await play.until(() => module.leftTimes === 0 && module.livingIn(first()) === region.bosses.length - 1);
  // The departure is set 25 seconds ahead, and the exit dialog must not have been opened yet. Once
  // 11 of them have passed it must be.
  expect([Math.round((module.leavesAtMs - Common.timMgr.serverTime) / 1000), opened]).toEqual([25, []]);
  world.skip(11_000);
  await play.until(() => opened.includes('ShanHaiLingJieExitDialog'));
  // With toLeave silenced the player stays in the region, so closing the dialog can be tried
  // repeatedly and its calls counted.
  const leave = vi.spyOn(module, 'toLeave').mockReturnValue();
  const closeEarly = (): number => {
    stage.addChild(new ShanHaiLingJieExitDialog()).destroy();
    return leave.mock.calls.length;
  };
  // Has to be taken before the map changes. The count is cumulative, so 1 and then 1 again means
  // that the second closing asked for nothing.
  const calls = closeEarly();
  // On another map nobody is sent away.
  Object.assign(Logics.mapLogic, { mapId: 1103 });
  expect([calls, closeEarly()]).toEqual([1, 1]);
  Object.assign(Logics.mapLogic, { mapId: region.map });
  // The real toLeave is needed again, because the end of the countdown must now move the player
  // out.
  leave.mockRestore();
  // With the 11 seconds from before this makes 26, just past the 25 allowed.
  world.skip(15_000);
  await play.until(() => play.there.room?.id !== region.map);
  arrive(1103);
  // Whoever is out is not asked to leave again.
  expect(module.leavesAtMs).toBe(0);
  expect(module.refusal(first())).toBe('Hôm nay đã hết lượt vào Sơn Hải');
});

test('when the bosses of the shared servers come back, so do those of the regions', () => {
  // With this return time the boss counts as fallen. The notice that follows must revive it
  // without a new time being sent for it.
  Common.evtMgr.dispatch(ModuleEvent.setBossRefreshTime, first().id, 20_990_101_000_000);
  const wasAlive = module.isAlive(first());
  Common.evtMgr.dispatch(FightBossNotify.CROSSBOSSREFRESH);
  expect([wasAlive, module.isAlive(first())]).toEqual([false, true]);
});

test('a boss without a reminder silences no other', async () => {
  const shown = vi.spyOn(Logics.notifyLogic, 'showRemind').mockReturnValue(undefined);
  play.cheat('regions 0');
  await play.until(() => module.leftTimes === 10);
  shown.mockClear();
  const [best] = module.living();
  // Takes the reminder from the boss that stands first among the living, so the one after it has
  // to be announced instead.
  Object.assign(best, { param1: 0 });
  module.dataChanged();
  await play.until(() => shown.mock.calls.length);
  expect(shown.mock.calls[0][0].params).toBe(module.living()[1].id);
  Logics.execute(WorldEvent.midNight);
});

test('what a region advises keeps nobody out, but nothing leads there without it', () => {
  const row = first();
  const isLedTo = (): boolean => module.candidates().includes(row);
  const before = isLedTo();
  Object.assign(row, { unlockid2: 1 });
  vi.spyOn(Logics.commonLogic, 'isCompeletVL').mockReturnValue(false);
  // An unmet unlockid2 takes the row out of the candidates, while refusal still gives undefined
  // and so lets the player enter.
  expect([before, isLedTo(), module.refusal(row)]).toEqual([true, false, undefined]);
  vi.mocked(Logics.commonLogic.isCompeletVL).mockRestore();
  // The row was changed in place and is used by later tests, so the condition is taken off again.
  Object.assign(row, { unlockid2: 0 });
});

test('whoever has not the shape of a region loses half as much again by each blow there, and falls to the last', () => {
  const { there } = play;
  const boss = play.host.world.room(region.map).monsters.find(({ table }) => table.id === region.bosses[1].id)!;
  const lost = (): number => {
    // Life is filled up before the blow so that the difference is this blow alone: 1500 of a blow
    // of 1000 without the shape, 1000 with shape 12.
    there.setLife(there.strength.life);
    there.hurt(1000, boss);
    return there.strength.life - there.life;
  };
  const bare = lost();
  there.setLife(1000);
  there.hurt(1000, boss);
  const hasFallen = !there.isAlive;
  there.setStatus(dead);
  // Better gear of elsewhere would not have helped him.
  expect((there.saved.features.email as { mails: { content: string }[] }).mails.at(-1)!.content).toContain('trang bị Sơn Hải');
  there.memory('mountainsea', () => ({ shape: 0 })).shape = 12;
  expect([bare, hasFallen, lost()]).toEqual([1500, true, 1000]);
});

test('passes of the season give in the regions what they promise', () => {
  const { there, host: { world } } = play;
  const room = world.room(region.map);
  const greatest = bossesOf(world).on(region.map).at(-1)!;
  world.bring(there, room);
  const drop = vi.spyOn(room, 'drop');
  // Fixes chance, so that the win without passes and the win with them differ by the passes alone.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const won = (): [dyes: number, lost: number] => {
    drop.mockClear();
    bossesOf(world).rulesOf(REGION_SORT)!.won!(there, greatest);
    // Adds up the dyes dropped, where a drop without a number counts as one, and sets beside them
    // the damage between the room's first monster and the player.
    return [drop.mock.calls.reduce((sum, [, item, num = 1]) => sum + (item === REGION_DYE ? num : 0), 0), damageOf(room.monsters[0], there)];
  };
  const [none, whole] = won();
  const { passes } = there.saved.features.season as { passes: Record<number, PassState> };
  // The passes are written straight into the saved season, bought and with their first two rewards
  // taken, so the second win is reckoned with them.
  for (const type of [1, 2, 3]) passes[type] = { value: 30, isBought: true, taken: [0, 1] };
  const [more, less] = won();
  vi.mocked(Math.random).mockRestore();
  // Half a dye besides two, and a gift.
  expect([none, more, less < whole]).toEqual([0, 2, true]);
});

test.each([
  { name: 'no shape', shapes: [], harmed: true },
  { name: 'the shape of another region', shapes: [11], harmed: true },
  { name: 'its own', shapes: [12], harmed: false },
  { name: 'any of the greater ones', shapes: [15], harmed: false },
])('the wind of a region and who has $name', ({ shapes, harmed }) => {
  // Having no shapes protects from nothing; 11 is below 15 and not the region's own; 12 matches
  // the region; 15 is enough on any map.
  expect(isHarmed(region.map, shapes)).toBe(harmed);
});

test('the first gift of the second pass lets bosses leave a quarter more, and the page says so', () => {
  const { commonLogic } = Logics;
  const before = commonLogic.shanhaiZhanLingInfos;
  // The lowest bit of the mask stands for the first gift. Mask 1 turns 4 into 4 * 1.25 = 5, while
  // mask 2 holds another gift and leaves 4. Pass 1 is granted throughout, which shows that it has
  // no part in this.
  const marks = [0, 1, 2].map((mask) => {
    commonLogic.shanhaiZhanLingInfos = { 1: { isOpen: true, mask: 1 }, 2: { isOpen: true, mask } };
    return module.form.panel!.mark!({ ...first(), bomb: 4 });
  });
  commonLogic.shanhaiZhanLingInfos = before;
  expect(marks).toEqual(['x4', 'x5', 'x4']);
});

test('who sees a lord of the region fall hears how many tries are left, once for several', async () => {
  const asked = vi.spyOn(Game.commander.shanHaiLingJie, 'query').mockReturnValue();
  const isThere = vi.spyOn(module, 'isStayInMap', 'get').mockReturnValue(true);
  // Three notices come in a row for the same boss, and together they may cause one query at most.
  for (const time of [0, 5000, 5000]) Common.evtMgr.dispatch(ModuleEvent.setBossRefreshTime, first().id, time);
  await play.until(() => asked.mock.calls.length);
  // Leaves a second query the chance to appear before the calls are counted.
  await play.answered();
  expect(asked).toHaveBeenCalledOnce();
  for (const spy of [asked, isThere]) spy.mockRestore();
});
