/*
 * Plays the pack against a running test server: a test acts through the client's logic or the
 * server's own objects, waits until the other side shows the result, and then compares. `play` is
 * shared, with `play.there` as the player on the server and `bag()` as the client's item logic.
 * The tests build on each other's state, such as the level reached in the first one, so their
 * order matters. Counts are therefore often compared with what was held before. Only the last two
 * work on items made by hand.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { noUse } from '#sandbox/server/refusals';
import type { ItemRow } from '#sandbox/tables/itemtype';
import { harvestOrders } from '#sandbox/tables/itemtype.dungeons';
import { dailyBoxes, elixirs } from '#sandbox/tables/itemtype.elixirs';
import { expItems } from '#sandbox/tables/itemtype.exp';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { loseAnswers } from '#game/net/once';
import { Item } from '#game/items/Item';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { features } from '#game/module/features';
import { ModuleManager } from '#game/module/ModuleManager';
import { ActionAnswer } from '#game/net/ActionAnswer';
import { ActionId } from '#game/net/ActionId';
import { levels } from '#game/player/levels';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { type GoodsRow, UnrushInfo } from '#game/shop/UnrushInfo';
import { WorldEvent } from '#game/WorldEvent';
import { packageModule } from './PackageModule';
import { joinedStacks } from './packOrder';

countsBy('shoppingmall', 'itemtype');

const [PILL, STONE, GIFT, KEY] = [960000010, 980000930, 970011901, 980000299];
const GEAR = gearType(P.ITEMPOSITION_HELMET, 1);

let play: TestPlay;
// Starting may take up to five minutes before the hook counts as failed.
beforeAll(async () => { play = await startPlay('Kho'); }, 300_000);
afterAll(() => play.stop());

const bag = () => Logics.itemLogic;
/**
 * The `!` only quiets the type: until the client has such an item this is undefined, which is why
 * tests wait on it. It gives one stack, not the sum of all.
 */
const of = (type: number): Item => bag().getItemByType(type)!;
/** What the server refuses it answers with a tip. */
async function refused(ask: () => void): Promise<string> {
  // The spy must be in place before the request, or a quick answer would be missed. Restoring it
  // lets the next call start with an empty list, so the first tip found belongs to its own
  // request.
  const tip = vi.spyOn(play.there, 'tip');
  ask();
  await play.until(() => tip.mock.calls.length);
  const [[text]] = tip.mock.calls;
  tip.mockRestore();
  return text;
}

test('gear is worn from its level on, in its own place', async () => {
  play.cheat(`give ${gearType(P.ITEMPOSITION_WEAPON, 3)}`);
  await play.until(() => of(gearType(P.ITEMPOSITION_WEAPON, 3)));
  const sword = of(gearType(P.ITEMPOSITION_WEAPON, 3));
  // The cheat gives the weapon whatever the level; the refusal names the level that is needed, 20.
  expect(await refused(() => bag().useItem(sword))).toContain('20');
  play.cheat('level 20');
  await play.until(() => Game.player.level === 20);
  // The level now suffices, so what is refused here is the wrong place: a weapon where clothes go.
  expect(await refused(() => bag().useItem(sword, 0, P.ITEMPOSITION_CLOTH))).toBeTruthy();
  // What was refused just now rests for a moment.
  loseAnswers();
  bag().useItem(sword);
  await play.until(() => bag().itemEquip.get(P.ITEMPOSITION_WEAPON)?.id === sword.id);
  bag().unEquip(P.ITEMPOSITION_WEAPON);
  // The piece comes back under the same id, so it is the same item and not a new one.
  await play.until(() => bag().itemPack.has(sword.id));
});

test('what lasts for a time is kept apart from what lasts longer, and is of no use after it', async () => {
  const { bag: theirs, world } = play.there;
  const orders = (): Item[] => Object.values(bag().itemPack.container).filter(({ itemTypeId }) => itemTypeId === harvestOrders.first);
  theirs.give(harvestOrders.first);
  // The server's clock moves on a minute between the two gifts, so their ends lie at least 60 000
  // ms apart.
  world.skip(60_000);
  theirs.give(harvestOrders.first);
  await play.until(() => orders().length === 2);
  // joinedStacks has `time` in its key, so two of one type that end at different times make no
  // pair.
  expect([joinedStacks(orders()), Math.abs(orders()[1].time - orders()[0].time) >= 60_000]).toEqual([[], true]);
  // The end is set on the server's item to its present time, so the use is refused as expired,
  // which is what the Vietnamese words say.
  theirs.find(orders()[0].id)!.endsMs = world.nowMs;
  expect(await refused(() => bag().useItem(orders()[0]))).toContain('hết hạn');
  // Both are dropped on the server, so that they take no cells in later tests.
  for (const { id } of orders()) theirs.drop(theirs.find(id)!);
});

