import { expect, test } from 'vitest';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { LuckyListAction } from '#game/net/LuckyListAction';
import { winners } from './winners';

test('half a list that a lost line has left does not get into the next one', () => {
  testGame();
  const { goodluckyType: type } = Logics.xunBaoLogic;
  const tell = (names: readonly string[], isFinish: boolean): void => void Common.evtMgr.dispatch(ModuleEvent.msgLuckyListAction, { type, isFinish, infos: names.map((name) => ({ name })) } as unknown as LuckyListAction);
  tell(['Mai', 'Lan'], false);
  Logics.xunBaoLogic.loginOk();
  tell(['Mai'], false);
  tell(['Lan'], true);
  expect(winners(type)).toEqual([{ name: 'Lan' }, { name: 'Mai' }]);
});
