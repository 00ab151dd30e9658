/*
 * Sends lists of winners through Common.evtMgr and reads back what winners() keeps for a type.
 * Parts gather until one arrives with isFinish; the whole then replaces the stored list, newest
 * first. testGame() has to run before the first message of a test.
 */
import { expect, test } from 'vitest';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { LuckyListAction } from '#game/net/LuckyListAction';
import { WorldEvent } from '#game/WorldEvent';
import { winners } from './winners';

const tell = (type: number, names: readonly string[], isFinish = true): void =>
  void Common.evtMgr.dispatch(ModuleEvent.msgLuckyListAction, { type, isFinish, infos: names.map((name) => ({ name })) } as unknown as LuckyListAction);

test('half a list that a lost line has left does not get into the next one', () => {
  testGame();
  const { goodluckyType: type } = Logics.xunBaoLogic;
  tell(type, ['Mai', 'Lan'], false);
  // Logging in again drops the gathered part; otherwise four names would come out.
  Logics.xunBaoLogic.execute(WorldEvent.loginOk, []);
  tell(type, ['Mai'], false);
  tell(type, ['Lan']);
  expect(winners(type)).toEqual([{ name: 'Lan' }, { name: 'Mai' }]);
});

test('the hunt of the tree finds its winners under the number of any event that it comes with', () => {
  testGame();
  tell(125, ['Mai']);
  // 129 is filed under 125, so Lan replaces Mai.
  tell(129, ['Lan']);
  expect(winners(125)).toEqual([{ name: 'Lan' }]);
});

test('an empty list leaves the one before in most hunts, but not in the overlord\'s', () => {
  testGame();
  for (const names of [['Lan'], []]) for (const type of [109, 111, 131, 136]) tell(type, names);
  const lan = [{ name: 'Lan' }];
  // 109 lies outside the ranges of staysIfEmpty, so its empty list is stored.
  expect([109, 111, 131, 136].map(winners)).toEqual([[], lan, lan, lan]);
});