test('gear to melt lights the pack, and medicines still do when it is gone', async () => {
  const waits = (): boolean => Logics.dotLogic.waits(GameFunNumber.PACKAGE_BASE);
  packageModule.initModule();
  // The pack must be dark first, or the light seen after the warning would prove nothing.
  await play.until(() => !waits());
  Common.evtMgr.dispatch(ModuleEvent.equipResolveWarning, true);
  await play.until(waits);
  play.cheat(`give ${PILL} 5`);
  await play.until(() => bag().checkItemCountInPackage(PILL));
  Common.evtMgr.dispatch(ModuleEvent.equipResolveWarning, false);
  // Waiting for the melting dot to go matters: while it is there, the pack would be lit even
  // without the medicines.
  await play.until(() => !packageModule.dots.has('melting'));
  expect(waits()).toBe(true);
});

test('ten EXP medicines a day, and no more: of the first grade they bring a quarter of the level, whichever it is', async () => {
  const exp = (): number => play.there.attribute(PlayerAttrib.ATTRIB_EXP);
  const before = exp();
  play.cheat(`give ${PILL} 30`);
  await play.until(() => bag().checkItemCountInPackage(PILL) >= 30);
  // Pills of the test before may still be here, so the count is taken and not assumed: from 35
  // held, 25 must be left.
  const held = bag().checkItemCountInPackage(PILL);
  bag().useItem(of(PILL));
  await play.until(() => bag().expUseNum === 1);
  // One is used already, so of the whole stack only nine more go before the day's ten are reached.
  bag().batchUseItem(of(PILL));
  await play.until(() => bag().expUseNum === 10);
  expect(bag().checkItemCountInPackage(PILL)).toBe(held - 10);
  // Ten pills together bring 0.25 of what the level asks for, to within 0.0005.
  expect((exp() - before) / levels.row(play.there.level)!.exp!).toBeCloseTo(0.25, 3);
  expect(await refused(() => bag().useItem(of(PILL)))).toContain('10');
  // The new day is begun on the server and told to the client separately; the client's count must
  // then return to 0.
  play.host.world.beginServerDay(play.host.world.serverDay + 1);
  bag().execute(WorldEvent.midNight, []);
  await play.until(() => bag().expUseNum === 0);
});

test('of a stack of potions he drinks as many as he needs; what has no use stays', async () => {
  const [POTION, REVIVAL] = [960000601, 960000052];
  // Life is set on the server, and no potion is given here: the test relies on those already in
  // the pack.
  play.there.setLife(Math.round(play.there.strength.life / 2));
  const held = bag().checkItemCountInPackage(POTION);
  bag().batchUseItem(of(POTION));
  await play.until(() => play.there.life === play.there.strength.life);
  await play.until(() => bag().checkItemCountInPackage(POTION) === held - 2);
  // Life is full again, so one more potion is refused.
  expect(await refused(() => bag().useItem(of(POTION)))).toBeTruthy();
  play.cheat(`give ${REVIVAL}`);
  await play.until(() => of(REVIVAL));
  // He is alive, so the revival item is refused, and it must still be there afterwards.
  expect(await refused(() => bag().useItem(of(REVIVAL)))).toBeTruthy();
  expect(of(REVIVAL)).toBeDefined();
});

test('a stack of privilege cards brings the time of all of them', async () => {
  const CARD = 980001071;
  play.cheat(`give ${CARD} 3`);
  // `of` gives a single stack, so this waits until all three cards lie in one.
  await play.until(() => of(CARD)?.amount === 3);
  bag().batchUseItem(of(CARD));
  // The length is read from the server's table, so the expected sum follows it if the table
  // changes.
  const { time } = play.host.world.rows<{ time: number }>('privilegetype')[1];
  await play.until(() => Logics.vipCardLogic.hasCard(1));
  expect(Logics.vipCardLogic.calLastDay(1)).toBe(3 * time);
});

