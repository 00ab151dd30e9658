/*
 * Plays the assistant against a running test game: cheats change what was bought, and the tests
 * read what became of the module, the shared logics and the player's room. They run in order on
 * one play, so purchases and choices carry over; the level 4 reached in the second test is what
 * later ones count on. The map and the effects are replaced by fixed answers, so a test sets mapId
 * by hand once the room has changed.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { setLogic } from '#game/net/testClient';
import { bell, sand } from '#sandbox/tables/itemtype.helper';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { HelperStringTable } from './HelperStringTable';
import { HelperTravel } from './HelperTravel';
import * as feature from './index';

const { module } = feature;
const CITY = 1103;
/**
 * KERUN counts the families from 0, while the module's entries count from 1; hence choose(KERUN +
 * 1) further down.
 */
const [FOX, ISLE, KERUN] = [20_021, 42_701, 4];
const TURTLE = { id: 2_001_331_002, map: 31_002 };
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 210');
  await play.until(() => Game.player.level === 210);
  // These answers let both ways of leaving through: setOut needs isDuplicate to be false, the
  // regular check needs isHelperMap to be true, and a flight needs isCanFly.
  Object.assign(Logics.mapLogic, {
    mapId: CITY,
    isCanFly: () => true,
    flyRefusal() {},
    isDuplicate: () => false,
    isHelperMap: () => true,
    requestTransfer() {},
  });
  setLogic('effectLogic', { autoHelp() {}, autoRun() {}, autoFight() {} });
  vi.spyOn(Logics.autoFightLogic, 'star').mockReturnValue();
  play.open(feature);
  await play.until(() => Logics.commonLogic.helperInitState);
});
afterAll(() => play.stop());

const chosen = (): number[] => module.entries.filter((entry) => module.isOn(entry));

test('who comes from making gear finds his entry marked', () => {
  Common.evtMgr.dispatch(ModuleEvent.sethelperselect, 3);
  // Entries 12 and 13 have names that begin so; the - 1 turns an entry's number into its place in
  // the list.
  expect(HelperStringTable.BOSSSTRINGS[module.preSelectIndex - 1]).toMatch(/^Tự ghép/);
});

test('each level switches on what it opens, and the player chooses among it', async () => {
  expect([chosen(), module.choose(1, true)]).toEqual([[], 'Trợ Thủ chưa kích hoạt hoặc đã hết hạn']);
  play.cheat('helper 1');
  await play.until(() => module.buyTimes === 1);
  expect(chosen()).toEqual([1, 2, 3, 9, 12, 13]);
  module.choose(1, false);
  // Three more levels at once, from 1 to 4, switch on entry 10, which level 4 opens, but not 4, 5
  // and 6 of the levels passed over. Entry 1 stays off as the player left it.
  play.cheat('helper 1 3');
  await play.until(() => module.buyTimes === 4);
  expect([chosen(), module.choose(8, true), Logics.commonLogic.isExpireHelper]).toEqual([[2, 3, 9, 10, 12, 13], 'Cần Trợ Thủ cấp 7', false]);
});

test('it leaves for the boss of the open maps that suits the player, and for a chosen family as soon as one of it wakes', async () => {
  const { autoFightLogic, commonLogic } = Logics;
  commonLogic.wildBossRecommend = TURTLE;
  autoFightLogic.onKeyboardA();
  await play.until(() => play.there.room?.id === TURTLE.map);
  // The new mapId also lifts the pause of 10 seconds between two flights, which holds while the
  // map is the same.
  Object.assign(Logics.mapLogic, { mapId: TURTLE.map });
  commonLogic.helperBossArr = { [KERUN]: [FOX] };
  module.choose(KERUN + 1, true);
  await play.until(() => play.there.room?.id === ISLE);
  play.host.world.bring(play.there, play.host.world.room(CITY));
  // Somebody who goes his own way is not called back.
  autoFightLogic.onKeyboardA();
  Object.assign(Logics.mapLogic, { mapId: CITY });
  // Longer than the 2000 ms between two checks, so at least one has passed without a flight.
  await new Promise((done) => { setTimeout(done, 2500); });
  expect(play.there.room?.id).toBe(CITY);
});

