/*
 * Plays the pass and its sister events against a running server, from the requests a player sends
 * to the state that comes back. One play, started before the tests, serves them in order, so
 * levels, money and purchases of one test remain for the next. Windows are replaced by a spy,
 * whose last call tells what would have opened. The last test needs no server and checks dates
 * alone.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { bundleOffer } from '#game/activity/passBundle';
import { claim } from '#game/activity/claim';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import * as screens from '#game/module/screens';
import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import { payWithMoney } from '#sandbox/server/purchases';
import { test } from '#tests/play/inOrder';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { countsBy } from '#tests/play/startPlay';
import * as feature from './index';
import { battlePass, PASS_PRICE, unitsLeft } from './pass';
import { ZhanLingData } from './ZhanLingData';

countsBy('battlepass');

const { module, proxy } = feature;
const PASSES = [435, 436, 437, 438, 440];
/**
 * Follows the order of `occasions` in the module: levels first, then the day's work.
 */
const [levels, daily] = module.occasions;
const [KNB, GIFT] = [5, 980_000_715];
const shown = vi.spyOn(screens, 'openShared').mockImplementation(() => {});
let play: EventPlay;

beforeAll(async () => {
  play = await startEvents(...PASSES);
  play.open(feature as never);
  // `endTime` is 0 until the first answer about the pass has been read.
  await play.until(() => module.zhanLingData.endTime);
});
afterAll(() => play.stop());

test('EXP comes from the work of a day and from KNB, never beyond the top; levels bring a gift, and two with the pass', async () => {
  // `i` is the place of the row in the table, not the id of the task.
  const lineOf = (i: number) => daily.content.lines!(daily)[i].parts[0];
  // Both requests come too early, and the two refusals are expected in the order of sending.
  proxy.toTask(2);
  proxy.toTake(1, 0);
  await play.answered();
  expect([play.told.slice(0, 2), lineOf(1).refusal !== undefined]).toEqual([['Chưa đạt điều kiện nhận', 'Chưa đạt bậc của phần quà này'], true]);
  const top = battlePass.rows().at(-1)!;
  play.cheat(`give ${KNB} 100000`);
  await play.until(() => Game.player.baseemoney >= 100_000);
  const units = unitsLeft(0);
  // One unit more than the whole pass takes. The EXP of exactly 100 below shows that this order
  // was refused whole and not cut down to what fits.
  proxy.toBuy(units + 1);
  proxy.toBuy(1);
  await play.until(() => module.zhanLingData.zhanLingExperience === 100);
  const before = Logics.itemLogic.itemPack.countOf(GIFT);
  const { zhanLingLev } = module.zhanLingData;
  levels.content.all!(levels);
  // The lowest bits, one for each level reached: at level 3 the code is 2 ** 3 - 1 = 7.
  await play.until(() => module.zhanLingData.zhanLingLowCode === 2 ** zhanLingLev - 1 && Logics.itemLogic.itemPack.countOf(GIFT) > before);
  // The pass is not bought yet, so its own gifts stay untaken.
  expect([module.zhanLingData.zhanLingHighCode, shown.mock.lastCall![0]]).toEqual([0, 'CommonAwardDialog']);
  payWithMoney(play.there, PASS_PRICE.amount, PASS_PRICE.gift);
  // The free gifts are gone already, so what waits now is one gift of the pass for each level
  // reached.
  await play.until(() => levels.canGainCount === zhanLingLev);
  // One unit was bought above, so these are exactly the rest.
  proxy.toBuy(units - 1);
  await play.until(() => module.zhanLingData.zhanLingLev === top.id);
  // Nothing is left to buy.
  const money = Game.player.baseemoney;
  proxy.toBuy(1);
  await play.answered();
  expect([play.told.at(-1), Game.player.baseemoney]).toEqual(['Chiến Lệnh không cần nhiều EXP đến thế', money]);
  await play.reconnect();
  await play.until(() => module.zhanLingData.hasBuyHighLevZhanLing && module.zhanLingData.zhanLingLev === top.id);
});

