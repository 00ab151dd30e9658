/*
 * Checks how wheel answers become stops, prize windows and further requests, with the logics, the
 * commander and the award window replaced by mocks. Messages go in through `onBeastKing`, or calls
 * through `TurnplateLogic` and `takePrize`, and the arguments that reach the mocks are compared in
 * order.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import * as screens from '#game/module/screens';
import { onBeastKing, TurnplateLogic } from './TurnplateLogic';
import { isFreeSpin, takePrize, WheelContent, type WheelRecord } from './wheels';

// Two colours, so that a stop chosen by colour differs between the items. `void` drops the result,
// since vitest would run a returned function as cleanup.
beforeEach(() => void testGame({ itemtype: { 7: { id: 7, name: 'Ngọc', color: 2 }, 8: { id: 8, name: 'Châu', color: 5 } } }));

test('the beast king\'s wheels stop at the prize, or by its colour where it does not lie there', () => {
  const turned = vi.fn();
  const running = vi.fn((): unknown[] => []);
  Object.assign(Logics, { funnyActLogic: { running } });
  Common.evtMgr.listen(ModuleEvent.beastKingturn, null, turned);
  // No activity runs yet, so colour decides: on wheel 3 item 8 stops at 3 and item 7 at 1.
  for (const [param2, param3] of [[1, 8], [3, 8], [3, 7], [2, 0]]) onBeastKing({ param1: 1, param2, param3 });
  // The second row belongs to wheel 2, where item 8 lies second: hence the last stop, 2.
  running.mockReturnValue([{ contenttype: WheelContent.beastKing, rewards: () => [{}, { itemsStr: '7*1,8*1' }] }]);
  onBeastKing({ param1: 1, param2: 2, param3: 8 });
  expect(turned.mock.calls).toEqual([[1, 5], [3, 3], [3, 1], [2, 1], [2, 2]]);
});

test('the beast king\'s prize is told once, whether or not the answer names it again', () => {
  const opened = vi.spyOn(screens, 'openShared').mockReturnValue();
  const take = (item: number): void => onBeastKing({ param1: 2, param2: 0, param3: item });
  // Each round turns once and answers twice; the second answer must open no further window, even
  // where the first named item 0.
  for (const named of [0, 8]) {
    onBeastKing({ param1: 1, param2: 1, param3: 8 });
    for (const item of [named, 0]) take(item);
  }
  expect(opened.mock.calls).toEqual([['CommonAwardDialog', ['8-1']], ['CommonAwardDialog', ['8-1']]]);
});

test('wheel requests name their kind, and the usual action unless another is given', () => {
  const send = vi.fn();
  Object.assign(Game.commander, { msgAction: { sendTurnplate: send } });
  const logic = new TurnplateLogic();
  logic.toAwardNumPrize(12, 3);
  logic.toRotaTable(12, 5000);
  expect(send.mock.calls).toEqual([[12, 4, 3, 3911], [12, 2, 0, 5000]]);
});

test('after the last prize a wheel asks which spin comes next', () => {
  const ask = vi.fn();
  Object.assign(Game.commander, { msgAction: { toQueryCommonActInfo: ask } });
  const record = { actionid: 5, id: 445, won: [{}, {}] } as unknown as WheelRecord;
  // Two prizes wait: the second call sends 3 and then 1, the third finds none and sends nothing.
  for (let i = 0; i < 3; i++) takePrize(record);
  expect(ask.mock.calls.map(([, , kind]) => kind)).toEqual([3, 3, 1]);
});

test('only the first spin of a wheel that begins free costs nothing', () => {
  // 445 has no face of its own and falls outside the free start.
  expect([[264, 0], [264, 1], [445, 0]].map(([activity, spins]) => isFreeSpin(activity, spins))).toEqual([true, false, false]);
});
