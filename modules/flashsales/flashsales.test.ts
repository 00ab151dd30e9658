/*
 * Plays the sales module against a sandbox server in one shared session, driving it by cheats,
 * messages and payments and waiting for the answers. beforeAll prepares the player and opens the
 * feature; later tests build on what earlier ones left, such as the purchases in slots 1 and 2, so
 * their order matters. Payments are caught in a list instead of being carried out, and a test
 * decides for itself whether the money arrives. The last test moves the server's clock on by days,
 * so anything added after it would start on a later day.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { closedWords } from '#game/activity/activityRules';
import { claim, type Offer } from '#game/activity/claim';
import { realms } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { itemTypes } from '#game/items/itemTables';
import { recipes } from '#game/items/recipes';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { begunBy } from '#sandbox/server/activities';
import { isWorn } from '#sandbox/server/Bag';
import { longDate } from '#sandbox/server/roleOf';
import { test } from '#tests/play/inOrder';
import { type EventPlay, startEvents } from '#tests/play/startEvents';
import { countsBy } from '#tests/play/startPlay';
import { module, proxy } from './index';
import { bookSteps, capOf, type Chance, entryOf, expPacks, expThings, isComplete, slots } from './packs';

countsBy();

let play: EventPlay;
/**
 * Filled by the replaced Game.buyDirect: index 0 of an entry is the product, index 2 the price.
 */
let payments: [product?: number, label?: string, price?: number][] = [];
const sale = (fun: number) => module.occasions.find((one) => one.fun === fun)!;
/**
 * Fetched anew on each call, so that a waiting condition sees what the latest answer changed.
 */
const part = (fun: number, line: number): Offer => sale(fun).lines()[line].parts[0] as Offer;
/** Those that wait stand first, whatever their number. */
const bookPart = (step: number): Offer =>
  sale(F.GIVESKILLBOOK).lines().find(({ words }) => words.includes(`>${bookSteps.rows()[step].describe}<`))!.parts[0] as Offer;
const isOn = (fun: number): boolean => Logics.funnyActLogic.running(fun).length > 0;
const pay = (money: number, product: number): void => play.host.world.pay('Mai', money, product);
/**
 * Mocked for the whole run: no window opens, and the recorded calls tell which one would have.
 */
const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);

beforeAll(async () => {
  play = await startEvents(311);
  // Hands over a bare Object as the screen at once, so what waits for a screen goes on without
  // loading one.
  Object.assign(Common.moduleMgr, { getScreen: (_feature: string, _name: string, use: (screen: unknown) => void) => use(Object) });
  for (const line of ['level 39', 'give 5 20000', 'realmlevel 8']) play.cheat(line);
  Game.buyDirect = (...payment) => void payments.push(payment);
  // The cheats work on the server, so the player's values are waited for before the module opens.
  await play.until(() => Game.player.level === 39 && Logics.commonLogic.realmlevel === 8);
  play.open({ module, proxy });
  await play.answered();
  play.cheat('level 100');
  await play.until(() => Game.player.level === 100 && Game.player.baseemoney >= 20_000);
  // Slots of spirit beasts open while he plays.
  for (let slot = 0; slot < 8; slot++) Common.evtMgr.dispatch(ModuleEvent.distribute_open, F.CUTEANICOME1 + slot);
  await play.answered();
});
afterAll(() => play.stop());

test('the EXP sale begins: its window opens, a gift is free, and money is taken only after the go-ahead', async () => {
  // The window finds the sale running.
  let wasOn = false;
  // Holds for one call only, and notes at the moment of opening whether the sale already counts as
  // running.
  opened.mockImplementationOnce(() => { wasOn = isOn(F.EXPFLASHBUY); return null; });
  // 1800 minutes are the 30 hours expected below.
  play.cheat('event 20280 1800');
  await play.until(() => isOn(F.EXPFLASHBUY));
  expect(wasOn).toBe(true);
  expect(opened).toHaveBeenCalledWith(F.EXPFLASHBUY, null, false);
  const left = sale(F.EXPFLASHBUY).endTime - Common.timMgr.serverTime;
  // Rounded, because a little time passes between the start of the sale and this reading.
  expect(Math.round(left / 3_600_000)).toBe(30);
  // Its icon counts in hours, whatever the table says.
  await play.until(() => /^(30:00:00|29:59:\d\d)$/.test(play.iconOf(F.EXPFLASHBUY).bottomtext));
  // The free gift alone makes the count 1; paid packs do not call.
  await play.until(() => sale(F.EXPFLASHBUY).canGainCount === 1);
  claim(part(F.EXPFLASHBUY, 0));
  await play.until(() => part(F.EXPFLASHBUY, 0).isGone);
  await play.until(() => !sale(F.EXPFLASHBUY).canGainCount);
  claim(part(F.EXPFLASHBUY, 1));
  // Still empty straight after the claim: the request is out, but the go-ahead has not come back.
  expect(payments).toEqual([]);
  await play.until(() => payments.length);
  // A payment that is left buys nothing.
  expect(part(F.EXPFLASHBUY, 1).isGone).toBe(false);
  // Only here does the server learn of money, and the pack is gone through its answer, not through
  // the claim.
  pay(6, payments[0][0]!);
  await play.until(() => part(F.EXPFLASHBUY, 1).isGone);
  const [, , row] = expPacks.rows();
  // The amount goes by steps of level: 1500 still gives 30, 1501 gives 60 and 1801 gives 90.
  expect([1500, 1501, 1801].map((level) => expThings(row, { level, rebirth: 0 })[1].num)).toEqual([30, 60, 90]);
});