test('an elixir raises life for good; of the daily boxes one of a kind opens, and its answer reaches the pack', async () => {
  const [, lasting] = elixirs;
  const [, , { id: box }] = dailyBoxes;
  // This copies the number, so it still holds the old life after the elixir has raised it.
  const { life } = play.there.strength;
  play.cheat(`give ${lasting}`);
  play.cheat(`give ${box} 2`);
  await play.until(() => of(lasting) && of(box));
  bag().useItem(of(lasting));
  await play.until(() => bag().specialElixirInfo[lasting]?.amount === 1);
  // The rise is about two hundredths; the comparison allows 0.005 either way.
  expect(play.there.strength.life / life).toBeCloseTo(1.02, 2);
  // The whole stack of two is asked for, yet one opening is counted and one box stays.
  bag().batchUseItem(of(box));
  await play.until(() => bag().limitBoxDataInfo[2]?.todayOpenTimes === 1);
  expect(await refused(() => bag().useItem(of(box)))).toContain('Mỗi ngày');
  expect(of(box).amount).toBe(1);
  const { world } = play.host;
  // The skip is just what is left of the day. The client is told of midnight by the next line and
  // then drops its count to 0.
  world.skip(world.midnightMs - world.nowMs);
  Logics.execute(WorldEvent.midNight);
  await play.until(() => bag().limitBoxDataInfo[2]?.todayOpenTimes === 0);
});

test('whatever says that it can be used can be', async () => {
  const { url, world } = play.host;
  // A second player tries the items, so the pack that the other tests share stays as it is.
  const other = await TestClient.play(url, 'Thử');
  const there = world.players.get(other.role.id)!;
  const manager = new ModuleManager();
  manager.setSources(features);
  // The question which types a module takes care of now goes to a manager that knows the real
  // features.
  Object.assign(Common.moduleMgr, { useOf: (type: number) => manager.useOf(type) });
  // Kept are rows with bit 2 in `sort` (3 passes, 5 does not), with no place to be worn and no
  // module that handles them. A row without `sort` counts as 0 and drops out.
  const usable = Object.values(world.rows<ItemRow>('itemtype')).filter(({ id, sort = 0, equipposition }) => sort & 2 && !equipposition && !manager.useOf(id));
  // If the filter found nothing, the last expectation would hold for an empty list; this rules
  // that out.
  expect(usable.length).toBeGreaterThan(50);
  const tip = vi.spyOn(there, 'tip');
  const useless = usable.filter(({ id }) => {
    there.bag.give(id);
    const item = there.bag.items.findLast(({ type }) => type === id)!;
    tip.mockClear();
    // The features' handlers are called directly, without the client, so the tips can be read
    // right after the call.
    world.features.forEach(({ actions }) => actions?.[ActionId.batchUse]?.(there, [item.id, id, 1], ActionId.batchUse));
    // What was not used up is dropped, so that the bag does not fill on the way through the table.
    if (there.bag.find(item.id)) there.bag.drop(item);
    // Only the answer `noUse` makes an item useless; a refusal for another reason still means that
    // it has a use.
    return tip.mock.calls.some(([text]) => text === noUse);
  });
  other.close();
  // Names are compared instead of a count, so a failure lists the items concerned.
  expect(useless.map(({ name }) => name)).toEqual([]);
});

test('a renaming card asks for the name; a token makes its dreams richer, one of its kind at a time', async () => {
  const { RENAMECARD, HIGHYIELDTOKEN_WING: TOKEN } = SPECIALITEM;
  play.cheat(`give ${RENAMECARD}`);
  play.cheat(`give ${TOKEN} 2`);
  await play.until(() => of(RENAMECARD) && of(TOKEN));
  bag().useItem(of(RENAMECARD));
  // The card opens a dialog instead of being used at once; `asked` keeps what was opened.
  expect(asked.at(-1)).toEqual(['openByName', 'common', 'ChangeNameDialog', RENAMECARD]);
  bag().useItem(of(TOKEN));
  await play.until(() => of(TOKEN).amount === 1);
  await play.answered();
  bag().useItem(of(TOKEN));
  // The second token should change nothing, so there is no change to wait for; the count is read
  // once the answers are in.
  await play.answered();
  expect(of(TOKEN).amount).toBe(1);
});