test('one press takes the EXP of all that was done of a task', async () => {
  const parts = () => daily.content.lines!(daily).map(({ parts: [part] }) => part);
  // A line with nothing to take is either refused or gone.
  const waits = ({ refusal, isGone }: ReturnType<typeof parts>[number]): boolean => refusal === undefined && !isGone;
  play.host.world.happens('drew', play.there, 1000, 0);
  await play.until(() => parts().some(waits));
  // The place is kept and not the part, because each call of `parts` builds new ones.
  const i = parts().findIndex(waits);
  // Read before the press; afterwards the line shows the EXP of one time again.
  const [{ num }] = parts()[i].items;
  const before = module.zhanLingData.zhanLingExperience;
  claim(parts()[i]);
  await play.until(() => !waits(parts()[i]));
  expect(module.zhanLingData.zhanLingExperience - before).toBe(num);
});

test('who buys one boss pass is asked whether he wants all; with five bought, or after the eighth day, the offer is gone', async () => {
  const charged = vi.spyOn(Logics.daBaoBiLogic, 'toCharge').mockImplementation(() => {});
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const [buys] = activity(436).content.steps!(activity(436));
  expect(activity(436).lines()[0].words).toBe("Đánh Bại <font color='#fff4de'>2</font> con");
  claim(buys);
  const question = shown.mock.lastCall![1] as PriceQuestion & Record<'closeHandler' | 'okHandler', () => void>;
  // The press has opened the question and charged nothing so far.
  expect([question.cancelstr, charged.mock.calls]).toEqual(['Mua 68K Xu', []]);
  // Closing is the choice of the single pass, at 68; the other button buys the bundle, at 188.
  question.closeHandler();
  question.okHandler();
  expect(charged.mock.calls.map(([price, product]) => [price, product])).toEqual([[68, 861], [188, 870]]);

  const { world } = play.host;
  payWithMoney(play.there, 188, 870);
  await play.until(() => Logics.funnyActLogic.getDirectNum() === 5);
  // Forgets the two charges above, so that the empty list below speaks of the bundle alone.
  charged.mockClear();
  claim(bundleOffer());
  expect([tips.mock.lastCall, charged.mock.calls]).toEqual([['Đã mua tất cả ĐQ'], []]);
  // With five bought the offer would be refused for that reason; 0 leaves the day as the cause.
  vi.spyOn(Logics.funnyActLogic, 'getDirectNum').mockReturnValue(0);
  world.beginServerDay(9);
  await play.reconnect();
  await play.until(() => bundleOffer().refusal === 'HĐ đã kết thúc');
  claim(bundleOffer());
  expect(charged.mock.calls).toEqual([]);
  const knb = Game.player.baseemoney;
  // Paid after the offer has ended, the money turns into KNB at 100 for one: 188 gives 18,800.
  payWithMoney(play.there, 188, 870);
  await play.until(() => Game.player.baseemoney === knb + 18_800);
});

test('a level that asks for a rebirth is given only to whoever has it', async () => {
  // The same row is asked before and after the rebirth, so it has to follow the player's state.
  const row = activity(438).rowAt(4)!;
  expect(row.checkAcheive()).toBe(false);
  row.trade(undefined, 2);
  await play.until(() => play.told.includes('Chưa đạt điều kiện nhận'));
  play.cheat('rebirth 10');
  await play.until(() => row.checkCanGain());
});

test('the pass lasts to the end of its last day', () => {
  // First and last day are the same. The end is the start of the last day plus one day, so the
  // window is 86,400,000 ms long and not empty.
  const { openTime, endTime } = ZhanLingData.fromArray([20_260_301, 20_260_301, 0, 0, 0, 0, 0]);
  expect(endTime - openTime).toBe(86_400_000);
});