test('on the map of a boss it fights whoever is near, and goes to him while he lives', () => {
  const { autoFightLogic, fightBossLogic, mapLogic } = Logics;
  const told: string[] = [];
  const spies = [
    vi.spyOn(fightBossLogic, 'isAlive').mockImplementation(() => isAlive),
    vi.spyOn(fightBossLogic, 'wildBoss_SameLayerFly').mockImplementation((boss) => void told.push(`to ${boss}`)),
    vi.spyOn(autoFightLogic, 'stop').mockImplementation(() => void told.push('rests')),
  ];
  vi.mocked(autoFightLogic.star).mockImplementation(() => void told.push('fights'));
  const fighting = vi.spyOn(autoFightLogic, 'autoFighting', 'get');
  let isAlive = false;
  Object.assign(mapLogic, { mapId: TURTLE.map });
  // Not fighting yet, he starts; fighting while the boss is dead, he goes on as before; fighting
  // while the boss lives, he rests and then flies to him.
  for (const [autoFighting, lives] of [[false, true], [true, false], [true, true]]) {
    isAlive = lives;
    fighting.mockReturnValue(autoFighting);
    // A new object for each round, since one that has just flown refuses another flight from the
    // same map for 10 seconds.
    new HelperTravel()._toTravel(KERUN, TURTLE.id);
    told.push('-');
  }
  expect(told).toEqual(['fights', '-', '-', 'rests', `to ${TURTLE.id}`, '-']);
  for (const spy of [...spies, fighting]) spy.mockRestore();
  // mockRestore would bring back the real start of fighting, so this mock is emptied instead.
  vi.mocked(autoFightLogic.star).mockReturnValue();
  Object.assign(mapLogic, { mapId: CITY });
});

test('when its time is over it stops, and what its level offers waits for the renewal', async () => {
  const { autoFightLogic, commonLogic } = Logics;
  autoFightLogic.onKeyboardA();
  expect(commonLogic.helperRuning).toBe(true);
  play.cheat('helper 0');
  await play.until(() => commonLogic.isExpireHelper);
  // Once expired, all entries up to level 4 count as chosen, also 1, which the player had switched
  // off, and 4 and 6, which had not been on.
  expect([commonLogic.helperRuning, chosen()]).toEqual([false, [1, 2, 3, 4, 5, 6, 9, 10, 12, 13]]);
  autoFightLogic.onKeyboardA();
  expect(commonLogic.helperRuning).toBe(false);
});

test('a renewal switches on all that was bought before, also beyond the last level', () => {
  const { hookSet } = Logics.hookLogic;
  // The end is written as the digits of a date and time: 2099 gives 20_990_101_000_000, the first
  // day of that year at midnight.
  const told = (level: number, year: number): void =>
    void Common.evtMgr.dispatch(ModuleEvent.smallhelperinfo, {
      param2: level,
      param3: year * 1e10 + 101_000_000,
      param4: 0,
      param5: 0,
      param6: 0,
    } as ActionAnswer);
  const { buyTimes, endDate } = module;
  told(7, 2001);
  // As a login leaves them that finds it expired.
  hookSet.helper.fill(0);
  Object.assign(hookSet, { autoComposeEquipC: 0, autoComposeEquipS: 0 });
  told(8, 2099);
  expect(chosen()).toEqual(module.entries);
  // The seventh level is the last.
  expect([6, 7].map((level) => (told(level, 2099), module.nextLevel))).toEqual([7, 0]);
  // It switches on what it opens, as each one does.
  told(6, 2099);
  hookSet.helper.fill(0);
  Object.assign(hookSet, { autoComposeEquipC: 0, autoComposeEquipS: 0 });
  // The sixth level is still in force here, so the step to the seventh adds that level's entries
  // alone, unlike the return from an expired state above.
  told(7, 2099);
  expect(chosen()).toEqual(module.entries.filter((entry) => module.levelOf(entry) === 7));
  // The next test counts on four purchases, so what the made-up messages changed is put back.
  Object.assign(module, { buyTimes, endDate });
});

test('the bell that it brings along keeps it for another day, and its sand turns to silver', async () => {
  const { there } = play;
  const silver = (): number => there.bag.count(ItemResource.SPECIAL_EMONEY2);
  there.bag.award([bell, 1], [sand.item, 20]);
  const before = silver();
  for (const type of [bell, sand.item]) Game.commander.msgAction.batchUse(there.bag.items.find((item) => item.type === type)!.id, type, 20);
  await play.until(() => !Logics.commonLogic.isExpireHelper && silver() > before);
  // Twenty of the sand bring 1000, so 50 for one, and the bell does not count as a purchase.
  expect([module.buyTimes, silver() - before]).toEqual([4, 1000]);
});