test('weak, he drinks a potion by himself, and the next one waits', async () => {
  const POTION = 960000601;
  const { there, host } = play;
  const weaken = (): void => there.setLife(Math.round(there.strength.life / 2));
  host.world.skip(10_000);
  // Taken before he is weakened, since the potion is drunk without any call from the test.
  const held = bag().checkItemCountInPackage(POTION);
  // Long ago: the client's clock does not skip.
  Logics.systemSetLogic.onBloodCD(new ActionAnswer());
  weaken();
  await play.until(() => there.life === there.strength.life);
  await play.until(() => bag().checkItemCountInPackage(POTION) === held - 1);
  weaken();
  const answered = vi.spyOn(there, 'answer');
  Game.commander.msgAction.queryBankRelife();
  Game.commander.msgAction.queryBloodCD();
  // Low life proves nothing before the server has had its turn, so an answer to the queries is
  // awaited first.
  await play.until(() => answered.mock.calls.length);
  answered.mockRestore();
  expect(there.life).toBeLessThan(there.strength.life);
});

test('what is put away comes back, and joins its like', async () => {
  play.cheat(`give ${STONE} 1500`);
  await play.until(() => bag().checkItemCountInPackage(STONE) === 1500);
  // A stack of these holds 999, so 1500 make 999 and 501.
  expect(bag().itemPack.ofType(STONE).map(({ amount }) => amount)).toEqual([999, 501]);
  const [, part] = bag().itemPack.ofType(STONE);
  Game.commander.item.splitItem(part.id, 100);
  await play.until(() => bag().itemPack.ofType(STONE).length === 3);
  bag().putItemInStroage(part);
  await play.until(() => bag().itemStorage.has(part.id));
  // Splitting 100 off leaves 401 under the old id; with those in storage the pack has 1500 - 401 =
  // 1099.
  expect([bag().itemStorage.get(part.id)?.amount, bag().checkItemCountInPackage(STONE)]).toEqual([401, 1099]);
  bag().getItemFromStroage(part.id);
  await play.until(() => bag().checkItemCountInPackage(STONE) === 1500);
  expect(bag().itemStorage.count).toBe(0);
});

test('stones of the forge join in stacks beyond the usual size', async () => {
  const FORGE_STONE = 980_000_715;
  const amounts = (): number[] => bag().itemPack.ofType(FORGE_STONE).map(({ amount }) => amount);
  // Gives just what is missing to one full stack: with 20 held, 4980.
  play.cheat(`give ${FORGE_STONE} ${5000 - bag().checkItemCountInPackage(FORGE_STONE)}`);
  await play.until(() => amounts()[0] === 5000);
  Game.commander.item.splitItem(of(FORGE_STONE).id, 1500);
  await play.until(() => amounts().length === 2);
  const [onto, from] = bag().itemPack.ofType(FORGE_STONE);
  // 1500 were split off, so the 3500 that stayed take them back and reach 5000 again.
  bag().overlapItem(from, onto);
  await play.until(() => amounts()[0] === 5000);
});

test('of a gift one thing is taken, the one that was chosen, also by a press that was doubled', async () => {
  play.cheat(`give ${GIFT} 2`);
  await play.until(() => of(GIFT));
  // The command is sent straight to the server without a choice, and is refused.
  expect(await refused(() => Game.commander.item.useItem(of(GIFT).id))).toBeTruthy();
  // Whoever offers to use it, he is asked first.
  bag().useItem(of(GIFT));
  expect(asked.at(-1)).toEqual(['openByName', 'package', 'GiftChoiceDialog', of(GIFT)]);
  // The third argument is the choice. Both presses go out before any answer, and yet one of the
  // two gifts must remain.
  for (let press = 0; press < 2; press++) bag().useItem(of(GIFT), 0, 2);
  await play.until(() => of(gearType(P.ITEMPOSITION_CLOTH, 6)));
  expect(of(GIFT).amount).toBe(1);
  // The remaining gift is taken away, so that it does not stay for later tests.
  play.there.bag.take(GIFT);
});

