/*
 * Plays pack sales from offer to delivery in one shared session, checking what rows show, what a
 * purchase changes and which refusals come back. A case sends its request through a row's claim,
 * buy or toGain, then waits with play.until for the result to become visible. Refusals made on the
 * client land in tips, those of the server in play.told. The cases must run in order: bag,
 * counters, recharges and KNB carry over from one to the next, so a case that bends a record has
 * to put it back where later steps need it.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import * as screens from '#game/module/screens';
import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import * as kerun from '#modules/kerun/index';
import { shardOf } from '#sandbox/rareBeasts';
import { beastsOnSale } from '#sandbox/tables/rareanimalphopen';
import { cores, subsidies } from '#sandbox/tables/sevendaylateron.giftpacks';
import { numbers } from '#game/data/numbers';
import { beastOf } from '#game/activity/shops';
import { WorldEvent } from '#game/WorldEvent';
import { test } from '#tests/play/inOrder';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { countsBy } from '#tests/play/startPlay';
import { slotItem } from './contents';

countsBy();

const { activity: first } = numbers.giftPacks;
let play: EventPlay;
/**
 * The spy looks this variable up at each call, so a case may start afresh by assigning a new
 * array.
 */
let tips: string[] = [];
/**
 * Reads play when called, so it works only once beforeAll has filled it.
 */
const held = (type: number): number => play.there.bag.count(type);
const shown = (id: number) => activity(id).lines().map(({ words, parts }) => [words, parts[0].isGone]);

beforeAll(async () => {
  play = await startEvents(311, cores);
  for (const line of [
    'level 100',
    'give 960000403 2000',
    `event ${F.FABAOGIFTPACK} 600`,
    `event ${F.ZHENBAOFLASHBUY} 600`,
    `event ${F.KRIFLASHBUY} 600`,
    `event ${F.WUKUGIFTPACK} 600`,
  ])
    play.cheat(line);
  // The cases look records up and read them at once, so setup waits until each of these ids
  // resolves.
  await play.until(() => [322, 598, subsidies, subsidies + 3, 108, 112].every((id) => activity(id)));
  await play.answered();
  // Set last, so tips raised during setup are not collected. The mock replaces the real display.
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation((text) => void tips.push(String(text)));
});
afterAll(() => play.stop());

/** As the game pays with spirit jade. */
const buy = (price: number, product: number): void => Game.commander.msgAction.toDaBaoBi(1, 100 * price, product);

test('a pack paid with jade can be had once less; what has no price, no product or unreadable contents is not sold', async () => {
  const row = activity(311).rowAt(5)!;
  expect(row.line().note).toContain('>3<');
  expect(row.offer()).toMatchObject({ label: 'Trợ Lực 98K Xu', money: { amount: 98, gift: 31105 }, cells: 3 });
  // 31105 is 100 * 311 + 5, activity and row; buy sends the price times 100, here 9800.
  buy(98, 31105);
  // The angle brackets belong to the markup around the count, so only the whole number 2 matches.
  await play.until(() => row.line().note?.includes('>2<'));
  expect(held(146705000)).toBe(1);
  // Kept so that each round breaks one field alone and the row is sellable again for later cases.
  const whole = { condition: row.condition, condition1: row.condition1, itemsStr: row.itemsStr };
  for (const broken of [{ condition: '' }, { condition1: 'x' }, { itemsStr: '' }, { itemsStr: 'xx*1' }]) {
    Object.assign(row, broken);
    // Four lines are left while row 5 is broken: it drops out of the list and the others stay.
    expect(activity(311).lines().length).toBe(4);
    Object.assign(row, whole);
  }
  // Nothing that is sold for money is given away.
  Game.commander.msgAction.toGain(3188, 311, 1, 2, 1);
  await play.until(() => play.told.length);
  // splice empties the list as it reads, so the next wait on its length starts from zero.
  expect(play.told.splice(0)).toEqual(['Phần này chỉ bán bằng Xu']);
});