test('who has not done a book step is led to where it is done, once that is open', async () => {
  await play.until(() => isOn(F.GIVESKILLBOOK));
  // With the day's figures at 0 the step is not done, so claiming it leads to the recharge window.
  Logics.rechargeLogic.onDailyRechargeAndCost({ param1: 0, param2: 0, param3: 0 } as never);
  claim(bookPart(3));
  expect(opened.mock.lastCall?.[0]).toBe(F.RECHARGEENTRANCE);
  // Reports that one function alone as closed, and the step must then lead nowhere.
  const open = vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockImplementation((fun) => fun !== F.RECHARGEENTRANCE);
  expect(bookPart(3).leads).toBeUndefined();
  open.mockRestore();
  // Where a step names a condition besides its task, one of them does.
  const step = bookSteps.rows()[0];
  const { req } = step;
  // Picks a condition the player has not met; that there is still no refusal shows that the task
  // alone is enough.
  Object.assign(step, { req: conditionRows.rows().find(({ id }) => !Logics.commonLogic.isCompeletVL(id))!.id });
  expect(bookPart(0).refusal).toBeUndefined();
  // The row is shared by the whole run, so its own condition is put back.
  Object.assign(step, { req });
});

test('a sale whose functions open while he plays is asked for then, once for all of them', async () => {
  const asked = vi.spyOn(Game.commander.msgAction, 'toQueryCuteAnimalInfo');
  // One ask covers all slots, so asking at each of the eight events would repeat every query.
  for (let slot = 0; slot < 8; slot++) Common.evtMgr.dispatch(ModuleEvent.distribute_open, F.CUTEANICOME1 + slot);
  await play.until(() => asked.mock.calls.length);
  // Flattened, the calls are a list of slot numbers; a set of the same size means that none was
  // asked for twice.
  expect(new Set(asked.mock.calls.flat()).size).toBe(asked.mock.calls.length);
  asked.mockRestore();
});

test('pearls are bought once, for KNB; the offer of twelve hours by a payment alone', async () => {
  play.cheat('event 20340 60');
  play.cheat('event 20300 660');
  await play.until(() => isOn(F.BAOZHUXIANSHI1) && isOn(F.CHANCEBUY));
  const before = Game.player.baseemoney;
  Game.commander.msgAction.toBuyBaoZhuXianShi(1);
  // Waits for both together, since the purchase mark and the balance need not change with the same
  // answer; 580 is the price in KNB.
  await play.until(() => part(F.BAOZHUXIANSHI1, 0).isGone && Game.player.baseemoney === before - 580);

  // The first test left its EXP payment in the list, which would spoil the count below.
  payments = [];
  claim(part(F.CHANCEBUY, 0));
  await play.answered();
  // One payment was begun, yet the offer still stands.
  expect([payments.length, part(F.CHANCEBUY, 0).isGone]).toEqual([1, false]);
  pay(payments[0][2]!, payments[0][0]!);
  await play.until(() => part(F.CHANCEBUY, 0).isGone);
  play.cheat('event 20300 780');
  await play.until(() => !isOn(F.CHANCEBUY));

  // Who wears something that can become more is offered that, and what it takes.
  const { bag } = play.there;
  // The first ingredient must be gear that can be worn, hence the lower bound on its id; the
  // second must exist because it fills the second line.
  const recipe = recipes.rows().find(({ itemtype, needitem1 = 0, needitem2 }) => itemtype && needitem1 > 100_000_000 && needitem2)!;
  bag.award([recipe.needitem1!, 1]);
  // The place to wear it is worked out from the id: 100,300,000 would give 300,000 / 100,000 = 3.
  bag.wear(bag.items.find(({ type }) => type === recipe.needitem1)!, Math.floor((recipe.needitem1! - 100_000_000) / 100_000));
  // Begun again after the gear was put on, because the offer goes by what is worn when it begins.
  play.cheat('event 20300 660');
  await play.until(() => isOn(F.CHANCEBUY) && sale(F.CHANCEBUY).lines().length === 2);
  expect(
    sale(F.CHANCEBUY)
      .lines()
      .map(({ parts }) => parts[0].items[0]),
  ).toEqual([
    { item: recipe.itemtype, num: 1 },
    { item: recipe.needitem2, num: recipe.needcount2 },
  ]);
  // Pays for the finished piece only, so the bag gains that one and the second line stays on sale.
  pay(198, 1331);
  await play.until(() => part(F.CHANCEBUY, 0).isGone);
  expect([bag.count(recipe.itemtype!), part(F.CHANCEBUY, 1).isGone]).toEqual([1, false]);
});

