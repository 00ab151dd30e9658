import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { CauldronAct, JuBaoDingConst as C, privilegeSales, yieldTimes } from './cauldrons';
import { proxy } from './JuBaoDingModule';
import { JuBaoDingStringTable as T } from './JuBaoDingStringTable';
import * as privileges from '#modules/valdprivilege/index';
import * as feature from './index';

const { module } = feature;
const [SILVER, MINUTE_MS] = [4, 60_000];
let play: TestPlay;
const opened: unknown[] = [];

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 30');
  await play.until(() => Game.player.level === 30);
  Common.dlgMgr.openByName = ((_feature: string, name: string, data: unknown) => void (name === 'CommonAwardDialog' && opened.push(data))) as never;
  play.open(privileges);
  play.open(feature);
  await play.until(() => module.awardNumLeft.length);
});
afterAll(() => play.stop());

test('a cauldron is emptied, cools for five minutes, and opens at once for a ticket', async () => {
  const { host: { world } } = play;
  const told = vi.spyOn(play.there, 'tip');
  const silver = play.there.bag.count(SILVER);
  module.toAwardPrize(0);
  await play.until(() => module.awardNumLeft[0] === 9);
  expect([play.there.bag.count(SILVER) - silver, module.refusal(0), module.refusal(1)]).toEqual([300_000, T.tooEarly, T.closed]);
  proxy.toAsk(CauldronAct.take, 1);
  proxy.toAsk(CauldronAct.take, 2);
  await play.answered();
  expect(told).toHaveBeenCalledTimes(2);
  // Who comes back finds it as hot as he left it.
  module.nextAwardTime = [];
  await play.reconnect();
  await play.until(() => module.nextAwardTime.length);
  expect(module.refusal(0)).toBe(T.tooEarly);
  const icon = Logics.mainScreenLogic.getRegisterNotifyData(F.JUBAODING)!;
  expect(icon.bottomtext).toBe('');
  play.cheat(`give ${C.ticket[0]} 2`);
  await play.until(() => module.refusal(0) === undefined && icon.bottomtext === '1 đỉnh đầy');
  for (const left of [1, 0]) {
    module.toAwardPrize(0);
    // Each press counts as soon as the one before was answered.
    await play.answered();
    expect(module.getTicketCountByType(0)).toBe(left);
  }
  expect(module.awardNumLeft[0]).toBe(9);
  world.skip(5 * MINUTE_MS);
  await play.until(() => module.refusal(0) === undefined);
});

test('all of a day at once takes GM level and server day; the prize is shown when it has come', async () => {
  const { there } = play;
  module.toAwardPrizeAll(0);
  await play.answered();
  expect([opened, module.awardNumLeft[0]]).toEqual([[], 9]);
  play.cheat('gm 1');
  play.cheat('serverday 3');
  Logics.execute(WorldEvent.midNight);
  await play.until(() => module.awardNumLeft[0] === 10 && module.checkAwardAllCondition(0));
  const silver = there.bag.count(SILVER);
  module.toAwardPrizeAll(0);
  await play.until(() => module.awardNumLeft[0] === 0);
  expect([there.bag.count(SILVER) - silver, opened]).toEqual([3_000_000, [['4-3000000']]]);
});

test('privileges bring more from the server too, and while a better one is sold it is shown', async () => {
  const { there } = play;
  const sales = Object.values(privilegeSales).map((sale) => sale!);
  expect(module.saleOf(0)).toBeUndefined();
  for (const { activity } of sales) Logics.funnyActLogic.actTimeInfo[activity] = { startTime: 0, endTime: Infinity };
  const brought: unknown[] = [];
  for (const privilege of [0, C.vltequan_doubleID[0], C.vltequan_forthID[0]]) {
    play.cheat(`privilege ${privilege}`);
    play.cheat(`give ${C.ticket[0]} 1`);
    await play.until(() => module.getTicketCountByType(0) && (!privilege || Logics.commonLogic.valdPrivilege.includes(privilege)));
    const silver = there.bag.count(SILVER);
    const sale = module.saleOf(0);
    module.toAwardPrize(0);
    await play.until(() => !module.getTicketCountByType(0));
    brought.push([there.bag.count(SILVER) - silver, sale]);
  }
  expect(brought).toEqual([[300_000, sales[0]], [600_000, sales[1]], [1_200_000, undefined]]);
});

test('privileges make two or four times as much of it', () => {
  expect([[], [1121], [1121, 1123], [1083]].map((privileges) => yieldTimes(0, privileges))).toEqual([1, 2, 4, 1]);
});