test('a slot holds what is on its turn', async () => {
  // Offsets from 960000609: 7 gives 960000612 and 8 the next type, 21 and 22 differ again, and -1
  // falls back to the same item as 7.
  expect([-1, 7, 8, 21, 22].map(slotItem).map((type) => type - 960_000_609)).toEqual([3, 3, 4, 5, 6]);
  const [shard] = activity(322).rowAt(1)!.getItems();
  expect(shard).toEqual({ item: slotItem(1), num: 2 });
  // The same day counts for the other page, whatever that is told.
  const other = activity(320);
  // S is replaced by the item on its turn and 2 is the count, so this row must equal the first one
  // of 322.
  Object.assign(other.rowAt(1)!, { itemsStr: 'S*2' });
  other.onServerInfo(['30', '0 0 0']);
  expect(other.rowAt(1)!.getItems()).toEqual([shard]);
  const before = held(shard.item);
  buy(30, 32201);
  await play.until(() => held(shard.item) === before + 2);
});

test('subsidies follow one another, and open gifts in the last page', async () => {
  const gifts = activity(subsidies + 3);
  // Each is had once, whether the table tells that or not.
  for (const id of [subsidies, subsidies + 3, 108, 112]) for (const row of activity(id).rewards()) row.num = 0;
  expect(shown(subsidies)).toEqual([['Quà 0K Xu', false]]);
  // Each asks for the same room, whatever it holds.
  expect(activity(subsidies).rewards().map((row) => row.offer().cells)).toEqual(Array(8).fill(2));
  activity(subsidies).rowAt(1)!.claim();
  // Only the first subsidy was listed before; having it brings the second into view.
  await play.until(() => shown(subsidies).length === 2);
  expect(gifts.canGainCount).toBe(0);
  // Row 2 is the first that costs money. The free claim above opened no gift, this purchase opens
  // one.
  buy(6, 100 * subsidies + 2);
  await play.until(() => gifts.canGainCount === 1);
  expect(shown(subsidies).at(-1)).toEqual(['Quà 18K Xu', false]);
  gifts.rowAt(1)!.claim();
  await play.until(() => gifts.rowAt(1)!.checkHasGain());
});

test('goods in order name what comes first', async () => {
  // Who has no card yet sees what it would save.
  const dearer = (full: number, cheap: string): string => `Giá gốc: ${full}<br/><font color='#ff3d3d'>${cheap}</font>`;
  // Rows with a card price show it under the full one, 288 under 388; the third has none and shows
  // a plain price.
  expect(activity(subsidies + 2).lines().map(({ words }) => words)).toEqual([dearer(388, 'Ưu Đãi Bạc: 288'), dearer(150, 'Ưu Đãi Vàng: 110'), 'Giá: 220']);
  // Before KNB go he reads what they buy.
  const [silver] = activity(subsidies + 2).rewards();
  expect(silver.offer().question).toContain(`KNB<br/>để mua ${Item.fromTypeId(silver.getItems()[0].item).name}*1 không?`);
  const goods = activity(subsidies + 1);
  play.cheat('give 5 5000');
  // With the KNB already there, the refusal below can only come from the order of the goods.
  await play.until(() => Game.player.baseemoney >= 5000);
  tips = [];
  goods.rowAt(2)!.claim();
  expect(tips).toEqual(['Vui lòng mua Tinh Thạch Nhỏ trước']);
  // Sends the request directly, without the row's own check, so that the server has to refuse it
  // as well.
  Game.commander.msgAction.toGain(3188, goods.id, 2, 2, 1);
  await play.until(() => play.told.length);
  expect(play.told.splice(0)).toEqual(['Vui lòng mua gói quà trước đó']);
});