test('a privilege card for good is used once', async () => {
  const FOR_GOOD = 980001075;
  play.cheat(`give ${FOR_GOOD} 2`);
  await play.until(() => of(FOR_GOOD));
  bag().batchUseItem(of(FOR_GOOD));
  // More than 3650 days, about ten years, stands for a card without end.
  await play.until(() => Logics.vipCardLogic.calLastDay(2) > 3650);
  expect(await refused(() => bag().useItem(of(FOR_GOOD)))).toContain('vĩnh viễn');
  // Of the stack of two one was used, and the refused use costs nothing.
  expect(of(FOR_GOOD).amount).toBe(1);
});

test('quick presses use up a stack, and ask for no more than it holds', async () => {
  const [, { id: pill }] = expItems;
  play.cheat(`give ${pill} 3`);
  await play.until(() => bag().checkItemCountInPackage(pill) === 3);
  const tip = vi.spyOn(play.there, 'tip');
  const stack = of(pill);
  // Five presses on the same object, of which three can succeed; the other two must not reach the
  // server as requests it has to refuse.
  for (let press = 0; press < 5; press++) bag().useItem(stack);
  await play.until(() => !of(pill));
  // The stack may be gone before the last answer is in; without this wait a late tip would go
  // unseen.
  await play.answered();
  expect(tip.mock.calls).toEqual([]);
  tip.mockRestore();
});

test('a full pack takes medicines but no gear; cells can be bought while there is money', async () => {
  const { there } = play;
  const free = Game.player.packageCount - bag().itemPack.count;
  // Each piece of gear takes a cell of its own, so as many as there are free cells fill the pack.
  for (let i = 0; i < free; i++) there.bag.give(GEAR);
  await play.until(() => !bag().checkPackageCount());
  expect([there.bag.give(GEAR), there.bag.give(PILL)]).toEqual([false, true]);
  // Leaves exactly 120 of the money, whatever he had before.
  there.bag.take(5, there.bag.count(5) - 120);
  const cells = UnrushInfo.fromObject(play.host.world.rows<GoodsRow>('shoppingmall')[19600002990]);
  // Two cells cost 100 of the 120, so 50 each: three would need 150 and are not sold, and 20 are
  // left.
  cells.send(3);
  cells.send(2);
  await play.until(() => bag().boughtPackageCount === 2);
  // The entries run from left to right: the two keys share the first new cell, the gear takes the
  // second, and the next piece finds none.
  expect([Game.player.packageCount, there.bag.count(5), there.bag.give(KEY, 2), there.bag.give(GEAR), there.bag.give(GEAR)]).toEqual([
    92,
    20,
    true,
    true,
    false,
  ]);
});

test('tidying fills one stack after the other', () => {
  // The full 999 is skipped. Once 101 and 898 make 999 that stack is closed, so the last 5 starts
  // a new one and joins nothing.
  const stacks = [400, 300, 400, 999, 898, 5].map((amount, id) => Object.assign(Item.fromTypeId(STONE), { id, amount }));
  // 400 + 300 + 400 leave 101, with 898 that is one more full stack.
  expect(joinedStacks(stacks).map(([from, onto]) => [from.id, onto.id])).toEqual([[1, 0], [2, 0], [4, 2]]);
});

test('a table that writes 0 where it says nothing is read as one that leaves it out', () => {
  const stacks = [5, 6].map((amount, id) => Object.assign(Item.fromTypeId(STONE), { id, amount }));
  // Spreading makes a copy, so the type's own row keeps its value. Were 0 taken as the full size,
  // both stacks would count as full and nothing would join.
  for (const stack of stacks) stack.typeData = { ...stack.typeData, overlapamount: 0 };
  const goods = UnrushInfo.fromObject({
    id: 1,
    type: 1,
    itemtype: STONE,
    costtype: 1,
    realprice: 0,
    price: 20,
    origprice: 0,
    num: 0,
    linkcount: 5,
  } as GoodsRow);
  // The zeros give way to other fields: `num` takes 5 from `linkcount`, and both prices take 20
  // from `price`.
  expect([joinedStacks(stacks).length, goods.num, goods.origPrice, goods.realPrice]).toEqual([1, 5, 20, 20]);
});
