/*
 * Checks the temples and their dragons, partly through pure functions of the server's age and
 * partly by fighting on a test server. The client's map is not moved by the play: tests set mapId
 * by hand and then call onMapChanged. Chances, pearls and level are set by cheats, and each step
 * waits until the client has heard of it. Spies on shared objects are restored at the end of the
 * tests that set them, as later tests use the same ones.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import type { BossTime } from '#game/net/BossRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { isBossSort } from '#game/story/MonsterSort';
import * as dragons from '#modules/yuanshendragon/index';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { spiritDragons, spiritTemples } from '#sandbox/wilderness';
import * as feature from './index';
import { DRAGON_ITEM, DRAGON_SORT, dragonPieces, nextTypeDay, TEMPLE_SORT, temples, templesOn, typeOn } from '#game/boss/temples';

countsBy('genshintemple');

const { module } = feature;
const HOUR = 3_600_000;
const [temple] = spiritTemples;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  await play.until(() => Game.player.level === 300);
  // Flying is allowed and the player stands on 1103, a map outside the temples' range, so no
  // travel rule gets in the way.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  // Too weak for each of them alone.
  vi.spyOn(Logics.fightBossLogic, 'reach').mockReturnValue(2);
  play.open(feature);
  play.open(dragons);
  // The number is undefined until the server has told it, so 6 also proves that the first answer
  // is in.
  await play.until(() => module.fightnum === 6);
});
afterAll(() => play.stop());

// On day 4 the type is still 1, with a fourth temple added, and type 2 is due on day 20. On day 21
// type 2 counts alone, and 0 says that no further type follows.
test.each([
  { day: 1, type: 1, levels: [1, 2, 3], next: 20 },
  { day: 4, type: 1, levels: [1, 2, 3, 4], next: 20 },
  { day: 21, type: 2, levels: [5, 6], next: 0 },
])('on day $day the last type that has opened counts, and the next temple stands there locked', ({ day, type, levels, next }) => {
  expect([typeOn(day), templesOn(day).map(({ templelev }) => templelev), nextTypeDay(day)]).toEqual([type, levels, next]);
});

test('a temple that opens a second time is open until then', () => {
  // Two rows describe the same temple, opening on days 1 and 5. On day 4 the first counts; from
  // day 5 the second replaces it, so the temple is never listed twice.
  const row = { id: 1, type: 1, stage: 1, templelev: 1, mapid: temple.map, openserverday: 1, maxequiplev: 2 };
  vi.spyOn(temples, 'rows').mockReturnValue([row, { ...row, id: 2, openserverday: 5 }]);
  expect([4, 5].map((day) => templesOn(day).map(({ id }) => id))).toEqual([[1], [2]]);
  vi.mocked(temples.rows).mockRestore();
});

test('small map and list of foes know its bosses as bosses', () => {
  expect(isBossSort(TEMPLE_SORT)).toBe(true);
});

test('the pieces of a dragon follow the age of the server and his place among the ten', () => {
  // Every item id now seems to exist, so the result depends only on the three arguments.
  vi.spyOn(itemTypes, 'row').mockReturnValue({} as never);
  expect([dragonPieces(1, 1, 5), dragonPieces(10, 2, 30)[0], dragonPieces(10, 1, 160)]).toEqual([
    ['152202001*1', '152302001*1', '152402001*1'],
    '153205034*1',
    [],
  ]);
  vi.mocked(itemTypes.row).mockRestore();
});

// The test follows leavesAtMs, the moment at which the player is taken out; 0 means that no
// countdown runs.
test('a temple that is not open refuses; after the last chance ten seconds remain, unless one grows back', async () => {
  const { host: { world }, there } = play;
  const told = vi.spyOn(there, 'tip');
  // This goes straight to the commander, past the module's own checks, so that the refusal is the
  // server's and arrives as a tip.
  Game.commander.fightboss.toFight(spiritTemples[3].bosses[0].id);
  await play.until(() => told.mock.calls.length);
  play.cheat('temples 1');
  await play.until(() => module.fightnum === 1);
  module.toFight(temple.bosses[0].id);
  await play.until(() => there.room?.id === temple.map);
  Object.assign(Logics.mapLogic, { mapId: temple.map });
  module.onMapChanged();
  // Entering with a chance in hand must not start the countdown.
  expect(module.leavesAtMs).toBe(0);
  // The kill uses up the only chance, which starts the countdown. Getting one back stops it, and
  // losing that one starts it again.
  there.room!.monsters.find(({ table }) => table.id === temple.bosses[0].id)!.hurt(1e9, there);
  await play.until(() => module.leavesAtMs > 0);
  play.cheat('temples 1');
  await play.until(() => module.leavesAtMs === 0);
  play.cheat('temples 0');
  await play.until(() => module.leavesAtMs > 0);
  // 11 seconds go just past the 10 that the module grants before leaving.
  world.skip(11_000);
  await play.until(() => there.room?.id !== temple.map);
  Object.assign(Logics.mapLogic, { mapId: 1103 });
  module.onMapChanged();
  // After an hour the server has let one chance grow back, and the module learns of it without any
  // action by the player.
  world.skip(HOUR);
  await play.until(() => module.fightnum === 1);
});

// Both numbers of the line rise from 6 to 7: the privilege raises the limit and also fills the new
// place.
test('a privilege makes room for one more chance and brings it', async () => {
  play.cheat('temples 6');
  await play.until(() => module.line === 'Còn 6/6 lượt');
  play.cheat('privilege 3021');
  await play.until(() => module.line === 'Còn 7/7 lượt');
  // The privileges come as bits. Here only the second of the three is set, so the lowest bits read
  // 010.
  expect(Logics.commonLogic.opBossPrivilege).toEqual([false, true, false]);
  // 9 is more than the limit allows, so the number stays at 7. Nothing changes that could be
  // waited for, hence the wait for the answer.
  play.cheat('temples 9');
  await play.answered();
  expect(module.fightnum).toBe(7);
});

test('who waits for a chance reads all the same that other temples open soon', () => {
  const { timMgr } = Common;
  // The clock stands on day 18 and the next type opens on day 20. The module asks for the time of
  // 20 - 1 = 19 days, which the mock puts (19 - 17) = 2 days ahead, within the 3 days in which it
  // is told.
  const clock = [
    vi.spyOn(timMgr, 'openServerDay', 'get').mockReturnValue(18),
    vi.spyOn(timMgr, 'getCurToServerTime').mockImplementation((days) => timMgr.serverTime + (days - 17) * 24 * HOUR),
  ];
  const until = module.nextChanceTime;
  const lines = [HOUR, 0].map((wait) => {
    // A wait of 0 stays 0, meaning no chance is due, instead of becoming the current time.
    module.nextChanceTime = wait && timMgr.serverTime + wait;
    // Only the words before the duration are compared, as the duration itself depends on the
    // clock.
    return module.form.state!().split(' · ').map((line) => line.split(' sau ')[0]);
  });
  module.nextChanceTime = until;
  for (const spy of clock) spy.mockRestore();
  expect(lines).toEqual([['Thêm lượt', 'Điện mới'], ['Điện mới']]);
});

test('the button leads to the opening activity that runs, and is there no longer than it', () => {
  const { aside } = module.form;
  const opened = vi.spyOn(DialogUtils, 'show').mockReturnValue(null);
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  let running = 0;
  const times = vi
    .spyOn(Logics.funnyActLogic, 'getTime')
    .mockImplementation((_fun, activity) => ({ startTime: 0, endTime: activity === running ? Infinity : 0 }));
  expect(aside!.shown!()).toBe(false);
  // The loop assigns the outer variable that the mocked getTime reads, so at each press exactly
  // one activity is running.
  for (running of [413, 399]) aside!.press();
  expect(opened.mock.calls).toEqual([[GameFunNumber.OPSTARTACT2], [GameFunNumber.OPSTARTACT]]);
  times.mockRestore();
  vi.mocked(Logics.distributeLogic.isFunctionOpen).mockRestore();
});

test('just enough pearls are enough for the fourth dragon, and are taken when he falls', async () => {
  const { there } = play;
  const fourth = spiritDragons[3];
  const { module: family } = dragons;
  play.cheat(`give ${DRAGON_ITEM} 3`);
  await play.until(() => Logics.itemLogic.getItemByType(DRAGON_ITEM));
  // With 3 pearls the refusal names the missing item; the fourth pearl makes it undefined, which
  // means that the fight is allowed.
  expect(family.refusal(family.getBossInfo(fourth.id))).toMatchObject({ item: DRAGON_ITEM });
  play.cheat(`give ${DRAGON_ITEM} 1`);
  await play.until(() => family.refusal(family.getBossInfo(fourth.id)) === undefined);
  await play.until(() => family.living().some(({ id }) => id === fourth.id));
  family.toFight(fourth.id);
  await play.until(() => there.room?.id === fourth.map);
  // Entering costs nothing: all 4 pearls are still in the bag, and they go only when the dragon
  // falls.
  expect(there.bag.count(DRAGON_ITEM)).toBe(4);
  // Who has come to him goes for him.
  const autoRunToMpos = vi.fn();
  Object.assign(Logics.mapLogic, { mapId: fourth.map, autoRunToMpos });
  family.onMapChanged({ mapId: fourth.map, pMapId: fourth.map });
  await play.until(() => autoRunToMpos.mock.calls.length);
  Object.assign(Logics.mapLogic, { mapId: 1103 });
  family.onMapChanged();
  play.cheat('slay');
  expect(there.bag.count(DRAGON_ITEM)).toBe(0);
  await play.until(() => family.killerOf(family.getBossInfo(fourth.id)!) === there.name);
  // Whoever comes later learns it, too.
  const told = vi.fn();
  Common.evtMgr.listen(FightBossNotify.MONSTERINFO, null, told);
  Game.commander.fightboss.getMonsterInfoByType(DRAGON_SORT);
  await play.until(() => told.mock.calls.flat(2).some((one: BossTime) => one.monsterId === fourth.id && one.killerName === there.name));
  // The price is paid again, so what still refuses is the dragon's absence, told as a text instead
  // of an item.
  play.cheat(`give ${DRAGON_ITEM} 4`);
  await play.until(() => family.refusal(family.getBossInfo(fourth.id)) === 'Rồng chưa trở lại');
});