test('a rare beast is sold to who recharges 20 K Xu; packs go one by one, and the second sale waits for all cores', async () => {
  const sale = activity(108);
  // A function, since the list is judged anew at each call and changes with every recharge told
  // below.
  const running = (): number[] => Logics.funnyActLogic.running(F.KRIFLASHBUY).map(({ id }) => id);
  play.cheat('recharge 2000');
  await play.answered();
  // Nobody knows yet what his beasts need.
  expect(running()).toEqual([]);
  play.open(kerun);
  // Until this login event reaches the kerun module the sale is not running, as the expectation
  // above shows.
  kerun.module.execute(WorldEvent.loginOk, []);
  await play.until(() => running().includes(108));
  await play.until(() => /^\d+(Thiên|Tiếng)$/.test(play.iconOf(F.KRIFLASHBUY).bottomtext));
  // 20K Xu is 2000 here: 1900 takes the sale away, and exactly 2000 brings it back.
  Logics.rechargeLogic.onDailyRechargeAndCost({ param1: 0, param2: 0, param3: 1900 } as never);
  await play.until(() => !running().length);
  Logics.rechargeLogic.onDailyRechargeAndCost({ param1: 0, param2: 0, param3: 2000 } as never);
  await play.until(() => running().length);
  expect([running(), sale.lines().map(({ note }) => note)]).toEqual([[108], Array.from({ length: 4 }, () => 'Hạn mua: 4/4 lần')]);
  // All of its first day counts, at whatever hour it began.
  const { openTime } = sale;
  Logics.rechargeLogic.onDailyRechargeAndCost({ param1: 0, param2: 0, param3: 500 } as never);
  Logics.rechargeLogic.onOldDayRecharge({ param1: 1500, param2: 9000, param3: 0, param4: 0, param5: 0, param6: 0 } as never);
  const begunOn = (ms: number): boolean => { sale.openTime = ms; return running().includes(108); };
  // Opened right at getTargetTime(0), only today's 500 counts, which is short of 2000. Opened one
  // millisecond earlier, the day before counts whole: 500 + 1500 = 2000. The 9000 of an older day
  // must not count in either case.
  expect([0, 1].map((ms) => begunOn(Common.timMgr.getTargetTime(0) - ms))).toEqual([false, true]);
  // The purchases below need the real opening time again.
  sale.openTime = openTime;
  // The server asks for it too, and tells of the days before.
  const account = play.there.memory('account', () => ({ byDay: {} as Record<number, number> }));
  const { byDay } = account;
  // Leaves the account 1900 from yesterday and nothing else, 100 short, so the server must refuse.
  // The client is told the same sum as 19, in units of 100.
  account.byDay = { [play.host.world.today - 1]: 1900 };
  Game.commander.msgAction.toQueryOldDailyRechargeAndCost();
  buy(18, 10801);
  await play.until(() => play.told.length && Logics.rechargeLogic.oldrechargearr[0] === 19);
  expect([play.told.splice(0), sale.rowAt(1)!.hasNum]).toEqual([['Nạp đủ 20K Xu từ lúc mở bán mới mua được'], 0]);
  // With the real days back, the purchase that was just refused goes through below.
  account.byDay = byDay;
  tips = [];
  sale.rowAt(3)!.claim();
  expect(tips).toEqual(['Vui lòng mua gói quà trước đó']);
  buy(18, 10801);
  // The limit is shared by the whole sale: buying row 1 lowers the count that row 2 shows from 4
  // to 3.
  await play.until(() => sale.rowAt(2)!.line().note === 'Hạn mua: 3/4 lần');

  // Prices stand in row order, so the index gives the product: the first is 100 * cores + 1. Once
  // all eight are bought, 112 runs beside 108.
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
  expect(row.offer().money!.label).toBe(Item.fromTypeId(row.getItems()[0].item).name);
  // Catches the question instead of opening a dialog; its second argument holds the labels and
  // handlers.
  const ask = vi.spyOn(screens, 'openShared').mockImplementation(() => {});
  row.claim();
  const question = ask.mock.lastCall![1] as PriceQuestion;
  ask.mockRestore();
  expect([question.okstr, question.cancelstr]).toEqual(['1.000 KNB', '18K Xu']);
  // The OK side pays with KNB, the cancel side with money. This case gives no KNB itself; 5000
  // came in an earlier one.
  (question.okHandler as () => void)();
  await play.until(() => row.checkHasGain());
  expect(row.offer().isGone).toBe(true);
});