test('slots of spirit beasts open one after another, go by the one before, and sell nothing twice', async () => {
  const { msgAction } = Game.commander;
  await play.until(() => isOn(F.CUTEANICOME1));
  expect(isOn(F.CUTEANICOME2)).toBe(false);
  const { commonLogic } = Logics;
  // Realm 8 is enough for slot 2, which leaves the general words; realm 0 falls short and gets the
  // name of the realm it needs.
  const refusals = [8, 0].map((realm) => {
    commonLogic.realmlevel = realm;
    return closedWords(F.CUTEANICOME2, '');
  });
  // Put back before the check, so that a failure there does not leave later tests at realm 0.
  commonLogic.realmlevel = 8;
  expect(refusals).toEqual(['HĐ chưa mở', `Vui lòng đạt${realms.row(slots.row(2)!.openrealm)!.realmname}`]);
  // It calls until it has been looked at.
  const calls = sale(F.CUTEANICOME1).canGainCount;
  module.seen(F.CUTEANICOME1);
  await play.until(() => sale(F.CUTEANICOME1).canGainCount === calls - 1);
  // The first quality of slot 1 is what opens slot 2.
  msgAction.toGetAwardCuteAnimal(1, 1);
  await play.until(() => isOn(F.CUTEANICOME2));
  msgAction.toGetAwardCuteAnimal(2, 1);
  await play.until(() => sale(F.CUTEANICOME2).lines()[0].words === 'Phẩm chất Đỏ');
  // Slot 1 has sold one quality, so slot 2 may sell its first and is refused at its second.
  expect(part(F.CUTEANICOME2, 0).refusal).toBe('Hiện chưa thể mua, vui lòng mua Cửu Vĩ Linh Hồ đến phẩm chất màu Đỏ');
  // Sent in spite of the refusal, to see that the server turns it down as well.
  msgAction.toGetAwardCuteAnimal(2, 2);
  await play.until(() => play.told.length);
  // splice empties the list while reading it, so the next wait is not met by an old message.
  expect(play.told.splice(0)).toEqual(['Ô trước chưa bán đến phẩm chất này']);
  for (const tier of [2, 3, 4]) msgAction.toGetAwardCuteAnimal(1, tier);
  await play.until(() => part(F.CUTEANICOME1, 0).isGone);
  const before = Game.player.baseemoney;
  // The fourth quality a second time: the balance must stay as it was, while slot 2 has lost its
  // refusal because slot 1 is sold through for KNB.
  msgAction.toGetAwardCuteAnimal(1, 4);
  await play.until(() => play.told.length);
  expect([play.told.splice(0), Game.player.baseemoney, part(F.CUTEANICOME2, 0).refusal]).toEqual([['Phần này đã hết'], before, undefined]);
  // Products 403 to 406 are the four money packs of slot 1; its window closes only when these are
  // sold too.
  [18, 68, 128, 198].forEach((price, quality) => pay(price, 403 + quality));
  await play.until(() => !isOn(F.CUTEANICOME1));
  // 15 has four bits set and 7 only three, so one money quality is lacking and the slot is not
  // complete.
  expect([capOf({ knb: 3, money: 1 }), isComplete({ knb: 15, money: 7 })]).toEqual([2, false]);
});

test('what would bring nothing is not sold', async () => {
  // The server's own row is emptied for one purchase and filled again at the end, as later tests
  // use the same table.
  const row = play.host.world.rows<{ leftitem?: string }>('spiritbeastactivities')[2];
  const { leftitem } = row;
  const before = Game.player.baseemoney;
  row.leftitem = undefined;
  Game.commander.msgAction.toGetAwardCuteAnimal(2, 2);
  await play.until(() => play.told.length);
  expect([play.told.splice(0), Game.player.baseemoney]).toEqual([['Gói này trống, không bán'], before]);
  row.leftitem = leftitem;
});

