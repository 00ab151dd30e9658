/*
 * Plays the red packet feature against a test server: recycling with and without cards, the end of
 * the bonus, and the dot on the icon. The tests share one play and one module, so packets, cards
 * and counts left by one are there for the next. Most steps send something and then wait until the
 * module shows the answer.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { heldAmount } from '#game/shop/costs';
import { longDate } from '#sandbox/server/roleOf';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as ybredpacket from './index';
import { packets, YbRedPacketConst } from './packets';

const { module } = ybredpacket;
const { cardItemTypeID } = YbRedPacketConst;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.open(ybredpacket);
  // A gain opens a window through dlgMgr; the mock takes that call, so no dialog is needed here.
  Object.assign(Common, { dlgMgr: { openByName: vi.fn() } });
});
afterAll(() => play.stop());

test('red packets become KNB, with a card more, until its time has ended', async () => {
  const [first, , third] = packets.rows();
  const fill = async (): Promise<void> => {
    // 4 of the first kind and 9 of the third are together worth 200, the figure that the following
    // checks build on.
    for (const [{ item }, count] of [[first, 4], [third, 9]] as const) play.cheat(`give ${item} ${count}`);
    await play.until(() => module.redPacketRecoverNumber() === 200);
  };
  await fill();
  const before = Game.player.baseemoney;
  expect(Logics.commonLogic.isShowFlyYuanBao).toBe(false);
  module.recycle();
  await play.until(() => module.todayRecovery === 200);
  expect([Game.player.baseemoney - before, module.redPacketRecoverNumber(), module.curRecovery, Logics.commonLogic.isShowFlyYuanBao]).toEqual([
    200,
    0,
    200,
    true,
  ]);
  // The list is not part of the gain's answer. It comes from the request that onQueryInfo sends
  // afterwards, so it needs a wait of its own.
  await play.until(() => module.getLastGoodLuckyQuan().length);
  expect([module.getLastGoodLuckyQuan()[0], module.allServerRecovery]).toMatchObject([{ name: Game.player.playerName, data3: 200 }, 200]);

  play.cheat(`give ${cardItemTypeID} 4`);
  await play.until(() => heldAmount(cardItemTypeID) === 4);
  for (let cards = 1; cards <= 3; cards++) {
    module.useCard();
    await play.until(() => module.todayUseCount === cards);
  }
  // The fourth try of the day uses nothing up: of 4 cards, 1 stays. As no figure changes, the test
  // waits for the answer itself.
  module.useCard();
  await play.answered();
  expect([heldAmount(cardItemTypeID), Logics.commonLogic.redPacketBuffIsActive()]).toEqual([1, true]);
  await fill();
  module.recycle();
  // Packets worth 200 now bring 220, so the three cards add 10 percent.
  await play.until(() => module.curRecovery === 220);
  // An end one second in the past must switch the buff off, although three cards are still
  // counted.
  module.onQueryInfo({ param1: 1, param2: 0, param3: 0, param4: longDate(Common.timMgr.serverTime - 1000), param5: 3 });
  expect(Logics.commonLogic.redPacketBuffIsActive()).toBe(false);
});

test('a second card lets the bonus go on when the time of the first is over', () => {
  // No timer really runs; the callbacks are taken from the recorded calls and run by hand, in
  // order.
  const waits = vi.spyOn(Common.timMgr, 'setTimeout').mockReturnValue(-1);
  for (const [i, minutes] of [10, 20].entries())
    module.onQueryInfo({ param1: 1, param2: 0, param3: 0, param4: longDate(Common.timMgr.serverTime + 60_000 * minutes), param5: i + 1 });
  const ends = waits.mock.calls.map(([, end]) => {
    (end as () => void)();
    return Logics.commonLogic.ybRedPacketEndTime === 0;
  });
  waits.mockRestore();
  // The first callback finds the end moved from 10 to 20 minutes and leaves it alone; the second
  // finds its own end and clears it.
  expect(ends).toEqual([false, true]);
});

test('what waits in the event of the boss red packets lights the icon too', async () => {
  const waits = (): boolean => Logics.dotLogic.waits(GameFunNumber.YBREDPACKET);
  play.cheat('level 60');
  // The pack has to be empty first, or its packets would keep the dot lit and hide the effect of
  // the flag.
  if (module.redPacketRecoverNumber()) module.recycle();
  await play.until(() => !waits());
  Logics.commonLogic.bossRedPacketBubble = true;
  await play.until(waits);
  Logics.commonLogic.bossRedPacketBubble = false;
  await play.until(() => !waits());
});