test('beasts, dragon and phoenix are sold so many times; spirit jade that is bought earns gifts; a card makes packs cheaper', async () => {
  const [dragon, special] = [subsidies - 1, subsidies + 7];
  for (const fun of [F.KERUNHEAVENGIFT, F.LONGFENGIFT, F.SPECIALPACKS]) play.cheat(`event ${fun} 600`);
  await play.until(() => [156, dragon, special, 614].every((id) => activity(id)));
  for (const times of [1, 2]) {
    buy(6, 15601);
    // Waits for each purchase to be counted before sending the next. After two, row 1 is gone
    // while row 2 is still for sale.
    await play.until(() => activity(156).rowAt(1)!.hasNum === times);
  }
  expect(shown(156).slice(0, 2).map(([, isGone]) => isGone)).toEqual([true, false]);
  buy(18, 100 * dragon + 1);
  await play.until(() => activity(dragon).rowAt(1)!.line().note?.includes('>2<'));

  const earned = activity(614).rowAt(1)!;
  expect(earned.checkCanGain()).toBe(false);
  // The jade spent above did not make the gift claimable; a payment booked at the host does.
  play.host.world.pay('Mai', 10, 701);
  await play.until(() => earned.checkCanGain());
  earned.claim();
  await play.until(() => earned.checkHasGain());

  const pack = activity(special).rowAt(1)!;
  // Without the card the pack takes 300 of type 5, with it 180. The balance is read anew each
  // round, and after both purchases the pack is used up.
  for (const [card, price] of [[0, 300], [30, 180]]) {
    play.cheat(`card 1 ${card}`);
    const before = held(5);
    Game.commander.msgAction.toGain(3188, special, 1, 2, 1);
    await play.until(() => held(5) === before - price);
  }
  await play.until(() => pack.checkHasGain());
});

test('the next sale of rare beasts has another one, and begins anew', async () => {
  for (const line of ['serverday 16', `event ${F.KRIFLASHBUY} 0`, `event ${F.KRIFLASHBUY} 600`, 'recharge 2000']) play.cheat(line);
  // Taken once and read after the restart, so the new sale has to show through these same row
  // objects.
  const packs = activity(108).rewards();
  // Waits for both the second beast's shard and a cleared counter, as either alone could still
  // belong to the old sale.
  await play.until(() => packs[0].getItems()[0]?.item === shardOf(beastsOnSale[1]) && !packs[0].hasNum);
  buy(18, 10801);
  await play.until(() => packs[0].hasNum);
  expect(packs.map(({ hasNum }) => hasNum)).toEqual([1, 0, 0, 0]);
});

test('shards of a beast that one has are sold neither for money nor for KNB', async () => {
  const sale = activity(first + 9);
  const beast = beastOf(sale.rowAt(1)!.getItems()[0].item);
  play.cheat(`kerun ${beast}`);
  Game.commander.msgAction.toGain(3188, sale.id, 1, 2, 1);
  await play.until(() => play.told.length);
  const before = held(shardOf(beast));
  // The row's own price and product, kept as text, make this the money way; the request above was
  // the KNB way.
  buy(Number(sale.rowAt(1)!.condition), Number(sale.rowAt(1)!.condition1));
  // The first refusal is still in the list, so the second makes two. Only the text before the
  // colon is compared.
  await play.until(() => play.told.length === 2);
  expect([play.told.splice(0).map((text) => text.split(':')[0]), held(shardOf(beast)) - before]).toEqual([Array(2).fill('Dị thú không cần thêm mảnh'), 0]);
});