test('qualities go in order, whatever the player wears; what he could not put on is told', async () => {
  const { bag } = play.there;
  // One quality above what the money line of slot 2 offers, so wearing it makes that offer
  // outgrown.
  const second = entryOf(slots.row(2)!.rightitem, 1);
  bag.award([second, 1]);
  bag.wear(bag.items.find(({ type }) => type === second)!, itemTypes.row(second)!.equipposition!);
  await play.until(() => sale(F.CUTEANICOME2).lines()[1].note?.includes('món đang mặc đã cao hơn'));
  // After one purchase the KNB line stands at the second quality, the money line still at the
  // first; the gear worn moves neither.
  expect(sale(F.CUTEANICOME2).lines().map(({ words }) => words)).toEqual(['Phẩm chất Đỏ', 'Phẩm chất Vàng']);
});

test('when a discount ends the slots are asked for anew, and who was still asked does not pay more than he has read', async () => {
  const asked = vi.spyOn(Game.commander.msgAction, 'toQueryCuteAnimalInfo');
  // A made-up answer for slot 8 with nothing bought, so that between two calls only the end of the
  // discount differs.
  const discount = (until: number): void =>
    void Common.evtMgr.dispatch(ModuleEvent.cutequeryinfo, { param2: 8, param3: 0, param4: 0, param5: until, param6: 0 } as never);
  discount(longDate(Common.timMgr.serverTime + 1500));
  // Kept on purpose: its price stays as first read, while now works out the price afresh.
  const read = part(F.CUTEANICOME8, 0);
  expect(read.now!()!.price).toEqual(read.price);
  await play.until(() => asked.mock.calls.length);
  // Slot 1 is queried although the discount was slot 8's, because the timer asks for the slots
  // together.
  expect(asked).toHaveBeenCalledWith(1);
  discount(0);
  expect(read.now!()!.price![0].num).toBeGreaterThan(read.price![0].num);
});

test('a book is taken once; the great one is cheaper while its activity runs', async () => {
  await play.until(() => isOn(F.GIVESKILLBOOK));
  claim(bookPart(0));
  await play.until(() => bookPart(0).isGone);
  await play.until(() => part(F.HEAVENPOWERGIFT, 0).money?.amount === 68);
  expect(sale(F.HEAVENPOWERGIFT).lines()[0].note).toMatch(/Sau \d+:\d\d:\d\d sẽ trở về Giá Gốc$/);
  pay(68, 402);
  // Once the 68 is paid, the same line asks for 168.
  await play.until(() => part(F.HEAVENPOWERGIFT, 0).money?.amount === 168);
  expect(Logics.commonLogic.skillViewHeavenPowerGiftOpen).toBe(true);
});

test('the golden bodies tell their days by themselves, and count what they ask for', async () => {
  play.cheat(`event ${F.FIRSTJINSHENACT3} 60`);
  Game.commander.msgAction.toQueryFirstJinShenActOpen();
  await play.until(() => isOn(F.FIRSTJINSHENACT3));
  // Reports spending to the world directly, with no purchase; 250 is enough for the first reward
  // and not for the second.
  play.host.world.happens('spent', play.there, 5, 250);
  const [first, second] = Logics.funnyActLogic.running(F.FIRSTJINSHENACT3)[0].rewards();
  await play.until(() => first.checkCanGain());
  first.claim();
  await play.until(() => first.checkHasGain());
  expect(second.checkCanGain()).toBe(false);
});

test('the offer of twelve hours is about what is worn when it begins, not days before', async () => {
  const { host: { world }, there: { bag, saved } } = play;
  // Forgets that the offer had begun, so that it can begin afresh here.
  delete begunBy(world, 'sales')[F.CHANCEBUY];
  const ask = async (): Promise<number | undefined> => {
    Game.commander.msgAction.toChanceBuy(1);
    await play.answered();
    return (saved.features.chance as { chance: Chance }).chance.piece;
  };
  // Asks once while gear is still worn; the piece found now must not outlast the days skipped
  // below.
  await ask();
  for (const item of bag.items.filter(isWorn)) bag.takeOff(item);
  // On to the coming midnight and two days beyond it: from day 1 to 2, then to 4.
  world.skip(world.midnightMs - world.nowMs + 2 * 86_400_000);
  expect([world.serverDay, await ask()]).toEqual([4, 0]);
});
