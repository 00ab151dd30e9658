/*
 * Plays the boss through in a running test play: he is called up, entered, hurt and killed, while
 * the module's state, the reminder and the result window are checked. The tests share one play,
 * one module and the opened list, so their order matters. The second moves time on and leaves the
 * map before calling him again, and the last sends a damage notice straight through the event
 * manager.
 */
import { afterAll, beforeAll, expect, type MockInstance, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { EventResult } from '#game/eventmap/EventMap';
import { Logics } from '#game/Logics';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { heard } from '#game/data/testGame';
import { openBoss } from '#sandbox/tables/monstertype.openbao';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { OpenbaoEname } from './OpenbaoModule';

const { module } = feature;
let play: TestPlay;
let reminded: MockInstance;
const opened: EventResult[] = [];

beforeAll(async () => {
  play = await startPlay();
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {} });
  // No result window is opened; its data lands in opened, where the tests read rewards and text.
  Common.dlgMgr.openByName = ((_feature: string, _name: string, data: EventResult) => void opened.push(data)) as never;
  reminded = vi.spyOn(Logics.notifyLogic, 'showRemind').mockReturnValue(undefined);
  play.open(feature);
});
afterAll(() => play.stop());

/**
 * The map check is replaced before the change is announced, so whatever asks it during
 * onMapChanged gets the new answer.
 */
const come = (isThere: boolean): void => {
  Object.assign(Logics.mapLogic, { isOpenbaoMap: () => isThere });
  module.event.onMapChanged({ mapId: 0, pMapId: 0 });
};

test('he comes, is fought and falls: his page tells by whom, how often and who did most', async () => {
  play.cheat(`phase ${GameFunNumber.OPENBAOBOSS} 2 20`);
  await play.until(() => module.isAlive);
  expect([Logics.funnyActLogic.openbossWarning, reminded.mock.calls.filter(([{ mainID }]) => mainID === GameFunNumber.OPENBAOBOSS).length]).toEqual([true, 1]);
  module.event.enter();
  await play.until(() => play.there.room?.monsters.length);
  come(true);
  const boss = play.there.room!.monsters[0];
  // Half his life leaves him alive, so the rank and the lowered life can both be seen before the
  // player goes out.
  boss.hurt(boss.life / 2, play.there);
  await play.until(() => module.event.mine()?.rank === 1 && module.life?.type === openBoss && module.life.life < module.life.maxLife);
  // Who goes out and comes back finds him as badly hurt as he was.
  module.event.leave();
  await play.until(() => !play.there.room?.copy);
  come(false);
  play.host.world.skip(1000);
  module.event.enter();
  await play.until(() => play.there.room?.copy);
  come(true);
  // toBe compares identity: this is the same monster object, not a new one with equal life.
  expect(play.there.room!.monsters[0]).toBe(boss);
  // It is his hour: the day's hall calls people to him until he falls.
  const actDataArr = [{ config: { functionid: GameFunNumber.OPENBAOBOSS, time: '' }, isOpen: true, window: [1, Infinity] }];
  // The hall's own events are kept here and put back once isDecided has been read on both sides of
  // the kill.
  const { actDataArr: events } = Logics.actHallLogic;
  Object.assign(Logics.actHallLogic, { actDataArr });
  expect(module.event.isDecided).toBe(false);
  boss.hurt(boss.life, play.there);
  await play.until(() => module.times === 1 && opened.length);
  expect(module.event.isDecided).toBe(true);
  Object.assign(Logics.actHallLogic, { actDataArr: events });
  expect([module.slayer, module.isAlive, module.life, Logics.funnyActLogic.openbossWarning, opened[0].rewards[0]]).toEqual([
    'Mai',
    false,
    undefined,
    false,
    { item: 5, num: 100 },
  ]);
  // Emptied so that the name awaited below can only come from the answer to toQueryRanks.
  module.ranks.length = 0;
  // Listening starts before the request, so the update it brings can't be missed.
  const told = heard(OpenbaoEname.updateBossinfo);
  module.proxy.toQueryRanks();
  await play.until(() => told.length && module.ranks[0]?.name === 'Mai');
  expect(module.ranks[0]!.score).toBeGreaterThan(100);
});

test('who fells him with one blow reads his place', async () => {
  play.host.world.skip(60_000);
  come(false);
  play.cheat(`phase ${GameFunNumber.OPENBAOBOSS} 2 20`);
  await play.until(() => module.isAlive);
  module.event.enter();
  await play.until(() => play.there.room?.monsters[0]?.isAlive);
  come(true);
  // Drops the window of the first test; otherwise the wait below would end before this kill is
  // told.
  opened.length = 0;
  const [boss] = play.there.room!.monsters;
  boss.hurt(boss.life, play.there);
  await play.until(() => opened.length);
  // The result text sets the place inside a font tag, so '>1<' matches place 1 but not 10.
  await play.until(() => opened[0].text.includes('>1<'));
  expect(opened[0].rewards[0]).toEqual({ item: 5, num: 100 });
});

test('who has struck another boss stands in no ranking of this one', () => {
  // A copy, because ranks can be changed in place, as the first test does.
  const before = [...module.ranks];
  Common.evtMgr.dispatch(FightBossNotify.DAMAGERANKINFO, 'Lan', 900, 1, 77, openBoss + 1);
  expect(module.ranks).toEqual(before);
});
