import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import * as screens from '#game/module/screens';
import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import { cores, subsidies } from '#sandbox/tables/sevendaylateron.giftpacks';
import { activity, type EventPlay, startEvents } from '#sandbox/testEvents';
import { slotItem } from './contents';

let play: EventPlay;
let tips: string[] = [];
const held = (type: number): number => play.there.bag.count(type);
const shown = (id: number) => activity(id).lines().map(({ words, parts }) => [words, parts[0].isGone]);

beforeAll(async () => {
  play = await startEvents(311, cores);
  for (const line of ['level 100', 'give 960000403 2000', `event ${F.FABAOGIFTPACK} 600`, `event ${F.ZHENBAOFLASHBUY} 600`, `event ${F.KRIFLASHBUY} 600`, `event ${F.WUKUGIFTPACK} 600`]) play.cheat(line);
  await play.until(() => [322, 598, subsidies, subsidies + 3, 108, 112].every((id) => activity(id)));
  await play.answered();
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation((text) => void tips.push(String(text)));
});
afterAll(() => play.stop());

/** As the game pays with spirit jade. */
const buy = (price: number, product: number): void => Game.commander.msgAction.toDaBaoBi(1, 100 * price, product);

test('a pack paid with jade can be had once less; what has no price, no product or unreadable contents is not sold', async () => {
  const row = activity(311).rowAt(5)!;
  expect(row.line().note).toContain('>3<');
  expect(row.offer()).toMatchObject({ label: 'Trợ Lực 98K Xu', money: { amount: 98, gift: 31105 }, cells: 3 });
  buy(98, 31105);
  await play.until(() => row.line().note?.includes('>2<'));
  expect(held(146705000)).toBe(1);
  const whole = { condition: row.condition, condition1: row.condition1, itemsStr: row.itemsStr };
  for (const broken of [{ condition: '' }, { condition1: 'x' }, { itemsStr: '' }, { itemsStr: 'xx*1' }]) {
    Object.assign(row, broken);
    expect(activity(311).lines().length).toBe(4);
    Object.assign(row, whole);
  }
  // Nothing that is sold for money is given away.
  Game.commander.msgAction.toGain(3188, 311, 1, 2, 1);
  await play.until(() => play.told.length);
  expect(play.told.splice(0)).toEqual(['Phần này chỉ bán bằng Xu']);
});

test('a slot holds what is on its turn', async () => {
  expect([-1, 7, 8, 21, 22].map(slotItem).map((type) => type - 960_000_609)).toEqual([3, 3, 4, 5, 6]);
  const [shard] = activity(322).rowAt(1)!.getItems();
  expect(shard).toEqual({ item: slotItem(1), num: 2 });
  const before = held(shard.item);
  buy(30, 32201);
  await play.until(() => held(shard.item) === before + 2);
});

test('subsidies follow one another, and open gifts in the last page', async () => {
  const gifts = activity(subsidies + 3);
  expect(shown(subsidies)).toEqual([['Quà 0K Xu', false]]);
  activity(subsidies).rowAt(1)!.claim();
  await play.until(() => shown(subsidies).length === 2);
  expect(gifts.canGainCount).toBe(0);
  buy(6, 100 * subsidies + 2);
  await play.until(() => gifts.canGainCount === 1);
  expect(shown(subsidies).at(-1)).toEqual(['Quà 18K Xu', false]);
  gifts.rowAt(1)!.claim();
  await play.until(() => gifts.rowAt(1)!.checkHasGain());
});

test('goods in order name what comes first', async () => {
  const goods = activity(subsidies + 1);
  play.cheat('give 5 5000');
  await play.until(() => Game.player.baseemoney >= 5000);
  tips = [];
  goods.rowAt(2)!.claim();
  expect(tips).toEqual(['Vui lòng mua Tinh Thạch Nhỏ trước']);
  Game.commander.msgAction.toGain(3188, goods.id, 2, 2, 1);
  await play.until(() => play.told.length);
  expect(play.told.splice(0)).toEqual(['Vui lòng mua gói quà trước đó']);
});

test('a rare beast is sold to who recharges 20 K Xu; packs go one by one, and the second sale waits for all cores', async () => {
  const sale = activity(108);
  const running = (): number[] => Logics.funnyActLogic.running(F.KRIFLASHBUY).map(({ id }) => id);
  play.cheat('recharge 2000');
  await play.until(() => running().includes(108));
  Logics.rechargeLogic.onDailyRechargeAndCost({ param1: 0, param2: 0, param3: 1900 } as never);
  await play.until(() => !running().length);
  Logics.rechargeLogic.onDailyRechargeAndCost({ param1: 0, param2: 0, param3: 2000 } as never);
  await play.until(() => running().length);
  expect([running(), sale.lines().map(({ note }) => note)]).toEqual([[108], Array.from({ length: 4 }, () => 'Hạn mua: 4/4 lần')]);
  tips = [];
  sale.rowAt(3)!.claim();
  expect(tips).toEqual(['Vui lòng mua gói quà trước đó']);
  buy(18, 10801);
  await play.until(() => sale.rowAt(2)!.line().note === 'Hạn mua: 3/4 lần');

  [6, 18, 18, 30, 50, 50, 68, 98].forEach((price, i) => buy(price, 100 * cores + i + 1));
  await play.until(() => running().length === 2);
  expect([activity(112).rowAt(1)!.getItems()[0].num, activity(112).rowAt(1)!.checkHasGain()]).toEqual([2, false]);
  buy(68, 11201);
  await play.until(() => activity(112).rowAt(1)!.checkHasGain());
});

test('what can be had for money or KNB asks which; without the card one is led to it', async () => {
  play.cheat(`event ${F.FABAOSUIPIAN} 600`);
  const id = activity(cores).id + 5;
  await play.until(() => activity(id));
  const row = activity(id).rowAt(1)!;
  const ask = vi.spyOn(screens, 'openShared').mockImplementation(() => {});
  row.claim();
  const question = ask.mock.lastCall![1] as PriceQuestion;
  ask.mockRestore();
  expect([question.okstr, question.cancelstr]).toEqual(['2160 KNB', '18K Xu']);
  (question.okHandler as () => void)();
  await play.until(() => row.checkHasGain());
  expect(row.offer().isGone).toBe(true);
});
